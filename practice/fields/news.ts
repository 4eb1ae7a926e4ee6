import type { Account } from '../account/account'
import { say } from '../account/say'
import type { Field, Host } from '../host'

const HOUR = 3_600_000
const HEADLINE = 1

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

const lastDays = ({ account, others, now }: Host) =>
  others.slice(0, 12).map(({ uid, nickName }, index) => {
    const { row, args } = headlines[index % headlines.length](nickName, account)
    const time = new Date(now() - (index + 1) * 3 * HOUR).toISOString()
    return { uid, ebId: row, eType: HEADLINE, eId: 1000 - index, time, ing: 0, args }
  })
