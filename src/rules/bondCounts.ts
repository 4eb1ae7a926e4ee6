import { Data } from '../data/Data'
import type { FieldedHero } from '../data/player'
import type { Cell } from '../data/rows'
import type { PlayerRecord } from './cardRoom/BuffData'
import type { ById } from './cards'

/** Number of heroes that count for a bond, by race or profession. A loop visits these in rising order. */
export type BondCounts = ById

/** Fields of a player's record that count bonds: from the lineup, from blessings and pacts, and from equipment. */
export const BOND_FIELDS = [
  'hashRaceOrDutyNumBase',
  'hashRaceOrDutyNumExtra_advBlessDemon',
  'hashRaceOrDutyNumExtra_equip',
] as const

export type BondField = (typeof BOND_FIELDS)[number]

/** The bonds of a player as the server counts them. */
export function bondCounts(player: PlayerRecord): BondCounts {
  const counts: BondCounts = {}
  for (const field of BOND_FIELDS) {
    for (const [rod, count] of Object.entries(player[field] ?? {})) counts[rod] = (counts[rod] ?? 0) + count
  }
  return counts
}

/** The races and professions of the heroes; unknown heroes have none. */
const classesOf = (heroes: Pick<FieldedHero, 'id'>[]) =>
  heroes.flatMap(({ id }) => {
    const hero = Data.heroUtils.heroByID[id]
    return hero ? [hero.kind, hero.profession] : []
  })

export function baseFetters(heroes: Pick<FieldedHero, 'id'>[]): BondCounts {
  const counts: BondCounts = {}
  for (const rod of classesOf(heroes)) counts[rod] = (counts[rod] ?? 0) + 1
  return counts
}

/** The race or profession that a piece of equipment adds to, if any. */
export function bondOfEquip(id: Cell) {
  const row = Data.excal_equip[id]
  const rod = Number(row?.raceOrDuty)
  return row && rod > 0 ? { rod, number: Number.parseInt(String(row.raceOrDutyAddNum), 10) || 0 } : undefined
}

/** In blessings and pacts, stands for every race and profession. */
const ALL = 100

/** The bonds of a lineup outside a fight, in the order in which they first appear. */
export function lineupActiveFettersNumber(
  lineup: FieldedHero[] = [],
  bless_list: Cell[] = [],
  demon_list: Cell[] = [],
): { id: number; number: number }[] {
  const counts = new Map<number, number>()
  const add = (rod: number, number: number) => counts.set(rod, (counts.get(rod) ?? 0) + number)

  for (const hero of lineup) {
    for (const rod of classesOf([hero])) add(rod, 1)
    for (const id of hero.equipArr ?? []) {
      const bond = bondOfEquip(id)
      if (bond) add(bond.rod, bond.number)
    }
  }
  const { excal_bless, excal_demon } = Data.adventureUtils
  const blessed = bless_list.flatMap(id => changesOf(excal_bless[id]))
  const cursed = demon_list.flatMap(id => changesOf(excal_demon[id]))
  for (const [rod, number] of [...blessed, ...cursed]) {
    if (rod === ALL) for (const each of Data.heroUtils.allRod) add(each, 0)
    for (const each of rod === ALL ? counts.keys() : [rod]) add(each, number)
  }
  return [...counts].filter(([, number]) => number > 0).map(([id, number]) => ({ id, number }))
}

/** What a blessing or pact adds: entries of race or profession, 1 for more or 2 for less, and the amount. */
function changesOf(row?: { fetterShow: Cell }): [rod: number, number: number][] {
  const text = String(row?.fetterShow ?? '')
  if (!Number.parseInt(text, 10)) return []
  return text.split('_').map(entry => {
    const [rod, type, amount] = entry.split('|').map(part => Number.parseInt(part, 10))
    return [rod, type === 1 ? amount : type === 2 ? -amount : 0]
  })
}
