/*
 * Shows a text under a title, with one button that closes the panel through `CloseScript`.
 */
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { CloseScript } from './CloseScript'

/** A notice to be read and closed. */
export class KnowTips extends scene('script/KnowTips', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.btn_know.attach(CloseScript).initClose(this)
  }

  /**
   * Only an omitted or undefined title or button name gets the default; an empty string is kept.
   */
  override addParam(tips: string, title = Words.TIPUTILS_TITLE_TS, sureName = Words.TIPUTILS_BTN_QD) {
    this.txt_tips.text = tips
    this.title.label = title
    this.btn_know.label = sureName
  }
}
