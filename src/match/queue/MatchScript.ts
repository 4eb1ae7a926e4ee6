/*
 * Keeps the mode that model() sets, returning the component so that calls can be chained, and
 * passes it to askForMatch on each click.
 */
import { BOUNTY_MODEL } from '../../data/roomModes'
import { Component } from '../../engine'
import { umaSendEvent } from '../../platform/MiniInterface'
import { askForMatch } from './askForMatch'

/** Starts a match. */
export class MatchScript extends Component {
  #mode = 0

  model(value: number): this {
    this.#mode = value
    return this
  }

  override onClick() {
    askForMatch(this.#mode)
    if (this.#mode === BOUNTY_MODEL) umaSendEvent('other1')
  }
}
