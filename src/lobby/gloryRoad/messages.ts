import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

/** The glory road and its privilege. */
export const gloryRoad: ReaderGroup = {
  /** How far the player is, and what was claimed. */
  read_2348() {
    const { gloryRoad, user } = Data
    const readClaims = () => this.readList(this.readInt(), () => [this.readInt(), this.readInt()] as const)
    user.cup = 0 // the server keeps no balance any more
    user.maxCup = this.readInt()
    for (const [row, times] of readClaims()) gloryRoad.setRankRewardState(row, times)
    for (const [row, times] of readClaims()) gloryRoad.setRankExtraRewardState(row, times)
    gloryRoad.info = [this.readInt(), this.readInt(), this.readInt()]
    ;[user.vipType, user.vipCost] = ints(this.readString())
    eventUtils.event(EventName.UPDATE_GLORYROAD_FINAL_BOX)
  },

  /** Whether the player has the privilege. */
  read_2349() {
    Data.user.gloryRoadVip = this.readByte()
    eventUtils.event(EventName.UPDATE_VIP_INFO)
  },
}
