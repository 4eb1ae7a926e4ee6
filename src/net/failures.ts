import { Data } from '../data/Data'
import { game } from '../framework/game'

/** So many lines in a row may be lost with the same request on its way. */
const MOST_IN_VAIN = 5

/** How many they were, by the id of the request. */
const lost = new Map<number, number>()
/** Everything has been read since the latest login. */
let isRead = false

/**
 * Requests at which the server fails each time, and with it the line. They would be repeated after every login, and
 * nobody could play on.
 */
export const failures = {
  /** The line was lost. If that happened while everything was being read, it says nothing about what a login asks for. */
  count(awaited: typeof game.server.awaited) {
    for (const { id } of awaited) if (isRead || Data.unanswered[id]) lost.set(id, (lost.get(id) ?? 0) + 1)
    isRead = false
  },

  /** Everything has been read. What is asked for from now on was asked for by the player, or is repeated. */
  read() {
    isRead = true
  },

  /** All requests were answered, unless the last answer has led to new ones. */
  answered() {
    if (isRead && !game.server.awaited.length) lost.clear()
  },

  /** Gives the requests that are not to be repeated after this login, and counts anew. */
  take(): number[] {
    const lapsed = [...lost.keys()].filter(id => (lost.get(id) ?? 0) > MOST_IN_VAIN)
    for (const id of lapsed) delete Data.unanswered[id]
    if (lapsed.length) lost.clear()
    return lapsed
  },
}
