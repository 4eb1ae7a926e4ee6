import { Component, type StageEvent } from '../../engine'
import { MiniInterface } from '../../platform/MiniInterface'

/** Rewards the player for a video that a tap on its owner shows. */
export class VideoScript extends Component {
  #reward?: () => void
  #allows?: (event?: StageEvent) => boolean

  /** `limit` says whether there is a video now, and tells the player if not. */
  video(reward: () => void, limit?: (event?: StageEvent) => boolean): this {
    this.#reward = reward
    this.#allows = limit
    return this
  }

  override onClick(event?: StageEvent) {
    if (this.#allows?.(event) !== false) MiniInterface.video(() => this.#reward?.())
  }
}
