import { timers } from '../engine'
import { eventUtils } from '../framework/events'
import { SocketEvent } from './SocketEvent'

const LONGEST = 15_000

/** Requests that leave the player nothing to do but wait, by the messages that answer them. */
const ANSWERS: Record<number, number> = {
  1020: 1020, // the login
  1041: 1041, // the version
  2400: 2400, // is there a room?
  3001: 3001, // matching: refused
  3003: 3001, // or begun
  3140: 3140, // the match is loaded
  3171: 3171, // heroes are picked
  4050: 4050, // the room
}

const AWAITED = new Set(Object.values(ANSWERS))

/** Watches a connection for answers that do not come. */
export class Patience {
  readonly #waiting = new Set<number>()

  asked(id: number) {
    if (!AWAITED.has(id)) return
    this.#waiting.add(id)
    timers.once(LONGEST, this, this.#lose)
  }

  answered(id: number) {
    if (this.#waiting.delete(ANSWERS[id]) && !this.#waiting.size) timers.clearAll(this)
  }

  end() {
    this.#waiting.clear()
    timers.clearAll(this)
  }

  #lose() {
    this.end()
    eventUtils.event(SocketEvent.SILENT)
  }
}
