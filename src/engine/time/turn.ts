/** Time in a frame for work that may be put off. */
const TURN_MS = 6

let end = Number.POSITIVE_INFINITY

/**
 * Tells whether this frame has time left for work that may as well be done in the next one. In tests there is always
 * time, so that they find everything done.
 */
export const turn = {
  begin() {
    end = performance.now() + TURN_MS
  },
  get hasTime() {
    return performance.now() < end
  },
  reset() {
    end = Number.POSITIVE_INFINITY
  },
}
