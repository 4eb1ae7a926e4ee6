import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { clock, doubleTap, startTime, timers } from '../engine'
import { eventUtils } from '../framework/events'
import { ASLEEP } from './HeartBeat'
import { SocketEvent } from './SocketEvent'

const LONGEST = 15_000

/** Requests during which the player can only wait, even if the loading screen shows instead of the wait mark. */
const HOLDING = [
  ...[1000, 1002], // the open id of a mini-game's player
  1020, // the login
  1041, // the version
  2400, // is there a room?
  3001, // matching
  3140, // the match is loaded
  3171, // heroes are picked
  4050, // the room
]

/** Answers whose id is not that of their request, with the request's id: 3003 tells that matching has begun. */
const ANSWERS: Record<number, number> = { 3003: 3001 }

/** Watches a connection for answers that do not come. */
export class Patience {
  /** Requests without their answer, with what they said and the time at which they were sent. */
  readonly #waiting = new Map<number, { args: unknown[]; since: number }>()

  get awaited() {
    return Array.from(this.#waiting, ([id, { args }]) => ({ id, args }))
  }

  asked(id: number, args: unknown[]) {
    if (!this.#waiting.size) this.#watch()
    this.#waiting.set(id, { args, since: startTime() })
    doubleTap.asked(id)
  }

  /** Takes an answer. Its reader may send more requests, so only then it shows whether it was the last one. */
  answered(id: number, read: () => void) {
    const request = ANSWERS[id] ?? id
    const isAwaited = this.#waiting.delete(request)
    try {
      doubleTap.answered(request, read)
    } finally {
      if (isAwaited) this.#rest()
    }
  }

  end() {
    this.#waiting.clear()
    timers.clearAll(this)
  }

  /** Begins anew after a sleep, so that what the server has sent meanwhile is read before the next look. */
  #watch() {
    timers.every(ASLEEP, this, this.#look)
  }

  /**
   * Looks for requests that have waited too long. If one holds up the player, the line counts as lost; others are
   * forgotten.
   */
  #look() {
    if (clock.frameMs > ASLEEP) {
      this.#watch()
      return
    }
    for (const [id, { since }] of this.#waiting) {
      if (clock.now - since < LONGEST) continue
      if (HOLDING.includes(id) || isHeld(since)) {
        eventUtils.event(SocketEvent.SILENT)
        this.end()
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

/** Whether the wait mark was up already when the request was sent. A later one waits for a store, a video or files. */
const isHeld = (since: number) => Control.sceneIsShow('FrameWait') && Data.temporary.waitingSince <= since
