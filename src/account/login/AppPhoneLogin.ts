import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { viewGray } from '../../framework/utils/nodes'
import { BtnScript } from '../../script/BtnScript'
import { CloseScript } from '../../script/CloseScript'

const { fylabels } = LanguageUtils

/** Before another code can be sent, in seconds. */
const PAUSE = 60

/** Signs in with a code that is sent to the phone. */
export class AppPhoneLogin extends scene('app/AppPhoneLogin', { layer: 'panel_dark' }) {
  /** Seconds until another code can be sent. The panel counts on while it is closed. */
  time = 0

  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_code.attach(BtnScript).do(() => this.#askForCode())
    this.btn_login.attach(BtnScript).do(() => this.#logIn())
    eventUtils.on(EventName.TIMER_NUMBER_CHANGE_EVENT, this, this.#showTime)
  }

  override onEnable() {
    this.title.label = fylabels(Words.TIPUTILS_TITLE_SJDL)
    this.txt_phone.prompt = fylabels(Words.TIPUTILS_PROMPT_QSRSJH)
    this.txt_code.prompt = fylabels(Words.TIPUTILS_PROMPT_QSRYZM)
    this.txt_code.text = ''
    this.btn_code.label = fylabels(Words.TIPUTILS_BTN_HQYZM)
    this.btn_login.label = fylabels(Words.TIPUTILS_BTN_DL)
    this.txt_explain.text = fylabels(Words.TIPUTILS_TEXT_ZDZC)
  }

  /** The number, or none with a tip. */
  get #phone(): string | undefined {
    const { text } = this.txt_phone
    if (text.length === 11) return text
    Control.sTips(Words.TIPUTILS_QSRZQDSJH)
    return undefined
  }

  #askForCode() {
    if (!this.#phone) return
    this.time = PAUSE
    Data.timerUtils.pushValue(this, 'time')
    viewGray(this.btn_code, true)
    game.server.send(1010, this.#phone)
  }

  #showTime() {
    viewGray(this.btn_code, this.time > 0)
    this.btn_code.label = fylabels(this.time > 0 ? `${this.time}${Words.TIPUTILS_TEXT_M}` : Words.TIPUTILS_BTN_HQYZM)
  }

  #logIn() {
    if (!this.#phone) return
    const code = this.txt_code.text
    if (!code) {
      Control.sTips(Words.TIPUTILS_QSRYZM)
      return
    }
    Data.login.type = Data.login.MOBILE_PLATFORM
    Data.login.mobile = this.#phone
    Control.wait()
    game.server.send(1011, this.#phone, code)
  }
}
