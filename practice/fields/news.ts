import type { Account } from '../account/account'
import { say } from '../account/say'
import type { Field, Host } from '../host'

const HEADLINE = 1
/** A headline comes every three hours. */
const EVERY = 3 * 3_600_000
const LISTED = 12

/** The headlines of the last days: row of the headline table, and what fills its gaps. */
const headlines: ((name: string, account: Account) => { row: number; args: string[] })[] = [
  name => ({ row: 1, args: [name] }),
  name => ({ row: 2, args: [name, '8'] }),
  (name, account) => ({ row: 3, args: [name, say(account, '大师')] }),
]

/** What happened to other players. */
export const news: Field = {
  5004: (_, { account }) => ({ likes: -1, likesLeft: account.today.likes }),
  5005: (ask, host) => ({ news: ask.page === 1 ? lastDays(host) : [], page: ask.page }),
  5008: () => ({ code: 0, eventId: 0 }),
}

/** Whom a headline is about depends on its time alone, so that old ones stay as they are. */
const lastDays = ({ account, others, now }: Host) =>
  Array.from({ length: LISTED }, (_, age) => {
    const eId = Math.floor(now() / EVERY) - age
    const { uid, nickName } = others[eId % others.length]
    const { row, args } = headlines[eId % headlines.length](nickName, account)
    return { uid, ebId: row, eType: HEADLINE, eId, time: new Date(eId * EVERY).toISOString(), ing: 0, args }
  })
