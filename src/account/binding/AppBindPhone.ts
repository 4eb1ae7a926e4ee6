/*
 * Sends a phone number and its SMS code to the server as binding request 1021, whose answer
 * read_1021 handles.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { keepTyped } from '../keepTyped'
import { PhoneCode } from '../login/PhoneCode'

/** Binds the account to a phone number. */
export class AppBindPhone extends scene('account/AppBindPhone', { layer: 'panel_dark', readAgain: 'stays' }) {
  readonly #proof = new PhoneCode(this)

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_bind.attach(BtnScript).do(() => this.#bind())
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_BDSJ
    this.btn_bind.label = Words.TIPUTILS_BTN_TJ
    this.#proof.draw()
    // Runs at each opening: the same player finds number and code again, while a different uid
    // gets empty fields.
    keepTyped(this.txt_phone, this.txt_code)
  }

  #bind() {
    const proof = this.#proof.read()
    // The missing part has already been named in a tip. Waiting now would hang, since no request
    // goes out.
    if (!proof) return
    Control.wait()
    game.server.send(1021, Data.login.MOBILE_PLATFORM, '', proof.phone, proof.code)
  }
}
