import { FORM } from '../look'
import { DisplayNode } from '../node'
import { type Follower, followPress, START, type StageEvent } from '../pointer'
import { players, Roster } from '../roster'
import { clock, TOLERANCE } from '../time/clock'
import { eased } from '../time/ease'

/** So much of the way to the start does not move the content, which would jump otherwise. */
const SLACK = 30
/** A release asks for more content if the content was pulled further than this past its end. */
const PULL = 80
const SPRING_MS = 300
/** Share of a glide's speed that is left after a millisecond. */
const FRICTION = 0.9965
/** Units per ms at which a glide ends. */
const SLOWEST = 0.03
/** Units per ms from which on a press stops the content and is no tap on what has come to lie there. */
const FAST = 0.2
/** Weight of the latest frame in the speed of a drag. Single moves of a finger are uneven, so frames are mixed. */
const INERTIA = 0.6

/** Scrollers on display, which are brought back into their range before a frame is drawn. */
const settling = new Roster<Scroll>()

export const settleScrolls = () => settling.each(scroll => scroll.settle())

/** How far the content of a node is scrolled along one axis, and how a press moves it. */
export class Scroll implements Follower {
  /** Whether a finger can pull the content past its ends, from where it springs back. */
  elastic = false
  /** Room after the end of the content. */
  margin = 0
  #value = 0
  #end: number | undefined
  /** Pointer and value when the running press began. */
  #grip: { pointer: number; value: number } | undefined
  #dragging = false
  /** Units per ms. */
  #speed = 0
  #last = { value: 0, time: 0 }
  /** The way back from beyond an end. */
  #spring: { from: number; to: number; start: number } | undefined
  readonly #owner: DisplayNode
  readonly #axis: 'x' | 'y'
  /** Where the content ends, unless `end` is set. */
  readonly #contentEnd: () => number
  readonly #moved: () => void

  constructor(owner: DisplayNode, axis: 'x' | 'y', contentEnd: () => number, moved: () => void) {
    this.#owner = owner
    this.#axis = axis
    this.#contentEnd = contentEnd
    this.#moved = moved
  }

  /** How far the content is scrolled. A set value is clamped to the range. */
  get value() {
    return this.#value
  }
  set value(value: number) {
    this.#set(Math.min(Math.max(value, 0), this.max))
  }

  get max() {
    const size = this.#axis === 'x' ? this.#owner.width : this.#owner.height
    return Math.max(0, this.end - size)
  }

  /** Where the content ends; `undefined` leaves that to the content. */
  get end(): number {
    return this.#end ?? this.#contentEnd() + this.margin
  }
  set end(value: number | undefined) {
    this.#end = value
  }

  get #canMove() {
    return this.elastic || this.max > 0
  }

  /** Ends a running glide at once. */
  stop() {
    this.#speed = 0
    this.#spring = undefined
    players.remove(this)
  }

  #set(value: number) {
    if (value === this.#value) return
    this.#value = value
    // past an end, the content follows the finger at half the pace
    const inside = Math.min(Math.max(value, 0), this.max)
    this.#owner[this.#axis === 'x' ? '_scrollX' : '_scrollY'] = inside + (value - inside) / 2
    this.#owner._touch(FORM)
    this.#moved()
  }

  /** The owner has come on display or left it. */
  show(on: boolean) {
    if (on) settling.add(this)
    else {
      settling.remove(this)
      this.#grip = undefined
      this.#dragging = false
      this.stop()
    }
  }

  /** Brings the value back into its range, since the content may have shrunk. */
  settle() {
    if (this.#value && !this.#dragging && !this.#spring) this.value = this.#value
  }

  onPointer(event: StageEvent) {
    // a button on content that fits is like any other
    if (event.type !== 'mousedown' || (event.kept && !this.#canMove)) return
    const isCaught = !!this.#spring || Math.abs(this.#speed) > FAST
    this.stop()
    this.#grip = { pointer: this.#pointer(), value: this.#value }
    if (isCaught) this.#drag()
    followPress(this)
  }

  get way() {
    return this.#grip ? Math.abs(this.#grip.pointer - this.#pointer()) : 0
  }

  follow() {
    if (!this.#grip) return false
    if (!this.#dragging) {
      if (this.way < START || !this.#canMove) return false
      const way = this.#pointer() - this.#grip.pointer
      this.#grip.pointer += Math.min(Math.max(way, -SLACK), SLACK)
      this.#drag()
    }
    const value = this.#grip.value + this.#grip.pointer - this.#pointer()
    if (this.elastic) this.#set(value)
    else this.value = value
    return true
  }

  #drag() {
    this.#dragging = true
    this.#last = { value: this.#value, time: clock.now }
    players.add(this)
  }

  leave() {
    const dragged = this.#dragging
    this.#grip = undefined
    this.#dragging = false
    if (!dragged) return
    const { max } = this
    if (this.#value > max + PULL) this.#owner.emit('pullend')
    if (this.#value < 0 || this.#value > max) this.#springBack()
  }

  advance(now: number) {
    if (this.#dragging) {
      if (now <= this.#last.time) return
      const speed = (this.#value - this.#last.value) / (now - this.#last.time)
      this.#speed = this.#speed * (1 - INERTIA) + speed * INERTIA
      this.#last = { value: this.#value, time: now }
    } else if (this.#spring) {
      const { from, to, start } = this.#spring
      const share = (now - start) / SPRING_MS
      this.#set(from + (to - from) * eased(share, 'cubicOut'))
      if (share >= 1 - TOLERANCE) this.stop()
    } else this.#glide(clock.frameMs)
  }

  #glide(ms: number) {
    const slowed = this.#speed * FRICTION ** ms
    // the distance covered while the speed falls
    const value = this.#value + (slowed - this.#speed) / Math.log(FRICTION)
    this.#speed = slowed
    const { max } = this
    if (this.elastic && (value < 0 || value > max)) {
      this.#set(value)
      this.#springBack()
    } else {
      this.value = value
      if (Math.abs(slowed) < SLOWEST || value < 0 || value > max) this.stop()
    }
  }

  #springBack() {
    this.stop()
    this.#spring = { from: this.#value, to: Math.min(Math.max(this.#value, 0), this.max), start: clock.now }
    players.add(this)
  }

  #pointer() {
    return this.#owner.pointer()[this.#axis]
  }
}

/** Clips its children to its size and scrolls them vertically; their `x` and `y` never change. */
export class Panel extends DisplayNode {
  readonly scroll = new Scroll(
    this,
    'y',
    () => this.children.reduce((end, child) => Math.max(end, child.visible ? bottom(child) : 0), 0),
    () => {},
  )

  override get _window() {
    return { x: 0, y: 0, width: this.width, height: this.height }
  }
  override get _solid() {
    return true
  }
  override get _listens() {
    return true
  }
  override _onPointer(event: StageEvent) {
    this.scroll.onPointer(event)
  }
  override _shown(on: boolean) {
    this.scroll.show(on)
  }
}

const bottom = (node: DisplayNode) => {
  const { y, height } = node.bounds()
  return y + height
}
