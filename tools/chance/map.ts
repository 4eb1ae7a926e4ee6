import { quick } from '../../practice'
import { between } from '../../practice/random'
import { Data } from '../../src/data/Data'
import { playAdventure } from '../../src/lobby/main/playButtons'
import { type Comparison, WORTH } from '../worth'
import { isAtRestIn } from './places'
import type { Field } from './player'

const STEPS = 150

/** The highest stage that a player has cleared at the start, so that all helps can be bought. */
const CLEARED = { least: 10, most: 40 }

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
      if (!steps) {
        practice.adventure.clear(between(CLEARED.least, CLEARED.most, Math.random))
        const { boxes, cleared } = practice.account.adventure.maps[1]
        practice.push(20032, { stage: cleared, type: 1 })
        practice.push(20036, { stages: boxes, type: 1 })
      }
      playAdventure()
    },
    isOver: () => ++steps > STEPS,
    comparison: () => (isAtRestIn('adventure_map') || isAtRestIn('adventure_temple') ? MAP : {}),
    spared: () => ['btn_start', 'btn_back'],
    refusals: () => [
      [8003, { code: -1 }],
      [20035, { code: -1 }],
      [20038, { code: -6 }],
      [20040, { code: -2 }],
    ],
  }
}
