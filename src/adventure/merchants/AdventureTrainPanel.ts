/*
 * Sells trainings and tells the player what he got. Buying sends the training's id; the answer,
 * ADVENTURE_TRAIN, plays the animation, draws the stall again and shows a tip. Unlike the goods of
 * other stalls, a training doesn't fly into the bar. The tip and the offers read the same table,
 * excal_train.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { withLayout } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ItemOffer } from './ItemOffer'
import type { Offer } from './offers'
import { StallPanel } from './StallPanel'

/** The training ground: each training helps the heroes of a race or profession. */
export class AdventureTrainPanel extends StallPanel {
  protected readonly trade = {
    name: 'training',
    title: 'TIPUTILS_TITLE_XLC',
    cell: 'merchants/ItemAdventureTrain',
  } as const

  override onAwake() {
    super.onAwake()
    this.params.ani = 2
    this.btn_record.visible = true
    this.btn_record.attach(BtnScript).do(() => {
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showTrainRecordPanel()
    })
    this.attach(Hearing).to({
      [EventName.ADVENTURE_TRAIN]: ({ newAddBuffID = 0 }) => {
        const row = Data.adventureUtils.excal_train[newAddBuffID]
        this.nodAni.play()
        // From here taps buy nothing for 400 ms. Otherwise a tap aimed at one training could hit
        // another that the drawing below has moved into its place.
        this.open.moved()
        this.draw()
        if (row) Control.sTips(Words.TIPUTILS_TEXT_TRAIN_1 + row.trainName + row.trainReq)
      },
    })
  }

  /** The trainings can be exchanged as long as a free one is left. */
  protected override get canRefresh() {
    // Replaces the base rule, so a purchase alone doesn't hide the button: with 1 free training
    // left it shows, with 0 or no number it doesn't.
    return !!this.event.info.freeTrainNum
  }

  protected buy(offer: Offer) {
    this.order(offer, 'trainID')
  }
}

/** A training with its price. */
export class ItemAdventureTrain extends withLayout(ItemOffer, 'merchants/ItemAdventureTrain') {
  protected draw({ id }: Offer) {
    const { adventureUtils, heroUtils } = Data
    const row = adventureUtils.excal_train[id]
    setRes(this.icon, row && `race_class_icon/${heroUtils.valueToIcon(row.trainBelong)}.png`)
    // Without a row the texts are emptied, so that a cell used before doesn't keep its former
    // training.
    this.txt_name.text = row?.trainName ?? ''
    this.txt_gain.text = row?.trainReq ?? ''
    if (!row) AppInterface.warn(`训练场数据错误：${JSON.stringify(this.offer)}`)
  }
}
