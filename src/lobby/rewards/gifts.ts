import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import type { PropData } from '../../data/rows'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

const CLAIMED = 2
const BOUGHT = 1

/** Reads the states of three gifts. The server also sends those of the other edition, which are ignored. */
function readStates(message: MsgRead, isOverseas: boolean) {
  const { limitTimeData, user } = Data
  const states = message.readList(3, () => message.readByte())
  if (isOverseas === config.os) limitTimeData.getStates = states
  eventUtils.event(EventName.UPDATE_LIMIT_TIME_INFO)
  limitTimeData.init(user)
}

/** The item that is the gift of a day, or a pack, both counted from 1; nothing if the tables lack it. */
export const giftOf = (number: number) => Data.prop[Data.limitTimeData.rewards[number] ?? 0]

/** Shows the heroes of a gift, if all of them are known. Dust for heroes who were owned already comes with the sync. */
function showHeroes({ useResult }: PropData) {
  const heroes = ints(useResult)
  if (heroes.every(id => Data.heroUtils.heroByID[id])) Control.showNewHerosPanel(heroes)
}

/** The limited-time gifts for new players. */
export const gifts: ReaderGroup = {
  /** A free gift for each of three days. */
  read_7502() {
    Data.limitTimeData.state = this.readByte()
    Data.limitTimeData.lookTime = this.readInt()
    readStates(this, false)
  },
  /** A free gift was claimed. */
  read_7501() {
    if (!accepted(this, { 1: 'TIPUTILS_COMMON_GET_SUCCESS' })) return
    game.server.send(2349)
    game.server.send(7502)
    game.server.send(10001)
    const { limitTimeData } = Data
    const day = this.readByte()
    const gift = giftOf(day)
    limitTimeData.getStates[day - 1] = CLAIMED
    limitTimeData.state = 1
    if (gift) {
      showHeroes(gift)
      Control.removeLimitTimePanel()
    }
    eventUtils.event(EventName.UPDATE_LIMIT_TIME_INFO)
  },

  /** Overseas: one of three packs can be bought. */
  read_7503() {
    readStates(this, true)
  },
  /** A pack was bought. */
  read_7504() {
    if (!accepted(this, { 1: 'TIPUTILS_GMCG', '-1': 'TIPUTILS_COMMON_LACK_XZ' })) return
    Control.removeLimitTimePanel()
    const pack = this.readByte()
    const gift = giftOf(pack)
    Data.limitTimeData.getStates[pack - 1] = BOUGHT
    if (gift) showHeroes(gift)
    eventUtils.event(EventName.UPDATE_LIMIT_TIME_INFO)
    game.server.send(10001)
  },
}
