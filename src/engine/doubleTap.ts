import type { Point } from './geometry'
import type { DisplayNode } from './node'
import { clock } from './time/clock'

/** Time that a player needs to see that a screen has closed, and to hold back the next tap. */
const NOTICE_MS = 300
/** Both taps of a double tap lie within this distance, in design units. */
const SPOT = 80

const NOWHERE: Point = { x: Number.NaN, y: Number.NaN }
const isNear = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y) < SPOT

/** Place of the latest press, and the nodes that it reached. */
let place = NOWHERE
let path: readonly DisplayNode[] = []
/** The handlers of a pointer event are running. */
let isHandled = false
/** Screens that the latest press has closed, or menus that it has opened, and when it did the last of this. */
const closed = new Set<DisplayNode>()
let closedAt = 0

/**
 * Keeps the second tap of a double tap from what lies under a screen that the first tap has closed, and from closing a
 * popup that the first tap has opened.
 */
export const doubleTap = {
  pressed(point: Point, reached: readonly DisplayNode[]) {
    place = { ...point }
    path = reached
    closed.clear()
  },

  /** Runs the handlers of a pointer event. A screen that leaves the display meanwhile was closed by the finger. */
  handle(travel: () => void) {
    isHandled = true
    travel()
    isHandled = false
  },

  /** Called when a screen leaves the display, at once or when the server has answered the tap on it. */
  left(screen: DisplayNode) {
    if (isHandled || path.includes(screen)) doubleTap.covered(screen)
  },

  /** Called when something else comes to lie under the finger: what a screen has left free, or a menu that has opened. */
  covered(screen: DisplayNode) {
    closed.add(screen)
    closedAt = clock.now
  },

  /** Called when a screen comes on display. If it left in the same frame, it was not closed but only shown anew. */
  came(screen: DisplayNode) {
    if (clock.now === closedAt) closed.delete(screen)
  },

  /** Whether a press was still meant for a screen that has closed. */
  isLate: (point: Point) => closed.size > 0 && clock.now - closedAt < NOTICE_MS && isNear(point, place),

  /** For a popup that opens now: the returned function tells whether the latest press only repeats the one before. */
  opened(): () => boolean {
    const tap = place
    const openedAt = clock.now
    return () => clock.now - openedAt < NOTICE_MS && isNear(place, tap)
  },

  reset() {
    place = NOWHERE
    path = []
    isHandled = false
    closed.clear()
  },
}
