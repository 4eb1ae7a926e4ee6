import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { game } from '../../framework/game'

/**
 * Ends the run; one that isn't over is given up. Several events may end it at the same moment; its reward is claimed
 * once in each login.
 */
export function claimReward() {
  const { bountyRoom, delayUtils } = Data
  if (bountyRoom.claimedSince === delayUtils.logins) return
  bountyRoom.claimedSince = delayUtils.logins
  Control.wait()
  if (!bountyRoom.isOver) game.server.send(3550)
  game.server.send(3570)
}
