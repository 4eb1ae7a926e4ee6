import { Component, clock, stage, startTime } from '../../engine'

/** A button that does something else when it is held for some seconds. */
export class PhoneHiddenModeScript extends Component {
  #short?: () => void
  #long?: () => void
  #seconds = 0
  /** Time at which the press began; undefined once the button has acted, or when nobody holds it. */
  #since?: number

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
    this.#since = startTime()
  }

  override onMouseUp() {
    if (this.#since !== undefined) this.#act(this.#short)
  }

  override onDisable() {
    this.#since = undefined
  }

  override onUpdate() {
    // the finger may have slid off before it was lifted
    if (!stage.pressed) this.#since = undefined
    if (this.#since !== undefined && clock.now - this.#since >= this.#seconds * 1000) this.#act(this.#long)
  }

  #act(action?: () => void) {
    this.#since = undefined
    action?.()
  }
}
