import { Data } from '../data/Data'
import { currentDeck } from '../data/proxy/decks'
import type { Cell } from '../data/rows'

/** How many heroes of the current lineup are this hero, or of this race or profession. */
export function getFitHeroNumber(id: Cell): number {
  const wanted = Number(id)
  return currentDeck().reduce((count, { id: heroID }) => {
    const hero = Data.heroUtils.heroByID[heroID]
    if (Number(heroID) === wanted) return count + 1
    return count + Number(hero?.kind === wanted) + Number(hero?.profession === wanted)
  }, 0)
}
