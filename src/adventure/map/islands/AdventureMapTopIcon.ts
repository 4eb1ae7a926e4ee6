import { scene } from '../../../framework/BaseScene'
import { ResCounters } from '../../../script/bars/ResCounters'

/** Gold and universal tickets. */
export class AdventureMapTopIcon extends scene('map/AdventureMapTopIcon', {
  layer: 'icon',
  ani: 'top',
  top: true,
  offy: 35,
  safeArea: true,
}) {
  readonly #counters = this.attach(ResCounters, { currencies: ['gold', 'us'] })

  /** The icon of a counter, for rewards that fly into it. */
  getRes(type: string) {
    return this.#counters.getRes(type)
  }
}
