/*
 * Sends a gift code to the server as message 6401. The paste button hands the text field itself to
 * the platform, and the submit button reads whatever the field holds when it is tapped, so typed
 * and pasted codes take the same path.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { keepTyped } from '../keepTyped'

/** Redeems a gift code; the gifts come by mail. */
export class AppExchangeCode extends scene('account/AppExchangeCode', { layer: 'app' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_paste.attach(BtnScript).do(() => AppInterface.setPaste(this.txt_code))
    this.btn_submit.attach(BtnScript).do(() => this.#submit())
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_DHLB
    this.txt_code.prompt = Words.TIPUTILS_PROMPT_QSRHZTDHM
    this.btn_submit.label = Words.TIPUTILS_BTN_DH
    keepTyped(this.txt_code)
  }

  /**
   * An empty field ends in a tip before the wait begins, so nothing is sent and the player can go
   * on typing.
   */
  #submit() {
    const code = this.txt_code.text
    if (!code) {
      Control.sTips(Words.TIPUTILS_QSRLBM)
      return
    }
    Control.wait()
    game.server.send(6401, code, Data.login.type)
  }
}
