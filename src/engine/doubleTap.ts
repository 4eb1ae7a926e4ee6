import type { Point } from './geometry'
import type { DisplayNode } from './node'
import { clock, startTime } from './time/clock'

/** Time that a player needs to see that something else lies under the finger, and to hold back the next tap. */
const NOTICE_MS = 300
/** An answer that takes longer is no longer waited for. */
const PATIENCE_MS = 2000
/** Both taps of a double tap lie within this distance, in design units. */
const SPOT = 80

const NOWHERE: Point = { x: Number.NaN, y: Number.NaN }

/** Place of the latest tap. */
let place = NOWHERE
/** What the latest tap does is running: the handlers of the pointer, or the reader of an answer to it. */
let isActing = false
/** Requests of the latest tap without their answer, with the time at which they were sent. */
const awaited = new Map<number, number>()
/** Screens that have come or gone since the latest tap, and when; all other changes have the key `undefined`. */
const changes = new Map<DisplayNode | undefined, number>()

function act(run: () => void) {
  const before = isActing
  isActing = true
  try {
    run()
  } finally {
    isActing = before
  }
}

const isNear = (point: Point) => Math.hypot(point.x - place.x, point.y - place.y) < SPOT
const isWithin = (ms: number, times: Map<unknown, number>) => [...times.values()].some(time => clock.now - time < ms)

/**
 * A tap is meant for what was seen. One in the spot of the tap before is dropped while the server has yet to answer that
 * one, and until the player has had time to see what came of it. What a tap changes by itself, such as a number or a
 * page, never holds back the next one.
 */
export const doubleTap = {
  get place() {
    return place
  },

  pressed(point: Point) {
    place = point
    awaited.clear()
    changes.clear()
  },

  /** A press that ends elsewhere was a drag, and the next one begins anew. */
  released(point: Point) {
    if (!isNear(point)) doubleTap.reset()
  },

  /** Runs the handlers of a pointer event. */
  handle: act,

  /** The button has gone with its own tap: the player sees what came of it, and waits for no answer. */
  gone() {
    awaited.clear()
    doubleTap.changed()
  },

  asked(request: number) {
    if (isActing) awaited.set(request, startTime())
  },

  /** Reads an answer. What is asked because of it belongs to the same tap. */
  answered(request: number, read: () => void) {
    if (!awaited.delete(request)) return read()
    doubleTap.changed()
    act(read)
  },

  /**
   * Something else lies under the finger from now on. A screen that leaves and comes back within a frame is only shown
   * anew.
   */
  changed(screen?: DisplayNode) {
    const before = screen && changes.get(screen)
    if (before !== undefined && before >= clock.now) changes.delete(screen)
    else changes.set(screen, startTime())
  },

  /** Whether a press only repeats the one before. */
  isRepeat: (point: Point) => isNear(point) && (isWithin(PATIENCE_MS, awaited) || isWithin(NOTICE_MS, changes)),

  reset: () => doubleTap.pressed(NOWHERE),
}
