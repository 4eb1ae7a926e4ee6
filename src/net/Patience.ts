import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { clock, timers } from '../engine'
import { eventUtils } from '../framework/events'
import { ASLEEP } from './HeartBeat'
import { SocketEvent } from './SocketEvent'

const LONGEST = 15_000
const LOOK_MS = 1000

/** These leave the player nothing to do but wait, also where the loading screen stands in for the wait mark. */
const HOLDING = [
  1020, // the login
  1041, // the version
  2400, // is there a room?
  3001, // matching
  3140, // the match is loaded
  3171, // heroes are picked
  4050, // the room
]

/** A request is answered by the message of its own id; matching that begins also by this one. */
const ANSWERS: Record<number, number> = { 3003: 3001 }

/** Watches a connection for answers that do not come. */
export class Patience {
  /** Requests without their answer, with the time at which they were sent. */
  readonly #waiting = new Map<number, number>()

  asked(id: number) {
    if (!this.#waiting.size) timers.every(LOOK_MS, this, this.#look)
    this.#waiting.set(id, clock.now)
  }

  /** Reading an answer may ask for more, so only then it shows whether it was the last one. */
  answered(id: number, read: () => void) {
    const isAwaited = this.#waiting.delete(ANSWERS[id] ?? id)
    read()
    if (isAwaited) this.#rest()
  }

  end() {
    this.#waiting.clear()
    timers.clearAll(this)
  }

  /** A request that holds the player costs the line its trust; any other one is forgotten. */
  #look() {
    if (clock.frameMs > ASLEEP) return
    for (const [id, since] of this.#waiting) {
      if (clock.now - since < LONGEST) continue
      if (HOLDING.includes(id) || isHeld(since)) {
        this.end()
        eventUtils.event(SocketEvent.SILENT)
        return
      }
      this.#waiting.delete(id)
    }
    this.#rest()
  }

  #rest() {
    if (this.#waiting.size) return
    timers.clearAll(this)
    eventUtils.event(SocketEvent.ANSWERED)
  }
}

/** The wait mark has been up since then. One that came up later waits for something else: a store, a video, files. */
const isHeld = (since: number) => Control.sceneIsShow('FrameWait') && Data.temporary.waitingSince <= since
