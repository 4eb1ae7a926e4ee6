import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { game } from '../../framework/game'

/** Ends the run. Several events may end it at the same moment; its reward is claimed once. */
export function claimReward() {
  const { bountyRoom, delayUtils } = Data
  if (bountyRoom.claimedSince !== undefined) return
  bountyRoom.claimedSince = delayUtils.logins
  Control.wait()
  game.server.send(3570)
}
