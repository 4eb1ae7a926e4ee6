import { stage } from '../../engine'
import type { DragonBase } from '../../framework/DragonBase'

const OUTSIDE = { x: -9999, y: -9999 }

/** Plays all animations of figures where nobody sees them, so that their first use in the fight costs no time. */
export function warmUp(figures: readonly DragonBase[], done: () => void) {
  let left = figures.length
  if (!left) done()
  for (const figure of figures) {
    stage.add(Object.assign(figure, OUTSIDE))
    figure.cache(() => {
      if (!--left) done()
    })
  }
}
