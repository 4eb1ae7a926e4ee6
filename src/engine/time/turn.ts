/** Time in a frame for work that may be put off. */
const TURN_MS = 50

let end = Number.POSITIVE_INFINITY

/**
 * Tells whether this frame has time left for work that may as well be done in the next one. In tests there is always
 * time, so that they find everything done.
 */
export const turn = {
  /** Somebody has put work off in this frame, so it would not show a new screen whole. */
  isShort: false,

  begin() {
    end = performance.now() + TURN_MS
    turn.isShort = false
  },
  get hasTime() {
    const hasTime = performance.now() < end
    if (!hasTime) turn.isShort = true
    return hasTime
  },
  reset() {
    end = Number.POSITIVE_INFINITY
  },
}
