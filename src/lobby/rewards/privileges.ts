import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { gainCurrency } from '../../data/gains'
import { ints } from '../../data/ids'
import { calcuCurrency } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { serverTime } from '../../framework/utils/times'
import { accepted, type ReaderGroup } from '../../net'

/** Rewarded videos, freedom from advertisements, and gains that nobody has asked for. */
export const privileges: ReaderGroup = {
  /** The reward for watching several videos. */
  read_6102() {
    const { adv } = Data
    const watched = this.readInt()
    adv.allVideoTime = this.readInt()
    adv.curVideoTime = Math.min(watched, adv.allVideoTime)
    const [currency, amount] = ints(this.readString())
    adv.reward = [currency, amount]
    adv.videoTime = this.readInt()
    adv.videoCdTime = Math.floor(this.readInt() / 1000)
    adv.nextCdTime = Math.floor((Number(this.readString()) - serverTime()) / 1000)
    adv.surpGetTime = this.readInt()
    eventUtils.event(EventName.UPDATE_ADV_INFO)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** The reward for watching several videos was claimed. */
  read_6101() {
    if (!accepted(this, 6101)) return
    const [currency, amount] = Data.adv.reward
    if (currency && amount) {
      calcuCurrency(currency, amount, true)
      Control.showGetProp('', currency, amount)
    }
    game.server.send(6102)
  },
  /** A video was watched: the pause begins. */
  read_6103() {
    const { adv } = Data
    if (!accepted(this)) return
    adv.nextCdTime = adv.videoCdTime
    eventUtils.event(EventName.UPDATE_ADV_INFO)
  },

  /** Free of ads for a number of videos, a season, for good, or until a time. */
  read_6701() {
    const { adv, user } = Data
    const free = this.readInt()
    const watched = this.readInt()
    const [season, forever] = [this.readByte(), this.readByte()]
    user.tempVideoVip = this.readLong()
    user.videoVip = Number(season > 0 || forever > 0)
    user.coupons = adv.today_free_video_time = free
    adv.today_looked_video_time = watched
    eventUtils.event(EventName.UPDATE_MAD, [free, watched])
  },

  /** The free ad skips of today are used up. */
  read_6703() {
    Data.user.coupons = 0
  },

  /** A gain that nobody has asked for, with its true amount. */
  read_6702() {
    const [currency, amount = 0] = ints(this.readString())
    gainCurrency(currency, amount, undefined, true)
  },
}
