/*
 * Draws a mail as a row of the mailbox and opens it on a tap. Opening marks the mail as read
 * first, both on the server and in the local data, and then shows it by its eid. EmailInfoPanel
 * uses the same marking after a new login.
 */
import { Control } from '../../control/Control'
import { emailReaded } from '../../data/proxy/records'
import type { Mail } from '../../data/records/Email'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { clearScript } from '../../framework/utils/nodes'
import { localTime } from '../../framework/utils/times'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnCrossScript } from '../../script/buttons/BtnScript'

/** Characters of a title that fit the row. */
const MOST = 16

/** Tells the server that the player has opened a mail. */
export function markRead({ eid, isRead }: Mail) {
  if (isRead) return
  game.server.send(2720, eid)
  // Marked at once, since read_2720 does nothing with the answer.
  emailReaded(eid)
}

/** A mail in the mailbox. */
export class ItemEmail extends row('mail/ItemEmail') {
  #mail?: Mail

  override onAwake() {
    this.bg.attach(BtnCrossScript).do(() => this.#open())
  }

  override set dataSource(mail: Mail | undefined) {
    if (!mail) return
    this.#mail = mail
    this.txt_title.text = UIAdapter.textOmit(mail.title, MOST, MOST - 1)
    this.txt_time.text = localTime(mail.time)
    this.#mark(mail)
  }

  #mark({ isRead }: Mail) {
    setRes(this.mark, isRead ? 'email/ic_yd.png' : 'email/ic_wd.png')
    // Cleared first, because a row can be given another mail; otherwise the badge of an unread one
    // would stay or be attached twice.
    clearScript(this.bg, Img_Origin)
    if (!isRead) this.bg.attach(Img_Origin).position()
  }

  #open() {
    const mail = this.#mail
    if (!mail) return
    markRead(mail)
    Control.showEmailInfo(mail.eid)
  }
}
