import type { FriendRoom } from './friendRoom'
import type { Match } from './Match'
import type { MatchPlan } from './plan'

/** The queue, the friends' room or the match in which a player is. */
export interface Matches {
  plan: MatchPlan
  /** Leaves the queue; only set while the player stands in it. */
  leaveQueue?: () => void
  friendRoom?: FriendRoom
  running?: Match
  /** Cups of the last victory, as long as they can be doubled. */
  prize: number
}

/** The running match, if it is of this mode. */
export const runningIn = ({ running }: Matches, mode: number) => (running?.mode === mode ? running : undefined)

/** Takes a player back to where he was before the match: friends to their room. */
export const leaveMatch = (matches: Matches, { room }: Match) =>
  Object.assign(matches, { running: undefined, friendRoom: room })
