/** What may be put off gets so much of a frame. */
const TURN_MS = 6

let end = Number.POSITIVE_INFINITY

/**
 * How long work that may as well be done in the next frame goes on in this one. Where no frames are drawn it never has
 * to wait, so that tests find everything done.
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
