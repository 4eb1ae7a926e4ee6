import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { gainCurrency } from '../../data/gains'
import { amountsOf } from '../../data/prices'
import { worthOfSpare } from '../../data/proxy/bag'
import { emailGeted } from '../../data/proxy/records'
import type { Mail } from '../../data/records/Email'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, type ReaderGroup } from '../../net'
import type { Obtained } from '../../script/gains/ItemGetProp'
import { receiveAttachment } from './attachments'
import type { EmailInfoPanel } from './EmailInfoPanel'
import type { EmailPanel } from './EmailPanel'

/** Credits the attachments of the mail that was asked for, even if it has been closed meanwhile. */
function take() {
  const { email } = Data
  const [mail] = email.asked
  email.asked = []
  if (!mail || mail.isGet) return
  mail.isGet = 1
  const panel = sceneLayer.shown<EmailInfoPanel>('EmailInfoPanel', mail.eid)
  for (const [i, attachment] of amountsOf(mail.content).entries()) receiveAttachment(attachment, panel?.placeOf(i))
}

/**
 * Marks mails as taken and gives the sum of their attachments. The list that shows the sum credits it on closing, but a
 * hero or skin that the player has is converted now.
 */
function takeAll(ids: readonly string[]): Obtained[] {
  const sums = new Map<number, Obtained>()
  const { asked } = Data.email
  Data.email.asked = []
  for (const { content, eid, isGet } of asked) {
    if (isGet || !ids.includes(eid)) continue
    emailGeted(eid)
    for (const { id, number } of amountsOf(content)) {
      const sum = sums.get(id) ?? { id, number: 0 }
      sum.number += number
      sums.set(id, sum)
      const instead = worthOfSpare(id)
      if (!instead) continue
      gainCurrency(instead.id, instead.number)
      Object.assign(sum, { toId: instead.id, toNumber: instead.number + (sum.toNumber ?? 0), isCredited: true })
    }
  }
  return [...sums.values()]
}

/** The mailbox. */
export const mail: ReaderGroup = {
  /** New mail has come. */
  read_2700() {
    Data.email.newEmail = 1
    eventUtils.event(EventName.UPDATE_ORIGIN)
    sceneLayer.shown<EmailPanel>('EmailPanel')?.refresh()
  },
  read_2711() {
    Data.email.setPages(this.readInt())
    eventUtils.event(EventName.UPDATE_EMAIL_MAX_PAGE)
  },
  read_2740() {
    Data.email.newEmail = this.readInt()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  // Nothing to do: a mail was marked as read
  read_2720() {},

  read_2710() {
    Control.removeWait()
    const page = this.readInt()
    // new mail moves the others on, so a mail may lie on two pages until the second one is read anew
    const known = new Map(Data.email.sortlist.map(mail => [mail.eid, mail]))
    const mails = this.readList(this.readInt(), () => {
      const mail: Mail = {
        eid: this.readString(),
        title: this.readString(),
        des: this.readString(),
        content: this.readString(),
        time: this.readString(),
        isGet: this.readByte(),
        isRead: this.readByte(),
      }
      return Object.assign(known.get(mail.eid) ?? {}, mail)
    })
    Data.email.setPage(page, mails)
    eventUtils.event(EventName.UPDATE_EMAIL)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** The attachments of a mail were taken. */
  read_2730() {
    if (!accepted(this)) return
    take()
    eventUtils.event(EventName.GET_EMAIL_REWARD, [this.readInt()])
    game.server.send(2740)
  },
  read_2741() {
    if (!accepted(this)) return
    const mail = this.readString()
    Data.email.remove([mail])
    eventUtils.event(EventName.DELETE_EMAIL_MESSAGE, [mail])
    game.server.send(2740)
  },
  /** The attachments of several mails were taken. */
  read_2742() {
    if (!accepted(this)) return
    const mails = this.readList(this.readInt(), () => this.readString())
    const gains = takeAll(mails)
    if (gains.length) Control.showGetPropList(gains)
    eventUtils.event(EventName.ONEKEY_GET_EMAIL, [mails])
  },
  read_2743() {
    if (!accepted(this)) return
    const mails = this.readList(this.readInt(), () => this.readString())
    Data.email.remove(mails)
    eventUtils.event(EventName.DELETE_MULTIPLE_EMAIL_MESSAGE, [mails])
  },
}
