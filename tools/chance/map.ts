import { quick } from '../../practice'
import { between } from '../../practice/random'
import { Data } from '../../src/data/Data'
import { playAdventure } from '../../src/lobby/main/playButtons'
import { type Comparison, WORTH } from '../worth'
import { tapsOn } from './moves'
import { isAtRestIn } from './places'
import type { Field } from './player'

const STEPS = 150

/** Stages of an island. */
const ISLAND = 10
/** Most islands that a player has cleared at the start, so that all helps can be bought. The last box still waits. */
const ISLANDS = 4

const { silver: _, ...PROPERTY } = WORTH
const MAP: Comparison = {
  ...PROPERTY,
  'stages cleared': [
    () => Data.adventureMapData.model_easy.challenge_max_point,
    ({ account }) => account.adventure.maps[1].cleared,
  ],
  'boxes taken': [
    () => Data.adventureMapData.model_easy.island_reward_geted_record.map(island => island * 10).join(),
    ({ account }) => account.adventure.maps[1].boxes.join(),
  ],
  'use of helps': [
    () => Data.adventureMapPointTempData.propsUseTime.join(),
    ({ account }) => account.stagePropUses.join(),
  ],
  blessings: [() => Data.adventureUtils.templeUnlockNumber, ({ account }) => account.templeLevels],
}

/** The islands of the adventure with their boxes and helps, and the temple. */
export function map(): Field {
  let steps = 0
  return {
    options: { match: quick },
    begin({ practice }) {
      if (steps === 1) {
        practice.adventure.clear(ISLAND * between(1, ISLANDS, Math.random))
        const { boxes, cleared } = practice.account.adventure.maps[1]
        practice.push(20032, { stage: cleared, type: 1 })
        practice.push(20036, { stages: boxes, type: 1 })
      }
      playAdventure()
    },
    isOver: () => ++steps > STEPS,
    comparison: () => (isAtRestIn('adventure_map') || isAtRestIn('adventure_temple') ? MAP : {}),
    /** What opens a stage, a box or a record, or buys something. */
    habits: () =>
      tapsOn(
        ...['btn_box', 'btn_buy', 'btn_change', 'btn_hot', 'btn_info', 'btn_rookie', 'btn_unlock', 'btn_use'],
        ...Array.from({ length: ISLAND }, (_, stage) => `point${stage + 1}`),
      ),
    spared: () => ['btn_start', 'btn_back'],
    refusals: () => [
      [8003, { code: -1 }],
      [20035, { code: -1 }],
      [20038, { code: -6 }],
      [20040, { code: -2 }],
    ],
  }
}
