import { Emitter } from '../emitter'
import { players } from '../roster'
import { clock, startTime } from './clock'
import { type Ease, eased } from './ease'

type Key = readonly [frame: number, value: unknown, ease?: Ease]

export interface TimelineSpec {
  /** Number of the last frame. */
  frames: number
  fps?: number
  tracks: readonly { node: string; set: string; keys: readonly Key[] }[]
  /** Frame → names. */
  marks?: Readonly<Record<string, readonly string[]>>
}

interface Track {
  target: Record<string, unknown>
  set: string
  keys: readonly Key[]
}

/** An animation of a view: properties of its nodes over time. Events `mark` (name) and `complete`. */
export class Timeline extends Emitter {
  readonly frames: number
  readonly #fps: number
  readonly #tracks: Track[]
  readonly #marks = new Map<number, string[]>()
  #frame = 0
  #loop = false
  /** Where and when the current run, or round of a loop, began. */
  #from = 0
  #start = 0
  /** The last frame whose marks were raised. */
  #marked = -1
  /** Number of the current run, which tells it from those that replaced it. */
  #run = 0

  constructor(spec: TimelineSpec, find: (name: string) => object) {
    super()
    this.frames = spec.frames
    this.#fps = spec.fps ?? 60
    this.#tracks = spec.tracks.map(({ node, set, keys }) => ({ target: find(node) as Track['target'], set, keys }))
    for (const [frame, names] of Object.entries(spec.marks ?? {})) this.#marks.set(Number(frame), [...names])
  }

  /** Where it stands. A played-out timeline holds its last frame. */
  get frame() {
    return this.#frame
  }

  /** Shows that frame at once and runs on. */
  play(from = 0, loop = false) {
    this.stop(from)
    this.#from = from
    this.#loop = loop
    this.#start = startTime()
    this.#marked = from - 1
    players.add(this)
  }

  /** Stands still, there or at the given frame. */
  stop(frame?: number) {
    this.#run++
    players.remove(this)
    if (frame !== undefined) this.#show(frame)
  }

  /** Adds a mark by code; several may share a frame. */
  mark(frame: number, name: string) {
    this.#marks.set(frame, [...(this.#marks.get(frame) ?? []), name])
  }

  destroy() {
    this.stop()
    this.offAll()
  }

  /** @internal */
  advance(now = clock.now) {
    const run = this.#run
    let at = this.#from + ((now - this.#start) * this.#fps) / 1000
    while (this.#loop && reached(at) >= this.frames && this.frames > 0) {
      if (!this.#raise(this.frames, run)) return
      at -= this.frames
      this.#start += ((this.frames - this.#from) * 1000) / this.#fps
      this.#from = 0
      this.#marked = -1
    }
    const frame = Math.min(reached(at), this.frames)
    this.#show(frame === this.frames ? frame : at)
    if (!this.#raise(frame, run) || frame < this.frames) return
    this.stop()
    this.emit('complete')
  }

  /** Raises the marks up to a frame; false when a handler has stopped or replaced the run. */
  #raise(frame: number, run: number) {
    while (this.#marked < frame) {
      for (const name of this.#marks.get(++this.#marked) ?? []) {
        this.emit('mark', name)
        if (run !== this.#run) return false
      }
    }
    return true
  }

  #show(frame: number) {
    this.#frame = reached(frame)
    for (const { target, set, keys } of this.#tracks) target[set] = valueAt(keys, frame)
  }
}

/** The last whole frame that is reached; sums of frame lengths are not exact. */
const reached = (frame: number) => Math.floor(frame + 0.001)

/** Numbers glide to the next key, other values switch. */
function valueAt(keys: readonly Key[], frame: number): unknown {
  const next = keys.findIndex(([at]) => at > frame)
  if (next <= 0) return keys[next === 0 ? 0 : keys.length - 1][1]
  const [start, from] = keys[next - 1]
  const [end, to, ease] = keys[next]
  if (typeof from !== 'number' || typeof to !== 'number') return from
  return from + (to - from) * eased((frame - start) / (end - start), ease)
}
