/*
 * Starts and leaves the search for an opponent: a refusal by `enterQueue` is answered as
 * `opponent`, and leaving without a `leaveQueue` function to call gives -1.
 */
import type { Field } from '../host'
import { enterQueue } from '../match/entry'

/** The search for an opponent. */
export const queue: Field = {
  3001: (ask, host) => {
    const refusal = enterQueue(host, ask.mode, ask.isGuide === 1)
    return refusal === undefined ? undefined : { opponent: refusal }
  },
  3002: (_, { matches }) => {
    if (!matches.leaveQueue) return { code: -1 }
    matches.leaveQueue()
    return { code: 1 }
  },
  3005: ask => ({ code: 1, state: ask.realPlayersOnly }),
}
