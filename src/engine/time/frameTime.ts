/** Time in a frame, in ms, for what may as well be done in the next ones: long lists, the drawing of a new screen. */
const FRAME_TIME = 50

let end = Number.POSITIVE_INFINITY

/** In tests there is always time, so that they find everything done. */
export const frameTime = {
  begin() {
    end = performance.now() + FRAME_TIME
  },
  /** Whether this frame has time for more of such work. */
  get isLeft() {
    return performance.now() < end
  },
  reset() {
    end = Number.POSITIVE_INFINITY
  },
}
