import type { Handler } from '../emitter'
import { attempt } from '../errors'
import { clock, startTime, TOLERANCE } from './clock'
import { frameTime } from './frameTime'

interface TimerOptions {
  args?: unknown[]
  /** Starts the timer beside a pending one of the same owner and function, instead of replacing it. */
  keep?: boolean
}

interface PeriodOptions extends TimerOptions {
  /** One run for each whole period that has passed, several in one frame if need be. */
  catchUp?: boolean
}

interface Call {
  owner: unknown
  fn: Handler
  args: unknown[]
  live: boolean
}

interface Timer extends Call {
  /** ms or number of the frame. */
  due: number
  /** 0: runs once. */
  period: number
  inFrames: boolean
  catchUp: boolean
}

/** Calls in the order of their start, found by owner. */
class Calls<T extends Call> {
  list: T[] = []
  #owners = new Map<unknown, T[]>()

  add(call: T) {
    this.list.push(call)
    const own = this.#owners.get(call.owner)
    if (own) own.push(call)
    else this.#owners.set(call.owner, [call])
  }

  find(owner: unknown, fn: Handler) {
    return this.#owners.get(owner)?.find(call => call.fn === fn)
  }

  /** The list keeps the dead call until its next run. */
  end(call: T) {
    call.live = false
    const own = this.#owners.get(call.owner)
    if (!own) return
    own.splice(own.indexOf(call), 1)
    if (!own.length) this.#owners.delete(call.owner)
  }

  clear(owner: unknown, fn?: Handler) {
    for (const call of this.#owners.get(owner)?.slice() ?? []) if (!fn || call.fn === fn) this.end(call)
  }

  reset() {
    for (const call of this.list) call.live = false
    this.list = []
    this.#owners.clear()
  }
}

const pending = new Calls<Timer>()
const frameEnd = new Calls<Call>()

const run = ({ fn, owner, args }: Call) => attempt(() => fn.apply(owner, args))

function start(owner: unknown, fn: Handler, due: number, period: number, inFrames: boolean, options: PeriodOptions) {
  if (!options.keep) pending.clear(owner, fn)
  const { args = [], catchUp = false } = options
  pending.add({ owner, fn, args, live: true, due, period, inFrames, catchUp })
}

/** A timer is known by its owner and function: starting it again replaces the pending one, in whatever form. */
export const timers = {
  /** Without a delay the function runs inside the call. */
  once(ms: number, owner: unknown, fn: Handler, options: TimerOptions = {}) {
    if (ms > 0) return start(owner, fn, startTime() + ms, 0, false, options)
    if (!options.keep) pending.clear(owner, fn)
    run({ owner, fn, args: options.args ?? [], live: true })
  },

  every(ms: number, owner: unknown, fn: Handler, options: PeriodOptions = {}) {
    const period = Math.max(ms, 1)
    start(owner, fn, startTime() + period, period, false, options)
  },

  /** 1 is the next frame. */
  afterFrames(frames: number, owner: unknown, fn: Handler, options: TimerOptions = {}) {
    start(owner, fn, clock.frame + Math.max(frames, 1), 0, true, options)
  },

  /** Runs inside the call if this frame has time left, else in the next one. */
  whenFree(owner: unknown, fn: Handler, options: TimerOptions = {}) {
    if (frameTime.isLeft) timers.once(0, owner, fn, options)
    else timers.afterFrames(1, owner, fn, options)
  },

  everyFrames(frames: number, owner: unknown, fn: Handler, options: TimerOptions = {}) {
    const period = Math.max(frames, 1)
    start(owner, fn, clock.frame + period, period, true, options)
  },

  /** Runs once before the frame is drawn, however often it was asked for; the last arguments count. */
  atFrameEnd(owner: unknown, fn: Handler, ...args: unknown[]) {
    const known = frameEnd.find(owner, fn)
    if (known) known.args = args
    else frameEnd.add({ owner, fn, args, live: true })
  },

  clear(owner: unknown, fn: Handler) {
    pending.clear(owner, fn)
    frameEnd.clear(owner, fn)
  },

  clearAll(owner: unknown) {
    pending.clear(owner)
    frameEnd.clear(owner)
  },
}

/** Runs what is due, in the order of the due times and then of the start. What starts meanwhile waits. */
export function runTimers() {
  const due: { timer: Timer; time: number }[] = []
  const now = clock.now + TOLERANCE
  let alive = 0
  for (const timer of pending.list) {
    if (!timer.live) continue
    pending.list[alive++] = timer
    if (timer.inFrames) {
      if (clock.frame >= timer.due) due.push({ timer, time: clock.now })
    } else if (now >= timer.due) {
      due.push({ timer, time: timer.due })
      if (timer.catchUp)
        for (let t = timer.due + timer.period; t <= now; t += timer.period) due.push({ timer, time: t })
    }
  }
  pending.list.length = alive
  if (due.length > 1) due.sort((a, b) => a.time - b.time)
  for (const { timer } of due) {
    if (!timer.live) continue
    if (!timer.period) pending.end(timer)
    else if (timer.catchUp) timer.due += timer.period
    else timer.due += timer.period * (Math.floor(((timer.inFrames ? clock.frame : now) - timer.due) / timer.period) + 1)
    run(timer)
  }
}

/** Also runs what is asked for meanwhile. */
export function runFrameEnd() {
  for (let i = 0; i < frameEnd.list.length; i++) {
    const call = frameEnd.list[i]
    if (!call.live) continue
    frameEnd.end(call)
    run(call)
  }
  frameEnd.list.length = 0
}

export function resetTimers() {
  pending.reset()
  frameEnd.reset()
}
