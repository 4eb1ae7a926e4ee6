import { Component, timers } from '../../engine'

/** A button that does something else when it is held for some seconds. */
export class PhoneHiddenModeScript extends Component {
  #short?: () => void
  #long?: () => void
  #seconds = 0
  /** Whether the button is pressed and has not acted yet. */
  #pressed = false

  do(callback: () => void): this {
    this.#short = callback
    return this
  }

  downTimeTrigger(seconds: number): this {
    this.#seconds = seconds
    return this
  }

  trigger(callback: () => void): this {
    this.#long = callback
    return this
  }

  override onMouseDown() {
    this.#pressed = true
    timers.once(this.#seconds * 1000, this, this.#answer, { args: [this.#long] })
  }

  override onMouseUp() {
    this.#answer(this.#short)
  }

  #answer(action?: () => void) {
    if (!this.#pressed) return
    this.#pressed = false
    timers.clear(this, this.#answer)
    action?.()
  }
}
