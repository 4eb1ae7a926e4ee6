import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import type { DayLoginData } from '../../data/player'
import type { MsgRead, ReaderGroup } from '../../net'

/** Item and amount come apart, or joined by "|" in either of the two texts; the item's text wins. */
function readDay(message: MsgRead): DayLoginData {
  const rid = message.readInt()
  const amount = ints(message.readString())
  const item = ints(message.readString())
  const [gid, number] = item.length > 1 ? item : amount.length > 1 ? amount : [item[0], amount[0]]
  return { rid, gid: gid || CurrencyTypes.GOLD, number: number ?? 0, state: message.readByte() }
}

const readDays = (message: MsgRead) => message.readList(message.readByte(), () => readDay(message))

/** The rewards of an account's first seven days. */
export const loginRewards: ReaderGroup = {
  /** Of newer accounts. */
  read_2382() {
    Data.loginReward = readDays(this)
  },
  /** Of older ones. */
  read_2380() {
    Data.oldloginReward = readDays(this)
  },
}
