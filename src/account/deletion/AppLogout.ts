import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { close } from '../../script/popups/CloseScript'

/** Tells that the account is to be deleted. Until then the player can withdraw the deletion. */
export class AppLogout extends scene('account/AppLogout', { layer: 'panel_dark' }) {
  override onAwake() {
    this.btn_close.attach(BtnScript).do(() => this.#leave())
    this.btn_cancel.attach(BtnScript).do(() => this.#withdraw())
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_ZXZH
    this.txt_state.text = Words.TIPUTILS_TEXT_ZXZSM
    this.txt_explain.text = Words.TIPUTILS_TEXT_ZXZNRSM
    this.btn_close.label = Words.TIPUTILS_BTN_GB
    this.btn_cancel.text = Words.TIPUTILS_BTN_CXSQ
  }

  /** Forgets the sign-in, so that the player signs in anew, unless he is being signed in already. */
  #leave() {
    close(this)
    if (Data.login.step === 'login') Data.login.forget()
  }

  #withdraw() {
    const { headUrl, mobile, nickName, openid, sex, type } = Data.login
    Control.wait()
    game.server.send(1031, type, openid, nickName, headUrl, sex, mobile)
  }
}
