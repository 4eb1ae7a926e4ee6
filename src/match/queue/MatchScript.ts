import { BOUNTY_MODEL } from '../../data/roomModes'
import { umaSendEvent } from '../../platform/MiniInterface'
import { EntryButton } from '../EntryButton'
import { askForMatch } from './askForMatch'

/** Starts a match. */
export class MatchScript extends EntryButton {
  #mode = 0

  model(value: number): this {
    this.#mode = value
    return this
  }

  protected override enter() {
    askForMatch(this.#mode)
    if (this.#mode === BOUNTY_MODEL) umaSendEvent('other1')
  }
}
