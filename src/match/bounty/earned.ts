import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { askUntilAnswered } from '../../net'

// What a video has earned. If the line was lost, the run tells whether the server still has to give it.

/** Takes the third defeat back. */
export const REVIVE = 3560
const BY_VIDEO = 1

/** Asks for one more attempt. */
export function askForAttempt() {
  const { bountyRoom } = Data
  const { extraAddTime } = bountyRoom
  const isOwed = () => bountyRoom.extraAddTime === extraAddTime
  askUntilAnswered([3582, BY_VIDEO], { isOwed, after: EventName.BOUNTY_VIDEO_TIME })
}

export function revive() {
  const { bountyRoom } = Data
  const isOwed = () => bountyRoom.isOver && bountyRoom.videoTime > 0
  askUntilAnswered([REVIVE, BY_VIDEO], { isOwed, after: EventName.UPDATE_BOUNTY_LOSE })
}
