import blessRows from '../../assets/tables/excel_adv_bless.json'
import pactRows from '../../assets/tables/excel_adv_demon.json'
import { giftsOf, removalsOf, silverWith } from '../../practice/adventure/tables'
import { Mode } from '../../practice/match/Match'
import { applyBlessings } from '../../practice/match/rules/blessings'
import { draw, randomFrom } from '../../practice/random'
import { heroes } from '../../practice/world'
import { duel, equals } from './duel'
import type { Rates } from './fights'

/** A blessing or pact, with the race or profession that it is about. */
interface Boon {
  id: number
  name: string
  fetterShow: string
}

/** Heroes of that race or profession in the lineup of a player who takes the blessing. */
const KIN = 3
const SILVER = 100

/** Whether all that it gives is silver or cards, which a single match doesn't show. */
const isForLater = ({ id }: Boon) => silverWith([id], SILVER) > SILVER || removalsOf(id) + giftsOf(id) > 0

function lineupFor({ fetterShow }: Boon, seed: number) {
  const bond = Number.parseInt(fetterShow, 10)
  const random = randomFrom(seed)
  const kin = [...heroes.values()].filter(({ race, profession }) => [race, profession].includes(bond))
  const chosen = draw(kin, KIN, random).map(({ id }) => id)
  const others = [...heroes.keys()].filter(id => !chosen.includes(id))
  return [...chosen, ...draw(others, 5 - chosen.length, random)]
}

/** Plays a match between equal sides of which one has a blessing. Gives whether that side has won. */
function wins(boon: Boon, isOwn: boolean, seed: number) {
  const match = equals(Mode.adventure, lineupFor(boon, seed), seed)
  applyBlessings(match, isOwn ? match.own : match.other, [boon.id])
  return duel(match) === isOwn
}

/**
 * How often each wins. In every pair of matches both sides have it once; one that decides none of them gets 0, since it
 * never helps.
 */
const ratesOf = (boons: readonly Boon[], pairs: number): Rates =>
  new Map(
    boons
      .filter(boon => !isForLater(boon))
      .map(boon => {
        const won = Array.from({ length: pairs }, (_, seed) => +wins(boon, true, seed) + +wins(boon, false, seed))
        const rate = won.reduce((sum, count) => sum + count, 0) / (2 * pairs)
        return [`${boon.name} ${boon.id}`, won.every(count => count === 1) ? 0 : rate]
      }),
  )

export const blessingRates = (pairs: number) =>
  ratesOf(
    blessRows.map(({ blessID, blessName, fetterShow }) => ({ id: blessID, name: blessName, fetterShow })),
    pairs,
  )
export const pactRates = (pairs: number) =>
  ratesOf(
    pactRows.map(({ demonID, demonName, fetterShow }) => ({ id: demonID, name: demonName, fetterShow })),
    pairs,
  )
