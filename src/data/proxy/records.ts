import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { getLocal, saveLocal } from '../../framework/utils/storage'
import { today } from '../../framework/utils/times'
import { Data } from '../Data'
import type { Id } from '../ids'
import type { Mail } from '../records/Email'

function markMail(mark: 'isRead' | 'isGet', id: Id, all: boolean) {
  const { sortlist } = Data.email
  const mails: (Mail | undefined)[] = all ? sortlist : [sortlist.find(({ eid }) => eid === String(id))]
  for (const mail of mails) if (mail) mail[mark] = 1
}

/** Marks a mail, or all of them, as read. */
export function emailReaded(id: Id, all = false): void {
  markMail('isRead', id, all)
  eventUtils.event(EventName.UPDATE_ORIGIN)
}

/** Marks the attachment of a mail, or all of them, as taken. */
export function emailGeted(id: Id, all = false): void {
  markMail('isGet', id, all)
}

/** The mail button needs a red dot. */
export const emailOrigin = (): boolean => Data.email.newEmail === 1 || Data.email.sortlist.some(mail => !mail.isRead)

const noticeKey = () => `${today()}_${Data.user.uid}_notice`

/** Tells whether the notice was shown to this player today. */
export const getNoticeState = (): string | null => getLocal(noticeKey())

export function setNoticeState(value: Id): void {
  if (value) saveLocal(noticeKey(), value)
}

const recordKey = (sign: Id, daily: boolean) => `${Data.user.uid}_${daily ? today() : ''}_${sign}_record`

/** Tells whether something was noted for this player, ever or today. */
export const getRecordState = (sign: Id, daily = false): string | null => getLocal(recordKey(sign, daily))

export function setRecordState(sign: Id, daily = false): void {
  saveLocal(recordKey(sign, daily), 'true')
}
