import { expect, test } from 'vitest'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { loader } from '../../engine'
import { startHeadless } from '../../engine/headless'
import type { StateEntry } from '../record'
import { openBattle, strike } from './fixture'

const [tables, layouts] = [readTables(), readLayouts()]

interface World {
  fps?: number
  /** Frames that come late, in one. */
  stall?: number
  files?: string | (() => undefined)
}

function replay({ fps = 60, stall = 0, files = 'build/public' }: World, ...entries: StateEntry[]) {
  const hand = startHeadless({ files })
  loader.useAtlasMap('fileconfig.json')
  const battle = openBattle({ own: [110301, 130101, 130301], enemies: [110101, 140901, 140401], fps }, tables, layouts)
  const run = (ms: number) => {
    for (let t = 0; t < ms; t += 1000 / fps) hand.step(1000 / fps)
  }
  battle.board.roundStart()
  run(100)
  battle.fight(...entries)
  run(300)
  if (stall) hand.step(stall)
  run(12_000)
  return [1, 2, 3, 4, 5, 6].map(name => {
    const { life, isDead, onDisplay } = battle.unit(name)
    return [life.bloodValue, life.a_max_shield_blood, isDead, onDisplay]
  })
}

test('x', () => {
  const entries = [
      ...strike({ f: 1, id: 10301, sf: 10, es: [4], vs: [100] }), ...strike({ f: 2, id: 30101, sf: 10, es: [5], vs: [70] })
  ]
  expect([replay({}, ...entries),replay({fps:30}, ...entries), replay({stall:3000}, ...entries)]).toBe(0)
})
