export const FRAME_MS = 1000 / 60

/** Sums of frame lengths are not exact: what is due within this many ms counts as due. */
export const TOLERANCE = 0.01

interface TimeSource {
  /** ms on a clock that never jumps back. */
  elapsed(): number
  /** ms since 1970. */
  wall(): number
}

let source: TimeSource = { elapsed: () => performance.now(), wall: () => Date.now() }
let origin = source.elapsed()

/** Time as the program sees it. It stands still within a frame. */
export const clock = {
  /** ms since the start. */
  now: 0,
  /** Length of the last frame. */
  frameMs: 0,
  /** Number of the frame. */
  frame: 0,
  /** ms since 1970; for countdowns. */
  get wall() {
    return source.wall()
  },
}

export function beginFrame() {
  const now = Math.max(clock.now, source.elapsed() - origin)
  clock.frameMs = now - clock.now
  clock.now = now
  clock.frame++
}

/**
 * When something that is started now begins. Within a frame, this time moves on in whole frame lengths: what one
 * handler starts together ends together, and an animation that starts after long work does not lose its beginning to
 * that work.
 */
export function startTime() {
  const late = source.elapsed() - origin - clock.now
  return clock.now + Math.max(0, Math.floor(late / FRAME_MS)) * FRAME_MS
}

export function resetClock(next: TimeSource = source) {
  source = next
  origin = source.elapsed()
  clock.now = clock.frameMs = clock.frame = 0
}
