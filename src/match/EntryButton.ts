import { Component, type DisplayNode } from '../engine'

/** Makes its owner a button that leads towards a match. */
export abstract class EntryButton extends Component {
  #view?: DisplayNode
  #first?: () => void

  /** Runs before the button does its work. */
  doSelf(callBack: () => void): this {
    this.#first = callBack
    return this
  }

  /** Leaves the display with the click. */
  close(view: DisplayNode): this {
    this.#view = view
    return this
  }

  override onClick() {
    this.#view?.detach()
    this.#first?.()
    this.enter()
  }

  protected abstract enter(): void
}
