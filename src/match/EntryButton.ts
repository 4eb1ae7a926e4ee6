import { Component, type DisplayNode } from '../engine'

/** Makes its owner a button that leads towards a match. */
export abstract class EntryButton extends Component {
  #view?: DisplayNode
  #first?: () => void

  /** Runs `callBack` before the button does its work. */
  doSelf(callBack: () => void): this {
    this.#first = callBack
    return this
  }

  /** Takes `view` off the display at the click. */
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
