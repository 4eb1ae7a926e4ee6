import { scene } from '../../framework/BaseScene'
import { ResCounters } from './ResCounters'

/** The player's gold, dust and medals at the top of the full-screen scenes. */
export class ResIcon extends scene('script/ResIcon', { layer: 'icon', ani: 'top', top: true, safeArea: true }) {
  readonly #counters = this.attach(ResCounters)

  getRes(type: string) {
    return this.#counters.getRes(type)
  }

  requestRes() {
    this.#counters.requestRes()
  }
}
