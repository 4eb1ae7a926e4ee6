export const FRAME_MS = 1000 / 60

/** Sums of frame lengths are not exact: what is due within this many ms counts as due. */
export const TOLERANCE = 0.01

/** A smaller jump of the time of day, in ms, corrects the device's clock. */
const SHORTEST_SLEEP = 1000
/** After a day everything has run out. A larger jump comes from a clock that was wrong by years. */
const LONGEST_SLEEP = 86_400_000

interface TimeSource {
  /** ms on a clock that never jumps back. */
  elapsed(): number
  /** ms since 1970. */
  wall(): number
}

/**
 * Counts the time for which the device has slept. In most browsers `performance.now()` stands still meanwhile, so only
 * the time of day tells of it.
 */
export function countSleep({ elapsed, wall }: TimeSource): TimeSource {
  let slept = 0
  let ahead = wall() - elapsed()
  return {
    wall,
    elapsed() {
      const now = elapsed()
      const jump = wall() - now - ahead
      ahead += jump
      if (jump > SHORTEST_SLEEP) slept += Math.min(jump, LONGEST_SLEEP)
      return now + slept
    },
  }
}

let source = countSleep({ elapsed: () => performance.now(), wall: () => Date.now() })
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
