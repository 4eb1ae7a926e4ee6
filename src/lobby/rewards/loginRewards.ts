import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import type { DayLoginData } from '../../data/player'
import { setLoginReward } from '../../data/proxy/rewards'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

/** Item and amount come apart, or joined by "|" in either of the two texts; the item's text wins. */
function readDay(message: MsgRead): DayLoginData {
  const rid = message.readInt()
  const amount = ints(message.readString())
  const item = ints(message.readString())
  const [gid, number] = item.length > 1 ? item : amount.length > 1 ? amount : [item[0], amount[0]]
  return { rid, gid: gid || CurrencyTypes.GOLD, number: number ?? 0, state: message.readByte() }
}

const readDays = (message: MsgRead) => message.readList(message.readByte(), () => readDay(message))

/** A day was claimed; the panel that is open hands it out. */
function claimed(message: MsgRead) {
  if (!accepted(message, { '-1': 'TIPUTILS_COMMON_GET_FAIL' })) return
  const rewardId = message.readInt()
  setLoginReward(rewardId)
  eventUtils.event(EventName.BAG_GET_PROP, [rewardId])
  eventUtils.event(EventName.UPDATE_ORIGIN)
}

/** The rewards of an account's first seven days. */
export const loginRewards: ReaderGroup = {
  /** Of newer accounts. */
  read_2382() {
    Data.loginReward = readDays(this)
  },
  read_2383() {
    claimed(this)
  },
  /** Of older ones. */
  read_2380() {
    Data.oldloginReward = readDays(this)
  },
  read_2381() {
    claimed(this)
  },
}
