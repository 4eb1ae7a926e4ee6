/*
 * Runs a single fight from the lists in a request, without a match, and returns its record. Both
 * armies are built the same way: equipment and runes become gains, each hero gets the sum worked
 * out for his line, and the two armies, placed on opposite sets of cells, go to simulate.
 */
import type { FightRecord } from '../../../src/fight/record'
import { listOf } from '../../amounts'
import type { Attributes } from '../../battle/attributes'
import { simulate } from '../../battle/simulate'
import type { Requests } from '../../messages'
import type { Random } from '../../random'
import { constants } from '../../world'
import { EVERYBODY, gainsOf, sumOf } from './bonuses'
import { effectsOfGear } from './effects'
import { equipment, runeTable } from './tables'

const OPPONENT = 1
const places = constants.fight_position_xy

/** A developer's fight: heroes at the levels that their ids name, all of a side with the same equipment and runes. */
export function testFight(ask: Requests[5000], uid: number, random: Random): FightRecord {
  const army = (lineup: string, adjusts: readonly unknown[], items: string, runes: string, cells: typeof places.up) => {
    const gains = [
      ...listOf(items).flatMap(id => gainsOf(EVERYBODY, equipment.get(Number(id))?.attribute)),
      ...listOf(runes).flatMap(id => gainsOf(runeTable.get(id)?.runeBelong ?? 0, runeTable.get(id)?.runeVale)),
    ]
    return listOf(lineup)
      .slice(0, 5)
      .map((hero, index) => {
        const heroId = Number.parseInt(hero, 10)
        // The id ending in 1 that all levels of a hero share, by which runes name their owner:
        // 1023 gives 1021. Compared by their full ids, higher levels would miss their runes.
        const line = Math.floor(heroId / 10) * 10 + 1
        const { bonus, shares } = sumOf(gains, [line])
        const cell = cells[String(index + 1) as '1']
        const own = listOf(runes).filter(id => runeTable.get(id)?.runeBelong === line)
        const effects = effectsOfGear(listOf(items).map(Number), own)
        // The adjustments are spread last, so one replaces the summed bonus of the same attribute
        // instead of adding to it.
        return { heroId, cell, bonus: { ...bonus, ...(adjusts[index] as Attributes) }, shares, effects }
      })
  }
  const own = army(ask.ownHeroes, ask.ownAdjusts, ask.ownEquip, ask.ownRunes, places.up)
  const enemy = army(ask.enemyHeroes, ask.enemyAdjusts, ask.enemyEquip, ask.enemyRunes, places.down)
  return simulate({ uid, heroes: own }, { uid: OPPONENT, heroes: enemy }, 1, random).record
}
