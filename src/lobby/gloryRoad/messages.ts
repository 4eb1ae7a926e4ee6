import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { ItemType } from '../../data/itemTypes'
import { receive } from '../../data/proxy/bag'
import { calcuCurrency } from '../../data/proxy/currency'
import { isGameRes } from '../../data/proxy/currencyFaces'
import { VIPID } from '../../data/records/ShopData'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { AppModules } from '../../platform/AppModules'
import type { Obtained } from '../../script/gains/ItemGetProp'
import { useItem } from '../bag/useItem'
import { Kind } from './steps'

/** Boards on which new stars may move the player. */
const BOARDS = [1, 2, 3, 4]

/** Marks the reward of an answer as claimed and returns it, or nothing if there is no such reward. */
function readClaim(message: MsgRead) {
  const { gloryRoad } = Data
  const step = message.readInt()
  const kind = message.readByte()
  if (kind === Kind.PLAIN) gloryRoad.setRankRewardState(step, 0, true)
  else if (kind === Kind.PRIVILEGE) gloryRoad.setRankExtraRewardState(step, 0, true)
  else return null
  return gloryRoad.getRankReward(step, kind === Kind.PRIVILEGE)
}

/** Credits a single reward and shows it. A box of hero pieces opens at once. */
function give(id: number, num: number) {
  if (!receive(id, num)) return
  if (Data.prop[id]?.type === ItemType.HERO_BOX) {
    useItem(id)
    return
  }
  Control.showGetProp('', id, num)
  if (id === CurrencyTypes.STAR) Data.delayUtils.inEvent('STAR', num)
  if (id === CurrencyTypes.SILVERSTAR) Data.delayUtils.inEvent('SILVERSTAR', num)
}

const BOUGHT = 1
const OWNED = -1

/** The glory road and its privilege. */
export const gloryRoad: ReaderGroup = {
  /** One reward was claimed. */
  read_2341() {
    if (!accepted(this, 2341)) return
    const reward = readClaim(this)
    if (reward?.num) give(reward.id, reward.num)
    eventUtils.event(EventName.UPDATE_SEASON_REWARD_BOX)
    game.server.send(2348)
  },

  /**
   * All rewards were claimed at once. The list that shows them credits the items when it closes; currencies, and what
   * other things were converted into, come with the sync.
   */
  read_2343() {
    Control.removeWait()
    const gains = new Map<number, Obtained & { toNumber: number }>()
    this.readList(this.readInt(), () => {
      const reward = readClaim(this)
      const isConverted = this.readByte() > 0
      const [toId, toNumber] = [this.readInt(), this.readInt()].map(value => (isConverted ? value : 0))
      if (!reward?.num) return
      const { id, num } = reward
      const known = gains.get(id)
      if (known) {
        known.number += num
        known.toNumber += toNumber
      } else gains.set(id, { id, number: num, toId, toNumber, isCredited: isConverted || isGameRes(id) })
    })
    if (gains.size) Control.showGetPropList([...gains.values()])
    // the server knows of nothing to claim, so the road has changed
    else game.server.send(2348)
    game.server.send(10001)
    eventUtils.event(EventName.UPDATE_SEASON_REWARD_BOX)
  },

  /** Legend matches fought towards the final box. */
  read_2346() {
    const fought = this.readInt()
    Data.gc.roadFull = this.readInt()
    Data.user.roadWinTime = Math.min(fought, Data.gc.roadFull)
    eventUtils.event(EventName.UPDATE_GLORYROAD_FINAL_BOX)
  },

  /** The final box was opened. */
  read_2347() {
    if (!accepted(this, { 1: 'TIPUTILS_COMMON_GET_SUCCESS' })) return
    for (const board of BOARDS) game.server.send(2030, board)
    Data.delayUtils.inEvent('STAR', this.readInt())
  },

  /** How far the player is, and what was claimed. */
  read_2348() {
    const { gloryRoad, user } = Data
    const readClaims = () => this.readList(this.readInt(), () => [this.readInt(), this.readInt()] as const)
    user.cup = 0 // the server keeps no balance any more
    user.maxCup = this.readInt()
    const claims = readClaims()
    const extraClaims = readClaims()
    gloryRoad.reopen(new Map(claims), new Map(extraClaims))
    for (const [row, times] of claims) gloryRoad.setRankRewardState(row, times)
    for (const [row, times] of extraClaims) gloryRoad.setRankExtraRewardState(row, times)
    gloryRoad.info = [this.readInt(), this.readInt(), this.readInt()]
    ;[user.vipType, user.vipCost] = ints(this.readString())
    Data.delayUtils.told('CUP')
    eventUtils.event(EventName.UPDATE_GLORYROAD_FINAL_BOX)
  },

  /** Whether the player has the privilege. A player who lacks it and has asked to buy it is led on to the payment. */
  read_2349() {
    const { temporary, user } = Data
    user.gloryRoadVip = this.readByte()
    eventUtils.event(EventName.UPDATE_VIP_INFO)
    if (!temporary.investGloryRoadVip) return
    temporary.investGloryRoadVip = false
    if (!user.gloryRoadVip) AppModules.invest(VIPID)
  },

  /** The privilege was bought for a currency; or the player had it already. */
  read_2350() {
    const { user } = Data
    Control.removeWait()
    const code = this.readInt()
    codeTip(code, { [BOUGHT]: 'TIPUTILS_KTCG', [OWNED]: 'TIPUTILS_YKTTQ', '-2': 'TIPUTILS_COMMON_LACK_XZ' })
    if (code !== BOUGHT && code !== OWNED) return
    if (code === BOUGHT) calcuCurrency(user.vipType, -user.vipCost, true)
    user.gloryRoadVip = 1
    eventUtils.event(EventName.UPDATE_VIP_INFO)
  },
}
