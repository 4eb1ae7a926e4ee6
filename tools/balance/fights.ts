import { trainings } from '../../practice/adventure/tables'
import { type Entrant, heroRow } from '../../practice/battle/Fighter'
import { simulate } from '../../practice/battle/simulate'
import { EVERYBODY, gainsOf, sumOf } from '../../practice/match/rules/bonuses'
import { effectsOfGear } from '../../practice/match/rules/effects'
import { equipment, runeTable } from '../../practice/match/rules/tables'
import { draw, type Random, randomFrom } from '../../practice/random'
import { constants, heroes } from '../../practice/world'

/** Shares of fights won, by name. */
export type Rates = Map<string, number>

type Gear = Pick<Entrant, 'bonus' | 'shares' | 'effects'>

const UP = 1
const DOWN = 2
const PLACES = [1, 2, 3, 4, 5] as const
const TOP_LEVEL = 5

const lines = [...heroes.keys()]
const nameOf = (line: number) => heroes.get(line)?.name ?? String(line)

/** Five heroes, those with the shortest range in front, as a player sets them up. */
function lineup(fixed: readonly number[], random: Random): number[] {
  const others = draw(
    lines.filter(line => !fixed.includes(line)),
    PLACES.length - fixed.length,
    random,
  )
  return [...fixed, ...others].sort((a, b) => heroRow(a).shot - heroRow(b).shot)
}

/** Whether the first lineup wins. It fights from above and from below in turn. */
function wins(own: readonly Omit<Entrant, 'cell'>[], other: readonly Omit<Entrant, 'cell'>[], seed: number): boolean {
  const cells = constants.fight_position_xy
  const isUp = seed % 2 === 0
  const [up, down] = isUp ? [own, other] : [other, own]
  const place = (uid: number, side: typeof up, places: typeof cells.up) => ({
    uid,
    heroes: side.map((hero, i) => ({ ...hero, cell: places[PLACES[i]] })),
  })
  return (simulate(place(UP, up, cells.up), place(DOWN, down, cells.down), 1, randomFrom(seed)).winner === UP) === isUp
}

const at = (level: number) => (line: number) => ({ heroId: line - 1 + level })

/** How often each hero is on the winning side of two lineups drawn by chance, at levels 1, 3 and 5. */
export function heroRates(fights: number): Rates {
  const random = randomFrom(1)
  const tally = new Map(lines.map(line => [line, { fought: 0, won: 0 }]))
  for (let seed = 0; seed < fights; seed++) {
    const level = 1 + 2 * (seed % 3)
    const [own, other] = [lineup([], random), lineup([], random)]
    const won = wins(own.map(at(level)), other.map(at(level)), seed)
    for (const [side, isWinner] of [
      [own, won],
      [other, !won],
    ] as const) {
      for (const line of side) {
        const count = tally.get(line)
        if (!count) continue
        count.fought++
        count.won += isWinner ? 1 : 0
      }
    }
  }
  return new Map([...tally].map(([line, { fought, won }]) => [nameOf(line), won / Math.max(1, fought)]))
}

/**
 * How often a lineup wins against itself when one of its heroes has something more. Every fight is fought again with
 * changed sides, so that something without effect wins half of them.
 */
function advantage(bearers: readonly number[], gear: Gear, fights: number): number {
  const random = randomFrom(2)
  let won = 0
  for (let seed = 0; seed < fights / 2; seed++) {
    const [bearer] = draw(bearers, 1, random)
    const plain = lineup([bearer], random).map(at(1 + (seed % TOP_LEVEL)))
    const better = plain.map(hero =>
      Math.floor(hero.heroId / 10) === Math.floor(bearer / 10) ? { ...hero, ...gear } : hero,
    )
    won += (wins(better, plain, seed) ? 1 : 0) + (wins(plain, better, seed) ? 0 : 1)
  }
  return won / fights
}

const gearOf = (attributes: string[], effects: number[]): Gear => ({
  ...sumOf(
    attributes.flatMap(cell => gainsOf(EVERYBODY, cell)),
    [],
  ),
  effects,
})

const TOP_RUNE = 3

/** How often each rune of the third level wins, worn by the hero to whom it belongs. */
export const runeRates = (fights: number): Rates =>
  new Map(
    [...runeTable].flatMap(([id, { runeLv, runeBelong, runeName, runeVale, runeCut }]) => {
      if (runeLv !== TOP_RUNE) return []
      const gear = gearOf([runeVale, runeCut], effectsOfGear([], [id]))
      return [[`${runeName} ${nameOf(runeBelong)}`, advantage([runeBelong], gear, fights)]]
    }),
  )

/** Heroes who have use for an item: magical ones have none for attack, the others none for spell power. */
const [ATTACK, SPELL_POWER] = ['2|', '3|']
const MAGICAL = 2
function bearersOf(attribute: string): number[] {
  const gains = attribute.split('_')
  const has = (id: string) => gains.some(gain => gain.startsWith(id))
  if (has(ATTACK) === has(SPELL_POWER)) return lines
  return lines.filter(line => (heroRow(line).atkType === MAGICAL) === has(SPELL_POWER))
}

/** How often each item that can be bought or composed in a match wins, worn by a hero who has use for it. */
export const gearRates = (fights: number): Rates =>
  new Map(
    [...equipment.values()]
      .filter(({ equipType }) => equipType === 1)
      .map(({ equipID, equipName, attribute }) => {
        const gear = gearOf([attribute], effectsOfGear([equipID], []))
        return [equipName, advantage(bearersOf(attribute), gear, fights)]
      }),
  )

/** How often each training of the adventure wins, for one hero of its race or profession. */
export const trainingRates = (fights: number): Rates =>
  new Map(
    [...trainings.values()].map(({ trainName, trainReq, trainBelong, attribute }) => {
      const bearers = lines.filter(line => [heroRow(line).race, heroRow(line).duty].includes(trainBelong))
      return [`${trainName} ${trainReq}`, advantage(bearers, gearOf([attribute], []), fights)]
    }),
  )
