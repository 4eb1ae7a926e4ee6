/*
 * Proves the player's identity in two requests. #submit sends name and number as 1012; when
 * read_1012 accepts them, it fires SAVE_USER_IDCODE_AGE, and #sendAge then sends the age as 1023.
 * The number lives only in the text field in between, so the form has to stay open and filled
 * until the second request is built.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { identityCode } from '../../framework/utils/texts'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'

/** Asks iOS players for name and identity number, from which the age follows. The player cannot close it. */
export class AppIdentity extends scene('account/AppIdentity', { layer: 'app' }) {
  override onAwake() {
    this.btn_submit.attach(BtnScript).do(() => this.#submit())
    this.attach(Hearing).to({ [EventName.SAVE_USER_IDCODE_AGE]: () => this.#sendAge() })
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_SMRZ
    this.txt_explain.text = Words.TIPUTILS_TEXT_BMYQ
    this.txt_name.prompt = Words.TIPUTILS_PROMPT_XM
    this.txt_idcode.prompt = Words.TIPUTILS_PROMPT_SFZH
    this.btn_submit.label = Words.TIPUTILS_BTN_TJ
  }

  /** Clears the form, so that nobody else finds name and number there. */
  override onDisable() {
    this.txt_name.text = this.txt_idcode.text = ''
  }

  #submit() {
    const [name, code] = [this.txt_name.text, this.txt_idcode.text]
    // One tip at a time: an empty name is reported before a malformed number, and neither reaches
    // the server.
    if (!name) Control.sTips(Words.TIPUTILS_QSRXM)
    else if (!identityCode(code)) Control.sTips(Words.TIPUTILS_QSRZQDSFZH)
    else {
      Control.wait()
      game.server.send(1012, Data.login.openid, name, code)
    }
  }

  #sendAge() {
    const { login } = Data
    Control.wait()
    game.server.send(1023, login.type, login.openid, login.mobile, login.getAgeByIdcode(this.txt_idcode.text))
    // Must follow the send, because closing runs onDisable, which empties the field that the age
    // is worked out from.
    Control.removeAppIdentity()
  }
}
