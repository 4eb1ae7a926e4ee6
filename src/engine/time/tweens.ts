import { report } from '../errors'
import { Roster } from '../roster'
import { clock, startTime, TOLERANCE } from './clock'
import { type Ease, eased } from './ease'
import { timers } from './timers'

type Values<T> = { [K in keyof T]?: number }

interface TweenOptions {
  ease?: Ease
  delay?: number
  /** Runs after every change, the last included. */
  step?: () => void
  done?: () => void
}

/** Moves properties of one target, from the values that they have when it begins. */
class Glide {
  #names: string[]
  #from: number[] | undefined
  readonly #target: Record<string, number>
  readonly #values: Record<string, number>
  readonly #ms: number
  readonly #ease: Ease | undefined

  constructor(target: Record<string, number>, values: Record<string, number>, ms: number, ease?: Ease) {
    this.#target = target
    this.#values = values
    this.#ms = ms
    this.#ease = ease
    this.#names = Object.keys(values)
  }

  get begun() {
    return !!this.#from
  }

  begin() {
    this.#from = this.#names.map(name => this.#target[name])
  }

  moves(name: string) {
    return this.#names.includes(name)
  }

  /** Gives up the properties that a later glide moves, too. */
  yield(winner: Glide) {
    if (this.#from && this.#names.some(name => name in winner.#values)) {
      this.#from = this.#from.filter((_, i) => !(this.#names[i] in winner.#values))
      this.#names = this.#names.filter(name => !(name in winner.#values))
    }
  }

  /** Gives true at the end. */
  move(passed: number): boolean {
    const over = passed >= this.#ms - TOLERANCE
    const share = over ? 1 : eased(passed / this.#ms, this.#ease)
    for (let i = 0; i < this.#names.length; i++) {
      const name = this.#names[i]
      const from = (this.#from as number[])[i]
      const to = this.#values[name]
      this.#target[name] = over ? to : from + (to - from) * share
    }
    return over
  }
}

interface Runner {
  glide?: Glide
  advance(now: number): void
  stop(): void
}

const running = new Roster<Runner>()
const byTarget = new Map<object, Runner[]>()

function enlist(target: object, runner: Runner) {
  running.add(runner)
  const own = byTarget.get(target)
  if (own) own.push(runner)
  else byTarget.set(target, [runner])
}

function dismiss(target: object, runner: Runner) {
  running.remove(runner)
  const own = byTarget.get(target)
  const index = own ? own.indexOf(runner) : -1
  if (!own || index < 0) return
  own.splice(index, 1)
  if (!own.length) byTarget.delete(target)
}

/** Begins the glide of a runner and settles which of the target's glides moves what. */
function begin(target: object, runner: Runner, glide: Glide) {
  glide.begin()
  const own = byTarget.get(target) as Runner[]
  const place = own.indexOf(runner)
  own.forEach((other, i) => {
    if (i < place) other.glide?.yield(glide)
    else if (i > place && other.glide?.begun) glide.yield(other.glide)
  })
}

export class Tween implements Runner {
  readonly glide: Glide
  readonly #start: number
  #over = false
  readonly #target: object
  readonly #ms: number
  readonly #options: TweenOptions

  constructor(target: object, values: Record<string, number>, ms: number, options: TweenOptions) {
    this.#target = target
    this.#ms = ms
    this.#options = options
    this.glide = new Glide(target as Record<string, number>, values, ms, options.ease)
    this.#start = startTime() + (options.delay ?? 0)
    enlist(target, this)
    if (ms <= 0 && !((options.delay ?? 0) > 0)) this.advance(this.#start)
  }

  stop() {
    dismiss(this.#target, this)
    timers.clearAll(this)
  }

  advance(now: number) {
    const passed = now - this.#start
    if (this.#over || passed < -TOLERANCE) return
    if (!this.glide.begun) begin(this.#target, this, this.glide)
    this.#over = this.glide.move(passed)
    this.#step()
    if (!this.#over) return
    if (this.#ms > 0) this.#finish()
    else timers.atFrameEnd(this, this.#finish)
  }

  /** A failing step is not called again; the tween itself goes on to its end. */
  #step() {
    try {
      this.#options.step?.()
    } catch (error) {
      this.#options.step = undefined
      report(error)
    }
  }

  #finish() {
    this.stop()
    this.#options.done?.()
  }
}

type Step = { values: Record<string, number>; ms: number; ease?: Ease }

/** Steps one after the other. Time left over from one counts for the next, so loops do not drift. */
export class Sequence<T extends object> implements Runner {
  glide?: Glide
  #steps: Step[] = []
  #index = 0
  #start = 0
  #loop = false
  #done?: () => void
  readonly #target: T

  constructor(target: T) {
    this.#target = target
  }

  to(values: Values<T>, ms: number, ease?: Ease): this {
    this.#steps.push({ values: values as Record<string, number>, ms, ease })
    return this
  }

  set(values: Values<T>): this {
    return this.to(values, 0)
  }

  wait(ms: number): this {
    return this.to({}, ms)
  }

  play({ loop = false, done }: { loop?: boolean; done?: () => void } = {}): this {
    this.stop()
    this.#loop = loop
    this.#done = done
    this.#index = 0
    this.#start = startTime()
    enlist(this.#target, this)
    this.advance(this.#start)
    return this
  }

  /** Stops and forgets the steps. */
  reset(): this {
    this.stop()
    this.#steps = []
    return this
  }

  stop() {
    dismiss(this.#target, this)
    timers.clearAll(this)
    this.glide = undefined
  }

  advance(now: number) {
    for (let rests = 0; this.#index < this.#steps.length; ) {
      const { values, ms, ease } = this.#steps[this.#index]
      if (!this.glide) {
        this.glide = new Glide(this.#target as Record<string, number>, values, ms, ease)
        begin(this.#target, this, this.glide)
      }
      if (!this.glide.move(now - this.#start)) return
      this.glide = undefined
      this.#start += Math.max(ms, 0)
      rests = ms > 0 ? 0 : rests + 1
      this.#index++
      // a loop without any length makes one round a frame
      if (this.#loop && this.#index === this.#steps.length && rests < this.#steps.length) this.#index = 0
    }
    if (this.#loop) this.#index = 0
    else timers.atFrameEnd(this, this.#finish)
  }

  #finish() {
    this.stop()
    this.#done?.()
  }
}

export const tweens = {
  /** Moves numeric properties of any object. A length of 0 sets them in the call; `done` is never called inside it. */
  to<T extends object>(target: T, values: Values<T>, ms: number, options: TweenOptions = {}): Tween {
    return new Tween(target, values as Record<string, number>, ms, { ...options })
  },

  sequence<T extends object>(target: T): Sequence<T> {
    return new Sequence(target)
  },

  /** Stops all tweens and sequences of a target, and leaves the values where they are. */
  clear(target: object) {
    for (const runner of byTarget.get(target)?.slice() ?? []) runner.stop()
  },

  /** Whether something moves this property of a target. */
  isMoving: <T extends object>(target: T, name: keyof T & string) =>
    byTarget.get(target)?.some(({ glide }) => glide?.moves(name)) === true,
}

export const runTweens = () => running.each(advance)

const advance = (runner: Runner) => runner.advance(clock.now)

export function resetTweens() {
  running.clear()
  byTarget.clear()
}
