import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { game } from '../../framework/game'

// What a video has earned is noted until the server has answered. If the request is lost with the line, the run that the
// next login tells shows whether it has to be repeated.

const BY_VIDEO = 1

/** Asks for one more attempt. */
export function askForAttempt() {
  const { bountyRoom } = Data
  bountyRoom.earnedAt = bountyRoom.extraAddTime
  Control.wait()
  game.server.send(3582, BY_VIDEO)
}

/** Takes the third defeat back. */
export function revive() {
  Data.bountyRoom.isReviving = true
  Control.wait()
  game.server.send(3560, BY_VIDEO)
}
