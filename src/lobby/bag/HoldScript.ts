import { Component, clock, type StageEvent, stage, startTime } from '../../engine'

/** A press that is held this long is repeated in every frame. */
const HOLD_MS = 500

/** A button that acts on the press, and goes on acting while it is held. */
export class HoldScript extends Component {
  #act?: () => void
  /** Time at which the press began; undefined while nothing is to be repeated. */
  #since?: number

  do(act: () => void) {
    this.#act = act
  }

  override onMouseDown(event?: StageEvent) {
    event?.stop()
    this.#since = startTime()
    this.#act?.()
  }

  /** Ends the repetition, even if the button is still held. */
  rest() {
    this.#since = undefined
  }

  override onDisable() {
    this.rest()
  }

  override onUpdate() {
    if (!stage.pressed) this.rest()
    if (this.#since !== undefined && clock.now - this.#since >= HOLD_MS) this.#act?.()
  }
}
