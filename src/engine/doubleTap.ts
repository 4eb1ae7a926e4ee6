import type { Point } from './geometry'
import type { DisplayNode } from './node'
import { clock } from './time/clock'

/** Time that a player needs to see that a screen has closed, and to hold back the next tap. */
const NOTICE_MS = 300
/** Both taps of a double tap lie within this distance, in design units. */
const SPOT = 80

/** Place of the latest press, and the nodes that it reached. */
let place: Point = { x: 0, y: 0 }
let path: readonly DisplayNode[] = []
/** The handlers of a pointer event are running. */
let isHandled = false
/** Screens that the latest press has closed, and when the last of them closed. */
const closed = new Set<DisplayNode>()
let closedAt = 0

/** Keeps the second tap of a double tap from what lies under a screen that the first tap has closed. */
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
    if (!isHandled && !path.includes(screen)) return
    closed.add(screen)
    closedAt = clock.now
  },

  /** Called when a screen comes on display. If it left in the same frame, it was not closed but only shown anew. */
  came(screen: DisplayNode) {
    if (clock.now === closedAt) closed.delete(screen)
  },

  /** Whether a press was still meant for a screen that has closed. */
  isLate: ({ x, y }: Point) =>
    closed.size > 0 && clock.now - closedAt < NOTICE_MS && Math.hypot(x - place.x, y - place.y) < SPOT,

  reset() {
    path = []
    isHandled = false
    closed.clear()
  },
}
