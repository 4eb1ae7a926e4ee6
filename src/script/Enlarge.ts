import { Component, type DisplayNode, type Sequence, tweens } from '../engine'

const HALF_MS = 100

/** Lets its owner swell once, then removes itself. Removed earlier, it restores the scale without calling `done`. */
export class Enlarge extends Component {
  #pulse?: Sequence<DisplayNode>

  singleEnlargeTween(scale = 1.2, done?: () => void) {
    const end = () => {
      this.destroy()
      done?.()
    }
    this.#pulse = tweens
      .sequence(this.owner)
      .to({ scaleX: scale, scaleY: scale }, HALF_MS)
      .to({ scaleX: 1, scaleY: 1 }, HALF_MS)
      .play({ done: end })
  }

  override onDestroy() {
    this.#pulse?.stop()
    this.owner.scaleX = this.owner.scaleY = 1
  }
}
