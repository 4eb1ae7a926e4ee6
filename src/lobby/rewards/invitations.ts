import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { receive } from '../../data/proxy/bag'
import { getInviteReward, pushInvitePlayer, setInviteRewardState } from '../../data/proxy/rewards'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { type ReaderGroup, refusalTip } from '../../net'
import type { InvitePanel } from './InvitePanel'
import { rewardOf } from './ItemInvite'

/** Credits a reward. A currency flies out of its boat, if the panel is still open. */
function give(reward: number) {
  const row = getInviteReward(reward)
  if (!row) return
  const { id, number } = rewardOf(row)
  const from = sceneLayer.shown<InvitePanel>('InvitePanel')?.pictureOf(row)
  if (receive(id, number, from) && Data.prop[id]) Control.showGetProp('', id, number)
}

/** Rewards for inviting other players. */
export const invitations: ReaderGroup = {
  /** The invited players, and the rewards already claimed. */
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

  /** Somebody has followed the player's link. */
  read_2353() {
    pushInvitePlayer(this.readInt(), this.readString())
    eventUtils.event(EventName.UPDATE_INVITE_LIST)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** A reward was claimed: the code is its id. */
  read_2352() {
    Control.removeWait()
    const reward = this.readInt()
    refusalTip(2352, reward)
    if (reward <= 0) return
    setInviteRewardState(reward)
    give(reward)
    eventUtils.event(EventName.GET_TASK_REWARD, [reward])
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
}
