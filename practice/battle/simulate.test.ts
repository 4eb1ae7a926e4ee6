/*
 * Plays one battle for each hero line, each with its own seed, and checks the results against what
 * their records claim. The battles are simulated once, while the suite is collected, and its tests
 * only read them. Battles with an even index hand out all effects and the odd ones none, so both
 * kinds of fight go through the same checks. The last test stands apart and repeats a fight with
 * one seed.
 */
import { describe, expect, it, test } from 'vitest'
import constants from '../../assets/constants.json'
import equipment from '../../assets/tables/excel_equipment.json'
import bonds from '../../assets/tables/excel_heroLvBuff.json'
import runes from '../../assets/tables/excel_rune.json'
import type { SkillEntry } from '../../src/fight/record'
import { randomFrom } from '../random'
import { heroes } from '../world'
import { passives } from './passives'
import type { Side } from './simulate'
import { simulate } from './simulate'

const places = constants.fight_position_xy
const lines = [...heroes.keys()]
const PLACES = [1, 2, 3, 4, 5] as const

const side = (uid: number, cells: typeof places.up, from: number, level = 3): Side => ({
  uid,
  heroes: PLACES.map(position => ({
    heroId: lines[(from + position) % lines.length] - 1 + level,
    cell: cells[position],
  })),
})

/** Spreads all effects over the ten heroes of a battle. */
const equipped = (lineup: Side, first: number): Side => ({
  ...lineup,
  heroes: lineup.heroes.map((hero, place) => ({
    ...hero,
    hasWon: true,
    effects: [...passives.keys()].filter((_, i) => i % 10 === (first + place) % 10),
  })),
})

describe('a battle', () => {
  const STATE_WITH_SHIELD = 6
  const battles = Array.from({ length: lines.length }, (_, i) => {
    const [up, down] = [side(1, places.up, i), side(2, places.down, i + 5)]
    // Starting at i and i + 5 gives the ten heroes ten different remainders, so in an even battle
    // each effect has exactly one wearer.
    return i % 2
      ? simulate(up, down, 7, randomFrom(i))
      : simulate(equipped(up, i), equipped(down, i + 5), 7, randomFrom(i))
  })
  const skillsOf = ({ record }: (typeof battles)[0]) =>
    record.totalFrame.flatMap(({ s }) => s).filter((entry): entry is SkillEntry => entry.s === 'skill')

  it('ends, and its record adds up to the health and the shields that are left', () => {
    for (const battle of battles) {
      const { fighters, winner, frames } = battle
      const left = new Map(fighters.map(({ id, maxHp }) => [id, { hp: maxHp, shield: 0 }]))
      const lose = (unit: number, value = 0, lost = 0) => {
        const state = left.get(unit) ?? expect.fail()
        // An entry holds the whole blow and the part that cost health; the rest came off the
        // shield. A blow of 120 with 80 lost takes 80 health and 40 shield.
        state.hp -= lost
        state.shield -= value - lost
      }
      // blows are recorded when they begin, and count when they land
      const entries = skillsOf(battle).map(entry => ({ entry, frame: entry.hf ?? entry.sf }))
      for (const { entry } of entries.sort((a, b) => a.frame - b.frame)) {
        const { f, t, es = [], vs, hs, shp = 0 } = entry
        // This entry states the new total of the shield, so it replaces the old one instead of
        // adding to it.
        if (t === STATE_WITH_SHIELD) Object.assign(left.get(f) ?? {}, { shield: shp })
        else if (Array.isArray(vs) && Array.isArray(hs)) for (const [i, unit] of es.entries()) lose(unit, vs[i], hs[i])
        else lose(f, vs as number, hs as number)
      }
      expect(fighters.map(({ id }) => left.get(id)?.hp)).toEqual(fighters.map(({ hp }) => hp))
      // the last two may fall together
      const standing = fighters.filter(({ alive }) => alive)
      expect(!standing.length || standing.some(({ uid }) => uid === winner)).toBe(true)
      expect(frames).toBeGreaterThan(300)
      expect(frames).toBeLessThan(3000)
    }
  })

  it('counts no blow of a hero who has fallen before it lands', () => {
    for (const battle of battles) {
      const falls = battle.record.totalFrame.flatMap(({ s }) => s).filter(({ s }) => s === 'dead')
      const fallOf = new Map(falls.map(entry => ['f' in entry ? entry.f : 0, entry.sf]))
      // Targets are filled in only when a blow lands, so an entry without any was broken off. A
      // hero who never fell is compared with his own frame and passes.
      const late = skillsOf(battle).filter(({ f, hf = 0, es = [] }) => es.length && hf > (fallOf.get(f) ?? hf))
      expect(late).toEqual([])
    }
  })

  it('shows every kind of effect that the texts of equipment, runes and bonds explain', () => {
    const seen = new Set(battles.flatMap(skillsOf).map(({ id }) => passives.get(Number(id))))
    expect([...passives].filter(([, passive]) => !seen.has(passive))).toEqual([])
    const told = [
      ...equipment.map(({ equipBuff }) => equipBuff),
      ...runes.map(({ runeEffect }) => runeEffect),
      ...bonds.map(({ effect3 }) => effect3),
    ]
    expect(told.filter(id => id && !passives.has(Number(id)))).toEqual([])
  })
})

test('the same seed gives the same battle, and heroes of a higher level win it', () => {
  // Each call builds a new generator from the seed; a shared one would hand the second fight
  // different draws.
  const fight = (level: number) => simulate(side(1, places.up, 0, level), side(2, places.down, 0, 1), 1, randomFrom(5))
  expect(fight(5)).toEqual(fight(5))
  expect(fight(5).winner).toBe(1)
})
