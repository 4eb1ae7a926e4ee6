import { Component, timers } from '../../engine'
import { eventUtils } from '../../framework/events'

const THINKING_MS = 2000
const TIPS = 'rookie_fight_tips'

/** Raises an event when a new player has not touched the fight for a while, and again with `true` at a touch. */
export class RookieUtilsScript extends Component {
  #isRunning = false

  run() {
    this.#isRunning = true
    this.#wait()
  }

  stop() {
    this.#isRunning = false
    this.onMouseDown()
  }

  override onMouseDown() {
    timers.clear(this, this.#remind)
    eventUtils.event(TIPS, [true])
  }

  /** The finger may be lifted anywhere. */
  override onStageMouseUp() {
    if (this.#isRunning) this.#wait()
  }

  #wait() {
    timers.once(THINKING_MS, this, this.#remind)
  }

  #remind() {
    eventUtils.event(TIPS)
  }
}
