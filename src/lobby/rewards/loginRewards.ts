import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { ItemType } from '../../data/itemTypes'
import type { DayLoginData } from '../../data/player'
import { liesInBag, receive } from '../../data/proxy/bag'
import { setLoginReward } from '../../data/proxy/rewards'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

/** Item and amount come in a text each, or joined by "|" in one of the two texts; the item's text wins. */
function readDay(message: MsgRead): DayLoginData {
  const rid = message.readInt()
  const amount = ints(message.readString())
  const item = ints(message.readString())
  const [gid, number] = item.length > 1 ? item : amount.length > 1 ? amount : [item[0], amount[0]]
  return { rid, gid: gid || CurrencyTypes.GOLD, number: number ?? 0, state: message.readByte() }
}

const readDays = (message: MsgRead) => message.readList(message.readByte(), () => readDay(message))

/** Credits a gift and shows it. Some newer gifts that don't lie in the bag, such as head frames, are only credited. */
function give({ gid, number }: DayLoginData, isNew: boolean) {
  if (isNew && Data.heroUtils.heroByID[gid]) {
    Control.showNewHeroPanel(gid)
    return
  }
  const item = Data.prop[gid]
  const isPrivilege = item?.type === ItemType.PRIVILEGE
  if (receive(gid, number) && (!isNew || !item || isPrivilege || liesInBag(gid))) Control.showGetProp('', gid, number)
  if (isPrivilege) game.server.send(2349)
}

/** A day was claimed. */
function claimed(message: MsgRead, isNew: boolean) {
  if (!accepted(message, { '-1': 'TIPUTILS_COMMON_GET_FAIL' })) return
  const rewardId = message.readInt()
  const day = (isNew ? Data.loginReward : Data.oldloginReward).find(({ rid }) => rid === rewardId)
  if (day) give(day, isNew)
  setLoginReward(rewardId)
  eventUtils.event(EventName.BAG_GET_PROP, [rewardId])
  eventUtils.event(EventName.UPDATE_ORIGIN)
}

/** The rewards of an account's first seven days. */
export const loginRewards: ReaderGroup = {
  /** The rewards of newer accounts. */
  read_2382() {
    Data.loginReward = readDays(this)
  },
  read_2383() {
    claimed(this, true)
  },
  /** The rewards of older accounts. */
  read_2380() {
    Data.oldloginReward = readDays(this)
  },
  read_2381() {
    claimed(this, false)
  },
}
