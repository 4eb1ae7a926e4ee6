/*
 * Serves the mailbox in pages, hands out attachments and turns gift codes into mails. Requests for
 * one mail and for several share `find`, `claim` and `discard`, which take a list of ids and skip
 * unknown ones. The ids that come back decide the answer: an empty list means code -1.
 */
import type { Account, Mail } from '../account/account'
import { gain } from '../account/holdings'
import { addMail } from '../account/mails'
import { say } from '../account/say'
import { textOf } from '../amounts'
import type { Field } from '../host'

const PAGE = 10

/** The mailbox, gift codes (their rewards come by mail) and the announcement. */
export const mail: Field = {
  2410: (_, { account }) => ({ notice: say(account, '灯塔已经点亮。\n本周的渡船照常出发，祝各位召唤师好运。') }),
  // Pages count from 0: page 1 holds the mails at indices 10 to 19, and a page past the end is
  // empty.
  2710: (ask, { account }) => ({
    page: ask.page,
    mails: account.mails.slice(ask.page * PAGE, (ask.page + 1) * PAGE).map(({ id, title, text, ...mail }) => ({
      mailId: id,
      title: say(account, title),
      des: say(account, text),
      content: mail.attachments.map(textOf).join(','),
      time: new Date(mail.sentAt).toISOString(),
      isGet: Number(mail.claimed),
      isRead: Number(mail.read),
    })),
  }),
  // 11 mails make 2 pages, and an empty mailbox makes 0.
  2711: (_, { account }) => ({ pages: Math.ceil(account.mails.length / PAGE) }),
  2720: (ask, { account }) => {
    for (const mail of find(account, [ask.mailId])) mail.read = true
    return {}
  },
  2730: (ask, { account }) =>
    claim(account, [ask.mailId]).length ? { code: 1, number: Number(ask.mailId) } : { code: -1 },
  2742: (ask, { account }) => {
    const mails = claim(account, ask.mails)
    return mails.length ? { code: 1, mails } : { code: -1 }
  },
  // This is a flag of 0 or 1, not the number of unread mails.
  2740: (_, { account }) => ({ unread: Number(account.mails.some(mail => !mail.read)) }),
  2741: (ask, { account }) => (discard(account, [ask.mailId]).length ? { code: 1, mailId: ask.mailId } : { code: -1 }),
  2743: (ask, { account }) => {
    const mails = discard(account, ask.mails)
    return mails.length ? { code: 1, mails } : { code: -1 }
  },
  6401: (ask, { account, now, push }) => {
    // Codes match regardless of case and outer spaces, as the keys of `gifts` are in capitals.
    const code = ask.giftCode.trim().toUpperCase()
    if (!gifts[code]) return { code: -4 }
    if (account.giftCodes.has(code)) return { code: -1 }
    // Noted on the account, so that the same code gets -1 the next time.
    account.giftCodes.add(code)
    // The attachment list is copied, so that the mail does not hold the array of the `gifts` table
    // itself.
    addMail(account, { title: '礼包', text: '兑换成功，请收下你的礼物。', attachments: [...gifts[code]] }, now())
    push(2700, {})
    return { code: 1 }
  },
}

const gifts: Record<string, Mail['attachments']> = {
  LIGHTHOUSE: [
    { id: 1, count: 2000 },
    { id: 100301, count: 1 },
  ],
}

const find = ({ mails }: Account, ids: readonly string[]) => mails.filter(({ id }) => ids.includes(id))

/**
 * Mails without attachments and those already claimed drop out first, so a repeated request gains
 * nothing more. An id listed twice also counts once, because the mailbox is filtered rather than
 * the ids walked.
 */
function claim(account: Account, ids: readonly string[]) {
  const mails = find(account, ids).filter(({ attachments, claimed }) => attachments.length && !claimed)
  for (const mail of mails) {
    mail.claimed = true
    mail.read = true
    for (const amount of mail.attachments) gain(account, amount)
  }
  return mails.map(({ id }) => id)
}

function discard(account: Account, ids: readonly string[]) {
  const mails = find(account, ids)
  // Neither `read` nor `claimed` is looked at: attachments not yet claimed go with their mail.
  account.mails = account.mails.filter(mail => !mails.includes(mail))
  return mails.map(({ id }) => id)
}
