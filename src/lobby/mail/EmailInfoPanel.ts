/*
 * Shows one mail, opened by its eid, and lets the player take its attachments or delete it. The
 * record comes from Data.email.sortlist and is kept while the panel is open, so its button can be
 * redrawn when an answer arrives. Taking and deleting merely send requests here: the readers in
 * messages.ts credit the attachments or remove the mail, then raise the events that this panel
 * hears.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { amountsOf } from '../../data/prices'
import type { Mail } from '../../data/records/Email'
import type { DisplayNode } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { viewGray } from '../../framework/utils/nodes'
import { localTime } from '../../framework/utils/times'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript, close } from '../../script/popups/CloseScript'
import { markRead } from './ItemEmail'
import type { ItemEmailReward } from './ItemEmailReward'

/** Font size of a short title. */
const TITLE_SIZE = 64

/** Number of attachments seen at once. A part of the next one shows that there are more. */
const MOST_ATTACHMENTS = 4.45

const mailOf = (id?: string) => Data.email.sortlist.find(({ eid }) => eid === id)

/** A mail and its attachments. */
export class EmailInfoPanel extends scene('mail/EmailInfoPanel', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  #mail?: Mail

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_get.attach(BtnScript).do(() => this.#take())
    this.btn_delete.attach(BtnScript).do(() => this.#delete())
    this.attach(Hearing).to({
      [EventName.GET_EMAIL_REWARD]: () => this.#mail && this.#drawButton(this.#mail),
      [EventName.DELETE_EMAIL_MESSAGE]: mail => mail === this.#mail?.eid && close(this),
      [EventName.READ_AGAIN]: () => this.#renew(),
    })
  }

  override addParam(id: string) {
    const mail = mailOf(id)
    this.#mail = mail
    if (!mail) return
    const { content, des, time, title } = mail
    // Shrinks a long title to about one line: at a width of 640, 20 characters get size 32, while
    // 5 stay at 64. An empty title divides by zero, and the minimum still gives 64.
    this.txt_title.fontSize = Math.min(TITLE_SIZE, Math.floor(this.txt_title.width / title.length))
    this.txt_title.text = title
    this.txt_time.text = localTime(time)
    this.txt_des.text = des
    this.panel.scroll.value = 0
    this.txt_fj.text = content ? Words.TIPUTILS_TEXT_FJ : ''
    this.#showAttachments(content)
    this.#drawButton(mail)
    this.slideAni.play()
  }

  /** After a lost line, the attachments may turn out to be taken, or the mail to be deleted, or still to be unread. */
  #renew() {
    // Looked up by eid again, because the mail may have left the list; then nothing is found and
    // the panel closes.
    const mail = mailOf(this.#mail?.eid)
    this.#mail = mail
    if (!mail) return close(this)
    markRead(mail)
    this.#drawButton(mail)
  }

  #showAttachments(content: string) {
    const { list } = this
    const attachments = amountsOf(content)
    list.repeatX = Math.min(attachments.length, MOST_ATTACHMENTS)
    list.x = (this.width - list.width) / 2
    list.scroll.value = 0
    list.array = attachments
  }

  #drawButton({ content, isGet }: Mail) {
    // A mail without attachments never counts as taken, so its button stays lit and closes the
    // panel.
    const isTaken = Boolean(content && isGet)
    this.btn_get.label = !content ? Words.TIPUTILS_BTN_QD : isTaken ? Words.TIPUTILS_BTN_YLQ : Words.TIPUTILS_BTN_LQ
    viewGray(this.btn_get, isTaken)
  }

  #take() {
    const mail = this.#mail
    if (!mail?.content) close(this)
    else if (!mail.isGet) {
      // Has to be set before the request: take() in messages.ts credits the mail it finds here,
      // and empties the list so that a repeated answer adds nothing.
      Data.email.asked = [mail]
      askUntilAnswered([2730, mail.eid], { isOwed: () => !mail.isGet })
    }
  }

  #delete() {
    const mail = this.#mail
    if (!mail) return
    const isOwed = mail.content && !mail.isGet
    Control.tips(isOwed ? Words.TIPUTILS_EMAIL_REWARD_UNCLAIMED : Words.TIPUTILS_EMAIL_DELETE, () => {
      Control.wait()
      game.server.send(2741, mail.eid)
    })
  }

  /** Where an attachment flies off. */
  placeOf(attachment: number): DisplayNode {
    // An attachment without a cell, such as one scrolled out of sight, starts from the list
    // itself.
    return this.list.cellAt<ItemEmailReward>(attachment)?.p ?? this.list
  }
}
