import type { FriendRoom } from './friendRoom'
import type { Match } from './Match'
import type { MatchPlan } from './plan'

/** What the player does when he is not in the lobby. */
export interface Matches {
  plan: MatchPlan
  /** Leaves the queue, while he stands in it. */
  leaveQueue?: () => void
  friendRoom?: FriendRoom
  running?: Match
  /** Cups of the last victory, as long as they can be doubled. */
  prize: number
}

/** The running match, if it is of this mode. */
export const runningIn = ({ running }: Matches, mode: number) => (running?.mode === mode ? running : undefined)

/** The player stands where he was before the match: friends in their room. */
export const leaveMatch = (matches: Matches, { room }: Match) =>
  Object.assign(matches, { running: undefined, friendRoom: room })
