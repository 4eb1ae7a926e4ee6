import { DisplayNode, doubleTap } from '../../engine'

/** Factor of the owner's size that makes the cover larger than any screen. */
const SIZE = 1.5

/** Lies below a popup and over everything else: a tap beside the popup closes it and reaches nothing. */
export class PressCover extends DisplayNode {
  readonly #owner: DisplayNode
  #popup?: DisplayNode

  constructor(owner: DisplayNode) {
    super()
    this.#owner = owner
    this.on('click', event => {
      event?.stop()
      if (!this.#popup) return
      this.detach()
      doubleTap.changed()
      this.#popup.detach()
    })
  }

  /** The cover goes with its popup, however that is closed. */
  override onUpdate() {
    if (this.#popup && !this.#popup.onDisplay) this.detach()
  }

  /** Without a popup it only takes the taps. */
  lay(popup?: DisplayNode) {
    const owner = this.#owner
    this.#popup = popup
    this.width = owner.width * SIZE
    this.height = owner.height * SIZE
    this.x = (owner.width - this.width) / 2
    this.y = (owner.height - this.height) / 2
    owner.add(this)
    doubleTap.changed()
  }
}
