import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { game } from '../../framework/game'

/** Ends the run. Several events may end it at the same moment; its reward is claimed once. */
export function claimReward() {
  const { bountyRoom } = Data
  if (bountyRoom.isClaiming) return
  bountyRoom.isClaiming = true
  Control.wait()
  game.server.send(3570)
}
