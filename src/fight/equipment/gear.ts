import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { Keyed } from '../../data/keyed'
import type { FieldedHero } from '../../data/player'
import { currentDeck, isHero } from '../../data/proxy/decks'
import { ADVENTURE_MODEL } from '../../data/roomModes'

/** A bag, and the heroes that can wear its items. */
interface Gear {
  equipArr: Keyed<Id>
  heroes: FieldedHero[]
}

/** The adventure has a bag and a lineup of its own. */
const recordOf = (model: number) => (model === ADVENTURE_MODEL ? Data.adventureUtils : Data.room)

export const gearOf = (model: number): Gear => ({
  equipArr: recordOf(model).equipArr,
  heroes: model === ADVENTURE_MODEL ? Data.adventureUtils.adventureFightHero : currentDeck(),
})

export function replaceBag(model: number, bag: Keyed<Id>) {
  recordOf(model).equipArr = bag
}

/** Changes what a hero wears, if the hero is in the lineup. */
export function dress({ heroes }: Gear, heroId: Id, change: (worn: number[]) => number[]) {
  const hero = heroes.find(isHero(heroId))
  if (hero) hero.equipArr = change(hero.equipArr ?? [])
}

/** Replaces one of the worn items. */
export function exchange(worn: number[], old: number, item: number): number[] {
  const place = worn.indexOf(old)
  return place < 0 ? worn : worn.with(place, item)
}
