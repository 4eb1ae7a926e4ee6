/*
 * Plays short fight records through the headless engine and checks that health, shields and
 * leftovers end up the same however the display is paced. `replay` opens a new battle, hands it
 * the entries and steps the clock until its effects should have ended; the tests read the units
 * only after that. The table of chains is crossed with the worlds, so a new chain has to hold in
 * each of them, while the cases that hang on exact timing stand apart and use the default world.
 */
import { readdirSync } from 'node:fs'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { loader } from '../../engine'
import { startHeadless } from '../../engine/headless'
import { allUrl } from '../../framework/addresses'
import { TempletFactory } from '../../framework/TempletFactory'
import type { StateEntry } from '../record'
import { HeroTextBlood } from './effects/HeroTextBlood'
import { UnitEffect } from './effects/UnitEffect'
import { UseFlySkill } from './effects/UseFlySkill'
import { UseTransmit } from './effects/UseTransmit'
import { openBattle, strike } from './fixture'

const [tables, layouts] = [readTables(), readLayouts()]
const FILES = 'build/public'

interface World {
  fps?: number
  /** The display stops, so that the whole record is replayed within one frame. */
  stall?: boolean
  /** No skeleton can be loaded. */
  blind?: boolean
}

const worlds: [string, World][] = [
  ['at 60 ticks', {}],
  ['at 30 ticks', { fps: 30 }],
  ['after a stall', { stall: true }],
  ['without skeletons', { blind: true }],
]

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
})

/** Replays a fight between the own heroes 1 to 3 and the enemies 4 to 6. */
function replay({ fps = 60, stall, blind }: World, entries: StateEntry[]) {
  const hand = startHeadless({ files: blind ? () => undefined : FILES })
  // Templets may remain from an earlier replay, and the world without skeletons would then find
  // them already loaded. The listing needs the built files even in that world.
  for (const file of readdirSync(`${FILES}/dragon`)) TempletFactory.destroyTemplet(allUrl(`dragon/${file}`))
  loader.useAtlasMap('fileconfig.json')
  // The order gives the units their numbers, and the chains rely on it: 130301 is unit 3 and has
  // the `chain` trait, 130801 is unit 6 and has `hop`.
  const lineups = { own: [110301, 130101, 130301], enemies: [110101, 140401, 130801], fps }
  const { board, unit, fight } = openBattle(lineups, tables, layouts)
  const run = (ms: number) => {
    // Only whole frames are stepped, so the time is rounded up: 50 ms at 30 fps takes two steps,
    // or about 67 ms.
    for (let t = 0; t < ms; t += 1000 / fps) hand.step(1000 / fps)
  }
  board.roundStart()
  run(100)
  fight(...entries)
  run(50)
  // One huge step puts launches more than `LATE_MS` away from their due time, so `HeroSkills`
  // lands them at once instead of sending projectiles.
  if (stall) hand.step(8000)
  run(12_000)
  return { board, run, units: [1, 2, 3, 4, 5, 6].map(unit) }
}

const state = (t: number, f: number, sf: number, more: object): StateEntry => ({
  s: 'skill',
  t,
  f,
  bf: 2,
  id: 20602,
  sf,
  ...more,
})

/** A fight, and the health that is left of 1000 to each hero who has lost some. */
const chains: [string, StateEntry[], Record<number, number>][] = [
  ['a blow', strike({ f: 2, id: 30101, sf: 10, es: [5], vs: [70] }), { 5: 930 }],
  ['a projectile', strike({ f: 1, id: 10301, sf: 10, es: [4], vs: [100] }), { 4: 900 }],
  [
    'a projectile for each target',
    strike({ f: 1, id: 10302, sf: 10, es: [4, 5, 6], vs: [10, 20, 30] }),
    { 4: 990, 5: 980, 6: 970 },
  ],
  ['a fan of projectiles', strike({ f: 1, id: 10301, sf: 10, es: [4], vs: [100], c: 3 }), { 4: 900 }],
  [
    'one projectile for all',
    strike({ f: 5, id: 40402, sf: 10, es: [1, 2, 3], vs: [10, 20, 30] }),
    { 1: 990, 2: 980, 3: 970 },
  ],
  [
    'lightning from target to target',
    strike({ f: 3, id: 30302, sf: 10, es: [4, 6], vs: [60, 70] }),
    { 4: 940, 6: 930 },
  ],
  ['an effect that hops', strike({ f: 6, id: 30802, sf: 10, es: [6, 5, 4], vs: [0, 0, 0] }), {}],
  ['targets that are not there', strike({ f: 1, id: 10302, sf: 10, es: [77, 4], vs: [10, 20] }), { 4: 980 }],
  ['one projectile, and a missing target', strike({ f: 5, id: 40402, sf: 10, es: [77, 2], vs: [10, 20] }), { 2: 980 }],
  [
    'a shield, and a healing that ends at full health',
    [
      state(6, 4, 20, { shp: 200 }),
      ...strike({ f: 2, id: 30101, sf: 40, es: [4], vs: [300], hs: [100] }),
      ...strike({ f: 2, id: 30101, sf: 100, es: [5], vs: [50] }),
      ...strike({ f: 4, id: 10102, sf: 160, es: [4, 5], vs: [-300, -20] }),
      state(7, 4, 260, {}),
    ],
    { 5: 970 },
  ],
  [
    'damage over time, and damage thrown back',
    [state(8, 4, 20, { vs: 30, hs: 30 }), state(11, 5, 20, { hp: 50 })],
    { 4: 970, 5: 950 },
  ],
  ['death', [...strike({ f: 2, id: 30101, sf: 10, es: [5], vs: [1000] }), { s: 'dead', f: 5, sf: 32 }], { 5: 0 }],
  [
    'death and revival: an older blow is ignored, but not damage thrown back',
    [
      { s: 'dead', f: 4, sf: 90 },
      ...strike({ f: 1, id: 10301, sf: 95, es: [4], vs: [100] }),
      state(9, 4, 100, { hp: 400 }),
      state(11, 4, 110, { hp: 7 }),
      ...strike({ f: 1, id: 10301, sf: 160, es: [4], vs: [30] }),
    ],
    { 4: 363 },
  ],
  [
    'a blow that lands before a healing, after a revival',
    [
      { s: 'dead', f: 4, sf: 20 },
      state(9, 4, 30, { hp: 100 }),
      ...strike({ f: 2, id: 30101, sf: 60, es: [4], vs: [120] }),
      ...strike({ f: 5, id: 10102, sf: 120, es: [4], vs: [-50] }),
    ],
    { 4: 51 },
  ],
]

describe.each(worlds)('%s', (_, world) => {
  test.each(chains)('%s counts once and comes to an end', (_, entries, expected) => {
    const { board, units } = replay(world, entries)
    // Heroes at exactly 1000 drop out, so an empty expectation means that nobody lost health. A
    // dead hero stays in the list with 0.
    const left = units.map(({ life }, i) => [i + 1, life.bloodValue]).filter(([, blood]) => blood !== 1000)
    expect(Object.fromEntries(left)).toEqual(expected)
    // The chain with a shield has to use it up: its blow of 300 costs 100 health, and the other
    // 200 is the whole shield.
    expect(units.map(({ life }) => life.shield)).toEqual([0, 0, 0, 0, 0, 0])
    // the dead have left, and no effect is still running
    expect(units.map(({ onDisplay }) => onDisplay)).toEqual(units.map(({ life }) => life.bloodValue > 0))
    for (const Effect of [UnitEffect, UseFlySkill, UseTransmit, HeroTextBlood])
      expect(units.flatMap(unit => unit.components(Effect as typeof UnitEffect))).toEqual([])
    expect(board.children).toHaveLength(1)
    // every figure stands where its unit does
    expect(units.flatMap(({ c, pivotX, pivotY }) => [c.x, c.y, pivotX, pivotY]).filter(Boolean)).toEqual([])
  })
})

// Needs skeletons, because without one the blow hits as soon as it is recorded and the death at 20
// would come too late to stop it.
test.each([
  ['before the projectile leaves hits nothing', 20, 1000],
  ['after the projectile has left still hits', 50, 900],
])('a hero who has lost all health and dies %s', (_, sf, left) => {
  const blow = strike({ f: 1, id: 10301, sf: 10, es: [4], vs: [100] })
  // Takes all health at 15 but is no death. The second case shows that zero health alone does not
  // stop a launch; only the `dead` entry does.
  const loss = state(8, 1, 15, { vs: 1000, hs: 1000 })
  const [, , , target] = replay({}, [...blow, loss, { s: 'dead', f: 1, sf }]).units
  expect(target.life.bloodValue).toBe(left)
})

test('a shield outlives its state, and a healing ends at full health', () => {
  // The first blow costs no health, so its 80 comes off the shield of 200 and leaves 120. The
  // healing adds nothing to a full 1000, and the last blow takes its 50 from health alone, which
  // gives 950.
  const { units } = replay({}, [
    state(6, 4, 20, { shp: 200 }),
    state(7, 4, 30, {}),
    ...strike({ f: 2, id: 30101, sf: 40, es: [4], vs: [80], hs: [0] }),
    ...strike({ f: 5, id: 10102, sf: 100, es: [4], vs: [-300] }),
    ...strike({ f: 2, id: 30101, sf: 160, es: [4], vs: [50] }),
  ])
  expect([units[3].life.shield, units[3].life.bloodValue]).toEqual([120, 950])
})
