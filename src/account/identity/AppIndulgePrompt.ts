import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'

/** Tells a minor that he may not play. The only button leaves the app. */
export class AppIndulgePrompt extends scene('account/AppIndulgePrompt', { layer: 'app' }) {
  override onAwake() {
    this.btn_exit.attach(BtnScript).do(AppInterface.appExit)
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_TS
    this.txt_explain.text = Words.TIPUTILS_TEXT_WCNSM
    this.btn_exit.label = Words.TIPUTILS_BTN_TCYY
  }
}
