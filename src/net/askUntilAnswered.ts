import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { type GameRequest, game, type RequestId } from '../framework/game'

interface Repetition {
  /** Whether the server still has to do it. Left out where the server can tell a repeated request. */
  isOwed?: () => boolean
  /** The event after a login by which that is known. Left out, everything has been read by then. */
  after?: string
}

/**
 * Sends a request under the wait mark. If it or its answer is lost with the line, it is sent again after the next login.
 * Of requests with the same id only the latest one is kept.
 */
export function askUntilAnswered(request: GameRequest, repetition: Repetition = {}) {
  const { isOwed = () => true, after = EventName.READ_AGAIN } = repetition
  const [id, ...args] = request
  const askAgain = () => {
    // sent on this line, so the answer is on its way
    if (game.server.awaited.some(asked => asked.id === id)) return
    eventUtils.off(after, null, askAgain)
    if (Data.unanswered[id] !== askAgain) return
    delete Data.unanswered[id]
    if (isOwed()) askUntilAnswered(request, repetition)
  }
  Data.unanswered[id] = askAgain
  eventUtils.on(after, null, askAgain)
  Control.wait()
  game.server.send(id, ...args)
}

/** Whether the answer to one of these requests of `askUntilAnswered` has yet to come. */
export const isUnanswered = (...ids: RequestId[]) => ids.some(id => Data.unanswered[id])
