import { Component, Sprite, tweens } from '../../engine'
import { config } from '../../framework/config'

const DIM_MS = 50

/** Settings that hide the rest of the screen in a dark blue. */
export const NIGHT = { dim: 1, color: '#0B1036' }

/**
 * Darkens the screen behind a centred panel whose layer does not do it. Presses still reach what lies below.
 */
export class Backdrop extends Component {
  /** Runs when the screen is dark. */
  done?: () => void
  dim = 0.7
  color = '#000000'
  readonly #cover = Object.assign(new Sprite(), { mouseEnabled: false })

  override onAwake() {
    const [width, height] = [config.gameW * 2, config.gameH * 2]
    Object.assign(this.#cover, { width, height }).draw.rect(0, 0, width, height, { color: this.color })
  }

  override onEnable() {
    const { owner } = this
    const cover = this.#cover
    cover.x = (owner.width - cover.width) / 2
    cover.y = (owner.height - cover.height) / 2
    cover.alpha = 0
    owner.addAt(cover, 0)
    tweens.to(cover, { alpha: this.dim }, DIM_MS, { done: this.done })
  }

  override onDisable() {
    tweens.clear(this.#cover)
  }

  override onDestroy() {
    this.#cover.destroy()
  }
}
