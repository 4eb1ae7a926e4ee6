import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import type { Button, TextInput } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { viewGray } from '../../framework/utils/nodes'
import { BtnScript } from '../../script/buttons/BtnScript'

const { fylabels } = LanguageUtils

/** Least number of seconds between two codes. */
const PAUSE = 60
const PHONE_LENGTH = 11

interface Form {
  readonly txt_phone: TextInput
  readonly txt_code: TextInput
  readonly btn_code: Button
}

/** The part of a form in which the player proves a phone number, with a code that is sent to it. */
export class PhoneCode {
  /** Seconds until another code can be sent. They pass also while the form is closed. */
  time = 0
  readonly #form: Form

  constructor(form: Form) {
    this.#form = form
    form.btn_code.attach(BtnScript).do(() => this.#send())
    eventUtils.on(EventName.TIMER_NUMBER_CHANGE_EVENT, this, this.#showTime)
  }

  /** Writes the captions. */
  draw() {
    this.#form.txt_phone.prompt = Words.TIPUTILS_PROMPT_QSRSJH
    this.#form.txt_code.prompt = Words.TIPUTILS_PROMPT_QSRYZM
    this.#showTime()
  }

  /** Returns number and code. If one of them is missing, it returns nothing and shows a tip. */
  read(): { phone: string; code: string } | undefined {
    const phone = this.#phone
    if (!phone) return
    const code = this.#form.txt_code.text
    if (code) return { phone, code }
    Control.sTips(Words.TIPUTILS_QSRYZM)
  }

  get #phone(): string | undefined {
    const { text } = this.#form.txt_phone
    if (text.length === PHONE_LENGTH) return text
    Control.sTips(Words.TIPUTILS_QSRZQDSJH)
    return undefined
  }

  #send() {
    const phone = this.#phone
    if (!phone) return
    this.time = PAUSE
    Data.timerUtils.pushValue(this, 'time')
    viewGray(this.#form.btn_code, true)
    game.server.send(1010, phone)
  }

  #showTime() {
    const { btn_code } = this.#form
    viewGray(btn_code, this.time > 0)
    btn_code.label = fylabels(this.time > 0 ? `${this.time}${Words.TIPUTILS_TEXT_M}` : Words.TIPUTILS_BTN_HQYZM)
  }
}
