import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { clock } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

/** Rewarded videos, universal tickets, and what spares the player from watching. */
export const privileges: ReaderGroup = {
  /** The reward for watching several videos. */
  read_6102() {
    const { adv } = Data
    Control.removeWait()
    const watched = this.readInt()
    adv.allVideoTime = this.readInt()
    adv.curVideoTime = Math.min(watched, adv.allVideoTime)
    const [currency, amount] = ints(this.readString())
    adv.reward = [currency, amount]
    adv.videoTime = this.readInt()
    adv.videoCdTime = Math.floor(this.readInt() / 1000)
    adv.nextCdTime = Math.floor((Number(this.readString()) - clock.wall) / 1000)
    adv.surpGetTime = this.readInt()
    eventUtils.event(EventName.UPDATE_ADV_INFO)
    eventUtils.event(EventName.UPDATE_ORIGIN)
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

  /** Universal tickets claimed today. */
  read_7201() {
    Data.us.getTime = this.readInt()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  /** The free ad skips of today are used up. */
  read_6703() {
    Data.user.coupons = 0
  },
}
