import { DisplayNode, doubleTap } from '../../engine'

/** Factor of the owner's size that makes the cover larger than any screen. */
const SIZE = 1.5

/** Lies below a popup and over everything else: a tap beside the popup closes it and reaches nothing. */
export class PressCover extends DisplayNode {
  readonly #owner: DisplayNode
  #close?: () => void

  constructor(owner: DisplayNode) {
    super()
    this.#owner = owner
    this.on('click', event => {
      event?.stop()
      const close = this.#close
      if (!close) return
      this.detach()
      doubleTap.changed()
      close()
    })
  }

  /** Without `close` it only takes the taps. */
  lay(close?: () => void) {
    const owner = this.#owner
    this.#close = close
    this.width = owner.width * SIZE
    this.height = owner.height * SIZE
    this.x = (owner.width - this.width) / 2
    this.y = (owner.height - this.height) / 2
    owner.add(this)
    doubleTap.changed()
  }
}
