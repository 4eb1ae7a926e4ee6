import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { Mail } from '../../data/records/Email'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { viewGray } from '../../framework/utils/nodes'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const idsOf = (mails: readonly Mail[]) => mails.map(({ eid }) => eid)
const isOwed = ({ content, isGet }: Mail) => Boolean(content && !isGet)

/** The mailbox, page by page. */
export class EmailPanel extends scene('mail/EmailPanel', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  #page = 0
  /** Whether the first page, on which new mail may lie, was asked for since the panel opened. */
  #isFresh = false

  override onAwake() {
    this.attach(ClickStageRemove)
    this.frame.title.label = Words.TIPUTILS_TITLE_YJ
    this.txt_explain.text = Words.TIPUTILS_TEXT_YJSM
    this.btn_delete_readed.label = Words.TIPUTILS_BTN_SCYD
    this.btn_onekey_get.label = Words.TIPUTILS_BTN_LQJL
    this.btn_left.attach(BtnScript).do(() => this.#turnTo(this.#page - 1))
    this.btn_right.attach(BtnScript).do(() => this.#turnTo(this.#page + 1))
    this.btn_onekey_get.attach(BtnScript).do(() => this.#claimAll())
    this.btn_delete_readed.attach(BtnScript).do(() => this.#deleteRead())
    this.attach(Hearing).to({
      [EventName.UPDATE_EMAIL]: () => this.#draw(),
      [EventName.UPDATE_ORIGIN]: () => this.#draw(),
      [EventName.UPDATE_EMAIL_MAX_PAGE]: () => this.#turnTo(this.#page),
      [EventName.DELETE_EMAIL_MESSAGE]: () => this.#shrink(),
      [EventName.DELETE_MULTIPLE_EMAIL_MESSAGE]: () => this.#shrink(),
      [EventName.ONEKEY_GET_EMAIL]: () => {
        Control.wait()
        game.server.send(2710, this.#page)
        game.server.send(2740)
      },
      // answers that were on their way may be lost
      [EventName.SIGNED_IN]: () => this.refresh(),
    })
  }

  override onEnable() {
    this.#page = 0
    this.list.scroll.value = 0
    this.refresh()
    this.#draw()
  }

  /** Asks for the number of pages, and then for the first page once more. */
  refresh() {
    this.#isFresh = false
    game.server.send(2711)
  }

  #draw() {
    this.list.array = Data.email.mailsOf(this.#page)
    // a page that has not come yet is not known to be empty
    const isEmpty = Data.email.list[this.#page]?.length === 0
    this.txt_none.text = isEmpty ? Words.TIPUTILS_TEXT_ZWYJ : ''
    this.txt_page.text = `${this.#page + 1}/${Math.max(Data.email.allPage, 1)}`
    this.#drawButtons()
  }

  #drawButtons() {
    viewGray(this.btn_onekey_get, !this.#claimable.length)
    viewGray(this.btn_delete_readed, !this.#read.length)
  }

  get #claimable() {
    return Data.email.mailsOf(this.#page).filter(isOwed)
  }
  get #read() {
    return Data.email.mailsOf(this.#page).filter(({ isRead }) => isRead)
  }

  #turnTo(page: number) {
    const { allPage, number } = Data.email
    const last = Math.max(allPage - 1, 0)
    if (page !== this.#page) this.list.scroll.value = 0
    this.#page = Math.min(Math.max(page, 0), last)
    const isKnown = this.#isFresh && this.list.array.length >= (this.#page + 1) * number
    // a player who turns the page before the number of pages has come asks for the first page when he returns to it
    this.#isFresh ||= this.#page === 0
    this.#draw()
    if (isKnown) return
    Control.wait()
    game.server.send(2710, this.#page)
  }

  #shrink() {
    this.#draw()
    game.server.send(2711)
  }

  #claimAll() {
    const mails = this.#claimable
    if (!mails.length) return
    Data.email.asked = mails
    askUntilAnswered([2742, idsOf(mails)], { isOwed: () => mails.some(isOwed) })
  }

  #deleteRead() {
    const mails = this.#read
    if (!mails.length) return
    const { TIPUTILS_EMAIL_DELETE_READED, TIPUTILS_EMAIL_READED_UNCLAIMED } = Words
    Control.tips(mails.some(isOwed) ? TIPUTILS_EMAIL_READED_UNCLAIMED : TIPUTILS_EMAIL_DELETE_READED, () => {
      Control.wait()
      game.server.send(2743, idsOf(mails))
    })
  }
}
