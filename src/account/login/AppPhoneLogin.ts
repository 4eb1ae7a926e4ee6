/*
 * Logs in with a phone number and the SMS code sent to it, using PhoneCode for both fields. The
 * answer is handled by read_1011, which also closes the form.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { CloseScript } from '../../script/popups/CloseScript'
import { PhoneCode } from './PhoneCode'

/** Signs in with a code that is sent to the phone. */
export class AppPhoneLogin extends scene('account/AppPhoneLogin', { layer: 'panel_dark' }) {
  readonly #proof = new PhoneCode(this)

  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_login.attach(BtnScript).do(() => this.#logIn())
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_SJDL
    this.#proof.draw()
    // Only the code is emptied at each opening; the number stays.
    this.txt_code.text = ''
    this.btn_login.label = Words.TIPUTILS_BTN_DL
    this.txt_explain.text = Words.TIPUTILS_TEXT_ZDZC
  }

  #logIn() {
    const proof = this.#proof.read()
    if (!proof) return
    // Set before the request goes out, because read_1011 takes the identity from here once the
    // code is accepted.
    Data.login.pending = { type: Data.login.MOBILE_PLATFORM, mobile: proof.phone }
    Control.wait()
    game.server.send(1011, proof.phone, proof.code)
  }
}
