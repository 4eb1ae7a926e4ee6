import { Component } from '../../engine'
import { claim } from './claim'
import type { Kind } from './steps'

/** Claims a reward of the glory road with a tap on its owner. */
export class ClickItemGloryRoad extends Component {
  #reward?: { step: number; kind: Kind }

  bind(step: number, kind: Kind) {
    this.#reward = { step, kind }
  }

  override onClick() {
    if (this.#reward) claim(2341, this.#reward.step, this.#reward.kind)
  }
}
