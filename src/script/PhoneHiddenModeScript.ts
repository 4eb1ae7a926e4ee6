import { Component, clock, timers } from '../engine'

/** A button that does something else when it is held for some seconds. */
export class PhoneHiddenModeScript extends Component {
  private short?: () => void
  private long?: () => void
  private seconds = 0
  /** When the finger came down; none once the press has been answered. */
  private pressedAt?: number

  do(callback: () => void): this {
    this.short = callback
    return this
  }

  downTimeTrigger(seconds: number): this {
    this.seconds = seconds
    return this
  }

  trigger(callback: () => void): this {
    this.long = callback
    return this
  }

  override onMouseDown() {
    this.pressedAt = clock.now
    timers.once(this.seconds * 1000, this, this.answer)
  }

  override onMouseUp() {
    this.answer()
  }

  private answer() {
    if (this.pressedAt === undefined) return
    const held = clock.now - this.pressedAt >= this.seconds * 1000
    this.pressedAt = undefined
    timers.clear(this, this.answer)
    if (held) this.long?.()
    else this.short?.()
  }
}
