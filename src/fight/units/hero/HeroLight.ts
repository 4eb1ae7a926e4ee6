import { setRes } from '../../../data/utils/pictures'
import { Component, Picture } from '../../../engine'

/** Distance of the light's lower end below the feet, so that the hero stands in the light. */
const BELOW = 25

const half = (path: string) => {
  const image = Object.assign(new Picture(), { anchorX: 0.5, anchorY: 1, y: BELOW, mouseEnabled: false })
  setRes(image, path)
  return image
}

/** A beam of light around a figure. */
export class HeroLight extends Component {
  readonly #back = half('fight/tx_la1.png')
  readonly #front = half('fight/tx_la2.png')

  override onEnable() {
    this.owner.addAt(this.#back, 0)
    this.owner.add(this.#front)
  }

  override onDisable() {
    this.#back.detach()
    this.#front.detach()
  }

  override onDestroy() {
    this.#back.destroy()
    this.#front.destroy()
  }
}
