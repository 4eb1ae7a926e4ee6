import { Component, type Sequence, tweens } from '../engine'

const HALF_MS = 1000

/** Makes its owner blink while the client waits for the server's answer. */
export class HighDelayTwinkle extends Component {
  #blinking?: Sequence<{ alpha: number }>

  override onEnable() {
    this.#blinking = tweens
      .sequence<{ alpha: number }>(this.owner)
      .to({ alpha: 0 }, HALF_MS)
      .to({ alpha: 1 }, HALF_MS)
      .play({ loop: true })
  }

  override onDisable() {
    this.#blinking?.stop()
    this.destroy()
  }
}
