import { expect, test } from 'vitest'
import constants from '../../assets/constants.json'
import { randomFrom } from '../random'
import { heroes } from '../world'
import type { Side } from './simulate'
import { simulate } from './simulate'

const places = constants.fight_position_xy
const lines = [...heroes.keys()]

const side = (uid: number, cells: typeof places.up, from: number, level = 3): Side => ({
  uid,
  heroes: ([1, 2, 3, 4, 5] as const).map(position => ({
    heroId: lines[(from + position) % lines.length] - 1 + level,
    cell: cells[position],
  })),
})

test('a battle ends, and its record adds up to what is left of everybody', () => {
  for (let from = 0; from < lines.length; from += 5) {
    const { record, fighters, winner, frames } = simulate(
      side(1, places.up, from),
      side(2, places.down, from + 5),
      7,
      randomFrom(from),
    )
    const left = new Map(fighters.map(({ id, maxHp }) => [id, maxHp]))
    const lose = (unit: number, amount = 0) => left.set(unit, (left.get(unit) ?? 0) - amount)
    for (const entry of record.totalFrame.flatMap(({ s }) => s)) {
      if (entry.s !== 'skill') continue
      const { hs } = entry
      if (Array.isArray(hs)) for (const [index, unit] of (entry.es ?? []).entries()) lose(unit, hs[index])
      else lose(entry.f, hs)
    }
    expect(fighters.map(({ id }) => left.get(id))).toEqual(fighters.map(({ hp }) => hp))
    expect(fighters.some(({ uid, alive }) => uid === winner && alive)).toBe(true)
    expect(frames).toBeGreaterThan(300)
    expect(frames).toBeLessThan(3000)
  }
})

test('the same seed gives the same battle, and higher heroes win it', () => {
  const fight = (level: number) => simulate(side(1, places.up, 0, level), side(2, places.down, 0, 1), 1, randomFrom(5))
  expect(fight(5)).toEqual(fight(5))
  expect(fight(5).winner).toBe(1)
})
