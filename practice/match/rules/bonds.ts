/*
 * Tallies how often each race, profession and badge bonus occurs in a side's lineup, and looks up
 * which bond tiers result. The tallies are stored in the side's record, and activeBonds hands that
 * record to the card rules without recounting, so a changed lineup or badge shows there after
 * countBonds has run again.
 */
import { type ById, crGetTeamBuff } from '../../../src/rules/cards'
import { lineupOf, type Side } from '../Match'
import { bondTiers, equipment, heroLevels } from './tables'

const add = (counts: ById, id: number, count: number) => {
  counts[id] = (counts[id] ?? 0) + count
}

/** Counts the races and professions of a lineup and those that badges add. */
export function countBonds(side: Side) {
  const { record, gear } = side
  const base: ById = {}
  const worn: ById = {}
  const extra: ById<string[]> = {}
  for (const { heroID } of lineupOf(side)) {
    const hero = heroLevels.get(heroID)
    if (hero) for (const id of [hero.race, hero.duty]) add(base, id, 1)
    for (const item of gear.worn.get(heroID) ?? []) {
      const { raceOrDuty = 0, raceOrDutyAddNum = 0 } = equipment.get(item) ?? {}
      if (!raceOrDuty) continue
      add(worn, raceOrDuty, raceOrDutyAddNum)
      // Two badges that each add 1 to the same id raise its count by 2, but the hero lists that id
      // once.
      extra[heroID] = [...new Set([...(extra[heroID] ?? []), String(raceOrDuty)])]
    }
  }
  record.hashRaceOrDutyNumBase = base
  record.hashRaceOrDutyNumExtra_equip = worn
  record.hashHeroExtraHaveRaceOrDuty = extra
}

/** The tiers that a side's bonds have reached, one for each bond. */
export function activeBonds({ record }: Side) {
  return [...new Set(bondTiers.map(tier => tier.needClass))].flatMap(id => {
    const level = crGetTeamBuff.getFetterLvByFetterExpSum(id, record)
    const tiers = bondTiers.filter(tier => tier.needClass === id).sort((a, b) => a.nextLevel - b.nextLevel)
    // Level 1 is the first tier, at index 0; level 0 finds nothing at index -1, and flatMap drops
    // the bond.
    return tiers[level - 1] ?? []
  })
}
