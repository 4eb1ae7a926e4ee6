import type { Point } from './geometry'
import type { DisplayNode } from './node'
import { clock } from './time/clock'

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
/** Requests of the latest tap without their answer, and when the last of them was sent. */
const awaited = new Set<number>()
let askedAt = 0
/** The latest tap has its answer, or screens have come or gone since, and when the last of this happened. */
const changes = new Set<DisplayNode | 'answer'>()
let changedAt = 0

function act(run: () => void) {
  const before = isActing
  isActing = true
  try {
    run()
  } finally {
    isActing = before
  }
}

function changed(by: DisplayNode | 'answer') {
  changes.add(by)
  changedAt = clock.now
}

/**
 * A tap is meant for what was seen. One in the spot of the tap before is dropped while the server has yet to answer that
 * one, and until the player has had time to see what came of it. What a tap changes by itself, such as a number or a
 * page, never holds back the next one.
 */
export const doubleTap = {
  pressed(point: Point) {
    place = { ...point }
    awaited.clear()
    changes.clear()
  },

  /** A press that ends elsewhere was a drag, and the next one begins anew. */
  released(point: Point) {
    if (!isNear(point)) place = NOWHERE
  },

  /** Runs the handlers of a pointer event. */
  handle: act,

  /** The button has gone with its own tap: the player sees what came of it, and waits for no answer. */
  seen: () => awaited.clear(),

  asked(request: number) {
    if (!isActing) return
    awaited.add(request)
    askedAt = clock.now
  },

  /** Reads an answer. What is asked because of it belongs to the same tap. */
  answered(request: number, read: () => void) {
    if (!awaited.delete(request)) return read()
    changed('answer')
    act(read)
  },

  /** Something else lies under the finger from now on: a screen has closed, or a menu has opened. */
  covered: changed,

  /** Called when a screen comes on display. If it left in the same frame, it is only shown anew. */
  came(screen: DisplayNode) {
    if (clock.now !== changedAt || !changes.delete(screen)) changed(screen)
  },

  /** Whether a press only repeats the one before. */
  isLate: (point: Point) =>
    isNear(point) &&
    ((awaited.size > 0 && clock.now - askedAt < PATIENCE_MS) ||
      (changes.size > 0 && clock.now - changedAt < NOTICE_MS)),

  reset() {
    place = NOWHERE
    isActing = false
    awaited.clear()
    changes.clear()
  },
}

const isNear = (point: Point) => Math.hypot(point.x - place.x, point.y - place.y) < SPOT
