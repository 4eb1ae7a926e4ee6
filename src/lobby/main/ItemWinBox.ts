/*
 * Draws one place for a box as waiting, unlocking or ready, and passes its slot to the panel on a
 * tap. The slot comes in through `dataSource` and is kept, because the timer event draws from it
 * again. Each drawing works out the state anew from the slot's fields, so no state of its own has
 * to be kept in step.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { WinBoxSlot } from '../../data/records/WinBoxData'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { numberToJsTime } from '../../framework/utils/times'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { beckon } from './Beckon'

/** Names of the pictures by type of box, without the number of the state: 1 waiting, 2 unlocking, 3 ready. */
const PICTURES: Record<number, string> = { 1: 'slbx', 2: 'glbx', 3: 'mxbx', 4: 'kybx' }

/** A place for a win box. */
export class ItemWinBox extends row('main/ItemWinBox') {
  #slot?: WinBoxSlot

  override onAwake() {
    this.c.attach(BtnScript).do(() => Control.showWinBoxPanel(this.#slot))
    this.attach(Hearing).to({ [EventName.TIMER_NUMBER_CHANGE_EVENT]: () => this.#tick() })
  }

  override set dataSource(slot: WinBoxSlot | undefined) {
    if (!slot) return
    this.#slot = slot
    this.#draw(slot)
  }

  /**
   * A finished unlock takes precedence over the remaining time. After that a box with `unlockTime`
   * above 0 is unlocking, and whatever is left counts as waiting.
   */
  #draw({ have, type, position, unlockCom, unlockTime }: WinBoxSlot) {
    const { winBox } = Data
    // An unknown type borrows the pictures of type 1. The state is appended later: type 2 when
    // ready becomes `bt_glbx3.png`.
    const picture = PICTURES[type] ?? PICTURES[1]
    const show = (state: number, text: string, color: string) => {
      setRes(this.c, `main_scene/bt_${picture}${state}.png`)
      Object.assign(this.txt, { text, color })
    }
    const unlocks = have && !unlockCom && unlockTime > 0
    this.c.visible = have
    this.ready.visible = this.light.visible = have && unlockCom
    if (this.ready.visible) setRes(this.ready, `main_scene/ic_${picture}3.png`)
    beckon(this.ready, this.readyAni, this.ready.visible)
    this.time_c.visible = have && !unlockCom && !unlocks
    this.txt_needTime.text = winBox.getUnlockTimeByType(type) + Words.TIPUTILS_TEXT_XS
    // While a box unlocks, exactly one of these two is visible: the video as long as `videoTime`
    // is above 0, otherwise the cost.
    this.image_video.visible = unlocks && winBox.videoTime > 0
    this.container_res.visible = unlocks && winBox.videoTime <= 0
    if (unlockCom) show(3, Words.TIPUTILS_TEXT_DJKQ, '#b4513c')
    else if (unlocks) {
      show(2, numberToJsTime(unlockTime, 2, Words.TIPUTILS_TEXT_XS, Words.TIPUTILS_TEXT_F), '#456ab5')
      this.#showCost(winBox.getUnlockCost(position))
    } else show(1, Words.TIPUTILS_TEXT_DDJS, '#46506e')
  }

  /** Shows what it costs to open the box at once. */
  #showCost(cost: number) {
    const { container_res, txt_cost } = this
    txt_cost.text = cost
    // The text must be set before this, since its width is measured here. With the text at 30 and
    // 50 wide the container becomes 80 wide, and in a row of 200 it starts at 60.
    container_res.width = txt_cost.x + txt_cost.width
    container_res.x = Math.floor((this.width - container_res.width) / 2)
  }

  /**
   * Draws from the kept slot, so changes made to that object since the last drawing show up. A
   * place whose slot lacks `have` or `opened` stays as it was drawn.
   */
  #tick() {
    const slot = this.#slot
    if (slot?.have && slot.opened) this.#draw(slot)
  }
}
