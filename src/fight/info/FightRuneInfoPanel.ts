/*
 * Looks a rune up by its id and fills a panel with its picture and description, the panel being
 * cut off where the hidden c_make begins.
 */
import { Data } from '../../data/Data'
import { setRune } from '../../data/faces/heroes'
import type { Id } from '../../data/ids'
import { row } from '../../framework/BaseScene'
import { autoFontSize } from '../../framework/utils/shapes'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Explains a rune during a fight. */
export class FightRuneInfoPanel extends row('runes/RuneInfoPanel') {
  /**
   * Taken once, so each text is fitted from the same size.
   */
  readonly #fontSize: number = this.txt_des.fontSize

  override onAwake() {
    this.mouseThrough = true
    this.c_make.visible = false
    this.height = this.c_make.y
    this.attach(ClickStageRemove)
  }

  /**
   * An unknown id changes nothing.
   */
  override addParam(rune: Id) {
    const row = Data.runeData.excal_data[rune]
    if (!row) return
    setRune(this.rune, row)
    autoFontSize(this.txt_des, Data.runeData.getMaxRuneDes(rune) || row.runeIntroduction, this.#fontSize)
  }
}
