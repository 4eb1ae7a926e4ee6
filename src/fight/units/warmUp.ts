import { stage } from '../../engine'
import type { DragonBase } from '../../framework/DragonBase'

const OUTSIDE = { x: -9999, y: -9999 }

/** Plays all animations of a figure where nobody sees it, so that its first use in the fight costs no time. */
export function warmUp(figure: DragonBase, done: () => void) {
  stage.add(Object.assign(figure, OUTSIDE))
  figure.cache(done)
}
