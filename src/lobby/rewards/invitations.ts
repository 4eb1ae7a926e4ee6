import { Data } from '../../data/Data'
import { getInviteReward, pushInvitePlayer } from '../../data/proxy/rewards'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

/** Rewards for inviting other players. */
export const invitations: ReaderGroup = {
  /** Who was invited, and what was claimed for it. */
  read_2351() {
    for (const row of Data.inviteArr) Object.assign(row, { invitedArr: [], headUrlArr: [], state: 0 })
    this.readList(this.readByte(), () => pushInvitePlayer(this.readInt(), this.readString()))
    this.readList(this.readByte(), () => {
      const row = getInviteReward(this.readInt())
      const state = this.readByte()
      if (row) row.state = state
    })
    eventUtils.event(EventName.UPDATE_INVITE_LIST)
  },
}
