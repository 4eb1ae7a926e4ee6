import type { Target } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { board, unitOf } from '../onBoard'
import { type ChainKind, drawChain } from './ElectricChain'

/** Lightning from a unit to its first target, from there to the second and so on. All targets are hit at once. */
export function useElectricChain(unit: DragonHero, kind: ChainKind, targets: readonly Target[]) {
  const layer = board()
  const links = [unit, ...targets.map(({ target }) => unitOf(target))]
  links.forEach((to, i) => {
    const from = links[i - 1]
    if (layer && from && to) drawChain(layer, kind, from, to)
  })
  for (const target of targets) unitOf(target.target)?.life.hitEffect(target)
}
