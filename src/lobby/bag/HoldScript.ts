import { Component, clock, type StageEvent, stage } from '../../engine'

/** Held this long, a press is repeated in every frame. */
const HOLD_MS = 500

/** A button that acts on the press, and goes on acting while it is held. */
export class HoldScript extends Component {
  #act?: () => void
  /** When the press began; none while the button rests. */
  #since?: number

  do(act: () => void) {
    this.#act = act
  }

  override onMouseDown(event?: StageEvent) {
    event?.stop()
    this.#since = clock.now
    this.#act?.()
  }

  /** The press that is still held acts no longer. */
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
