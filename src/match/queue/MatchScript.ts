import { BOUNTY_MODEL } from '../../data/roomModes'
import { Component, type DisplayNode } from '../../engine'
import { umaSendEvent } from '../../platform/MiniInterface'
import { askForMatch } from './askForMatch'

/** Makes its owner the button that starts a match. */
export class MatchScript extends Component {
  #mode = 0
  #callBack?: () => void
  #view?: DisplayNode

  model(value: number): this {
    this.#mode = value
    return this
  }

  /** What else a click does, and a view that it takes away. */
  doSelf(callBack: () => void): this {
    this.#callBack = callBack
    return this
  }
  close(view: DisplayNode): this {
    this.#view = view
    return this
  }

  override onClick() {
    this.#callBack?.()
    this.#view?.detach()
    askForMatch(this.#mode)
    if (this.#mode === BOUNTY_MODEL) umaSendEvent('other1')
  }
}
