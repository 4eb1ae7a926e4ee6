import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { JsonUtils } from '../../data/JsonUtils'
import { valuesOf } from '../../data/keyed'
import type { WordKey } from '../../data/LanguageUtils'

/**
 * The temple's blessings lie on a path that climbs its wall. Each layer has one of each kind, and the path turns from
 * layer to layer: it runs to the right in odd ones, and back in even ones.
 */

const IN_LAYER = 3
/** Places side by side: three for the blessings, one for the layer's number. */
const PLACES = 4

/** Numbers of runes and cards that each hero has from the start, and that earn no crystals. */
const OWN_RUNES = 2
const OWN_CARDS = 12

const BLESSINGS: [name: WordKey, gain: WordKey, amount: string][] = [
  ['LIFEBLESS', 'LIFEBLESSEXPLAIN', 'a1'],
  ['STORMBLESS', 'STORMBLESSEXPLAIN', 'a2'],
  ['WISDOMBLESS', 'WISDOMBLESSEXPLAIN', 'a3'],
]

const constant = (name: string) => Number(JsonUtils.getValue(name)) || 0
const entry = (name: string, key: string) => Number(JsonUtils.getValue<Record<string, number>>(name)?.[key]) || 0

/** Crystals for one blessing; all cost the same. */
export const blessingPrice = () => entry('adv_temple_buffScCost', 'a1')

export const crystalsLeft = () => Number(Data.user.crystal) - blessingPrice() * Data.adventureUtils.templeUnlockNumber

/** Number of blessings that all crystals of the game can unlock. */
export function countBlessings(): number {
  const { cardlist, heroUtils, runeData } = Data
  const heroes = heroUtils.heroActual.length
  const firstHeroes = JsonUtils.getValue<number[]>('cardGroup_defaultInitHero')?.length ?? 0
  const runes = valuesOf(runeData.excal_belong_data).reduce((sum, owner) => sum + ints(owner.heroRuneID).length, 0)
  const crystals =
    (heroes - firstHeroes) * constant('adv_temple_heroNumberToSourceCrystal_coe') +
    (runes - OWN_RUNES * heroes) * constant('adv_temple_runeNumberToSourceCrystal_coe') +
    (cardlist.length - OWN_CARDS * heroes) * constant('adv_temple_cardNumberToSourceCrystal_coe')
  const price = blessingPrice()
  return price > 0 ? Math.max(0, Math.ceil(crystals / price)) : 0
}

/** 1 life, 2 storm, 3 wisdom. */
export const kindOf = (index: number) => (index % IN_LAYER) + 1

export function describe(index: number) {
  const [name, gain, amount] = BLESSINGS[index % IN_LAYER]
  return { name, gain, amount: entry('adv_temple_buffAttriAdd', amount) }
}

/** Where a blessing lies, from 0 at the left, and where the number of its layer stands. */
export function placeOf(index: number) {
  const layer = Math.floor(index / IN_LAYER) + 1
  const isOdd = layer % 2 === 1
  const step = index % IN_LAYER
  const last = PLACES - 1
  return { layer, isFirst: step === 0, place: isOdd ? step : last - step, sign: isOdd ? last : 0 }
}
