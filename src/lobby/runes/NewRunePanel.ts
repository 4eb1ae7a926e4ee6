/*
 * Fills a panel with the face and description of one rune. `onAwake` wires the closing button and
 * the press listener, while `addParam` brings the rune and shows the description again, which an
 * earlier press may have hidden.
 */
import { Data } from '../../data/Data'
import { setRune } from '../../data/faces/heroes'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { CloseScript } from '../../script/popups/CloseScript'

/** Greets a rune that the player has just gained. Its description disappears at the first press. */
export class NewRunePanel extends scene('runes/NewRunePanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.btn_sure.attach(CloseScript).initClose(this)
    this.attach(Hearing).to({
      [EventName.STAGE_MOUSE_DOWN]: () => {
        this.des.visible = false
      },
    })
  }

  override addParam(rune: Id) {
    const { runeData } = Data
    const row = runeData.excal_data[rune]
    // Without a table row the face stays as it was, but text and button are still set.
    if (row) setRune(this.rune, row)
    this.txt_des.text = runeData.getMaxRuneDes(rune)
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.des.visible = true
  }
}
