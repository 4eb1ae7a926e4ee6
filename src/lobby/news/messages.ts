import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

/** The player's headline and its likes. */
export const headlines: ReaderGroup = {
  read_5004() {
    Data.user.newsLaud = this.readInt()
    Data.user.laudTime = this.readInt()
    eventUtils.event(EventName.UPDATE_RES)
  },

  /** A reward that waits for the winner of a headline challenge. */
  read_5008() {
    const hasReward = this.readInt() === 1
    Data.news.playSuccessEId = this.readInt()
    if (!hasReward) return
    Data.news.setReward(this.readString(), this.readString())
    Data.news.helperNumber = this.readInt()
  },
  /** News of the world (1) or about the player (2). */
  read_5009() {
    const kind = this.readByte()
    if (kind === 1) Data.news.newWorldNews = true
    if (kind === 2) Data.news.newOwnNews = true
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
}
