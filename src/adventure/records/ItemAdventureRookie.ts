/*
 * Shows a strategy of another player and lets the run follow or leave it. Both taps only send the
 * `rid`; the server's reply changes `rookieId` and sends the events by which the rows update their
 * marks. Whether a row is the followed one is thus derived from `rookieId` each time and never
 * stored.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { autoFontSize } from '../../framework/utils/shapes'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { type ItemAdventureChoiceHeroHead, lookAt } from '../../script/ItemAdventureChoiceHeroHead'
import { Confirm } from '../../script/popups/Confirm'
import type { ClearRecord } from '../run/ClearRecord'
import { showRun } from './showRun'

/** Font size of a short name with its id. */
const AUTHOR_SIZE = 36

/** A strategy that another player shares. The run can follow it. */
export class ItemAdventureRookie extends row('records/ItemAdventureRookie') {
  #record!: ClearRecord

  override onAwake() {
    setRes(this.line, 'adventure_scene/img_yxzr2c.png')
    this.btn_info.label = Words.TIPUTILS_BTN_XQ
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.btn_cancel.label = Words.TIPUTILS_BTN_QX
    this.btn_info.attach(BtnScript).do(() => {
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showAdventureCrossRecordInfo(this.#record)
    })
    // The message is sent only from the callback of the confirmation, which is given the heroes of
    // the strategy.
    this.btn_use.attach(BtnScript).do(() => Confirm.lineup(this.#record.list, () => this.#use()))
    this.btn_cancel.attach(BtnScript).do(() => game.server.send(20053, this.#record.rid))
    this.list.onRender = (head: ItemAdventureChoiceHeroHead) => {
      head.response = lookAt
    }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_ROOKIE_STOP_USE]: () => this.#mark(),
      // `read_20052` sets `rookieId` before it sends this event, so `#isUsed` already tells which
      // row was chosen. `read_20055` later replaces the record.
      [EventName.ADVENTURE_ROOKIE_START_USE]: () => {
        // this one serves until the server's copy arrives
        if (this.#isUsed) Data.adventureUtils.suggestData = this.#record
        // Runs in rows that aren't followed, too, so that the one followed before loses its mark.
        this.#mark()
      },
    })
  }

  override set dataSource(record: ClearRecord | undefined) {
    if (!record) return
    this.#record = record
    showRun(this, record)
    // A long name gets a smaller font, so that the id behind it stays visible.
    autoFontSize(this.txt_author, `${record.author} | ${record.uid}`, AUTHOR_SIZE)
    this.txt_hot.text = record.hot ?? 0
    this.#mark()
  }

  get #isUsed() {
    return this.#record.rid === Data.adventureUtils.rookieId
  }

  /**
   * The mark and the button exclude each other: a strategy in use can't be chosen again.
   */
  #mark() {
    this.used.visible = this.#isUsed
    this.btn_use.visible = !this.#isUsed
  }

  #use() {
    Control.wait()
    game.server.send(20052, this.#record.rid)
  }
}
