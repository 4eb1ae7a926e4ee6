import type { Point } from './geometry'
import type { DisplayNode } from './node'
import { clock } from './time/clock'

/** So long a player needs to see that something has closed, and to hold back his finger. */
const NOTICE_MS = 300
/** Both halves of a double tap lie within this distance. */
const SPOT = 80

/** The latest press: where it was, and what it reached. */
let place: Point = { x: 0, y: 0 }
let path: readonly DisplayNode[] = []
/** The handlers of a pointer event are running. */
let isHandled = false
/** Screens that have closed under that press, and when the last of them did. */
const closed = new Set<DisplayNode>()
let closedAt = 0

/** Keeps the second half of a double tap from what lies under a screen that the first half has closed. */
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

  /** A screen leaves the display: at once, or when the server has answered the tap on it. */
  left(screen: DisplayNode) {
    if (!isHandled && !path.includes(screen)) return
    closed.add(screen)
    closedAt = clock.now
  },

  /** A screen that comes back at once has only changed what it shows. */
  came(screen: DisplayNode) {
    if (clock.now === closedAt) closed.delete(screen)
  },

  /** Whether a press is still meant for what has closed. */
  isLate: ({ x, y }: Point) =>
    closed.size > 0 && clock.now - closedAt < NOTICE_MS && Math.hypot(x - place.x, y - place.y) < SPOT,

  reset() {
    path = []
    isHandled = false
    closed.clear()
  },
}
