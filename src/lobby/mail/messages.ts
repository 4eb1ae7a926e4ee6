import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Amount, amountsOf } from '../../data/prices'
import { emailGeted } from '../../data/proxy/records'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type ReaderGroup } from '../../net'

/** Marks mails as taken and gives the sum of their attachments. The list that shows the sum credits it on closing. */
function takeAll(ids: readonly string[]): Amount[] {
  const sums = new Map<number, Amount>()
  for (const { content, eid, isGet } of Data.email.sortlist) {
    if (isGet || !ids.includes(eid)) continue
    emailGeted(eid)
    for (const { id, number } of amountsOf(content)) {
      sums.set(id, { id, number: number + (sums.get(id)?.number ?? 0) })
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
    Data.email.list[page] = this.readList(this.readInt(), () => ({
      eid: this.readString(),
      title: this.readString(),
      des: this.readString(),
      content: this.readString(),
      time: this.readString(),
      isGet: this.readByte(),
      isRead: this.readByte(),
    }))
    eventUtils.event(EventName.UPDATE_EMAIL)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** The attachments of a mail were taken. */
  read_2730() {
    if (!accepted(this)) return
    eventUtils.event(EventName.GET_EMAIL_REWARD, [this.readInt()])
    game.server.send(2740)
  },
  read_2741() {
    if (!accepted(this)) return
    eventUtils.event(EventName.DELETE_EMAIL_MESSAGE, [this.readString()])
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
    eventUtils.event(EventName.DELETE_MULTIPLE_EMAIL_MESSAGE, [this.readList(this.readInt(), () => this.readString())])
  },
}
