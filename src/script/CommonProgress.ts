import { Component, type DisplayNode, Label, timers, tweens } from '../engine'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'

const MOVE_MS = 150
/** Delay before a bar fills up for a new level. */
const RISE_DELAY = 100

const toCents = (value: number) => Math.round(value * 100) / 100

/**
 * Shows its owner, a picture, up to a part of its width. A bar with a time runs by itself, from empty to full or from
 * full to empty; one without a time is moved by its screen.
 */
export class CommonProgress extends Component {
  /** Where a run begins: 0 for a bar that fills, 1 for one that drains. */
  progress = 1
  /** Seconds of a run; 0 if the screen moves the bar. */
  time = 0
  /** Event that is raised at the end of a run. */
  eventName: string = EventName.COMMON_PROGRESS_SUCCESS
  /** Whether a run waits for `start`. */
  manual = false
  /** Node that moves with the end of the fill, and is hidden when the bar is full. */
  tail?: DisplayNode
  /** Shows the fill in percent. */
  progressText?: Label
  /** Whether a run begins anew at its end, without raising the event. */
  loop = false
  /** Milliseconds that a move by the screen takes. */
  tweenTime = MOVE_MS

  /** The visible part of the owner. */
  readonly #shown = { x: 0, y: 0, width: 0, height: 0 }
  readonly #countdown = Object.assign(new Label(), {
    color: '#ffffff',
    bold: true,
    align: 'center',
    valign: 'middle',
  })
  #secondsLeft = 0
  #showsTime = false
  /** Number of the latest move; a rise in level stops when a later move has begun. */
  #moves = 0

  set dynamicTime(seconds: number) {
    this.time = seconds
  }

  override onEnable() {
    if (!this.manual) this.start()
    const { x, y, width, height } = this.owner
    const size = { x, y: y + height / 2, width, height: height * 4, fontSize: Math.floor(height * 4) }
    Object.assign(this.#countdown, size)
  }

  /** The run goes on while the bar is hidden, and still raises its event. */
  override onDisable() {
    this.owner.clip = undefined
    this.#shown.width = 0
    this.#endCountdown()
  }

  override onDestroy() {
    tweens.clear(this.#shown)
    this.#countdown.destroy()
  }

  override onUpdate() {
    const { owner, progressText, tail } = this
    if (tail) {
      tail.x = (tail.parent === owner ? 0 : owner.x) + Math.min(this.#shown.width, owner.width)
      tail.visible = this.#shown.width !== owner.width
    }
    if (progressText) progressText.text = `${Math.round(toCents(this.#shown.width / owner.width) * 100)}%`
  }

  /** Starts a run from its beginning. `showTime` shows the seconds left below the bar. */
  start(showTime = false) {
    tweens.clear(this.#shown)
    this.#fit()
    this.#shown.width = this.progress * this.owner.width
    this.#run(this.time)
    if (!showTime) return
    this.#showsTime = true
    this.#secondsLeft = this.time
    this.owner.parent?.add(this.#countdown)
    this.#count()
    timers.every(1000, this, this.#count, { catchUp: true })
  }

  /** Lets the run end in the given number of seconds. */
  recount(seconds: number) {
    tweens.clear(this.#shown)
    this.#run(seconds)
  }

  stop() {
    tweens.clear(this.#shown)
    timers.clear(this, this.#count)
  }

  /**
   * Moves a bar without a time to a fill of 0 to 1. With `rise`, it first fills up for the old level, calls `done`, and
   * begins again from empty.
   */
  setProgress(value: number, animated = false, rise = false, done?: () => void) {
    this.#fit()
    if (this.time) return
    const { owner, tweenTime } = this
    const shown = this.#shown
    const move = ++this.#moves
    const width = toCents(value * owner.width)
    if (!animated) tweens.to(shown, { width }, 0)
    else if (!rise) tweens.to(shown, { width }, tweenTime, { done })
    else {
      const full = () => {
        done?.()
        if (move !== this.#moves) return
        shown.width = 0
        tweens.to(shown, { width }, tweenTime, { done: () => this.#complete() })
      }
      tweens.to(shown, { width: owner.width }, tweenTime, { delay: RISE_DELAY, done: full })
    }
  }

  resetZero() {
    this.#shown.width = 0
  }

  #fit() {
    this.#shown.height = this.owner.height
    this.owner.clip = this.#shown
  }

  #run(seconds: number) {
    if (!this.time || (this.progress !== 0 && this.progress !== 1)) return
    const width = this.progress ? 0 : this.owner.width
    tweens.to(this.#shown, { width }, seconds * 1000, { done: () => this.#complete() })
  }

  #complete() {
    if (this.loop) this.start(this.#showsTime)
    else eventUtils.event(this.eventName)
  }

  #count() {
    if (this.#secondsLeft > 0) this.#countdown.text = `${this.#secondsLeft--}s`
    else this.#endCountdown()
  }

  #endCountdown() {
    timers.clear(this, this.#count)
    this.#countdown.detach()
  }
}
