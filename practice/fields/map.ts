/*
 * Answers what the adventure's map shows and passes changes of a stage on to the adventure
 * modules. Progress and boxes are kept per difficulty in `account.adventure.maps`, where a
 * difficulty may have no entry yet. Lineups travel as ids joined by a bar and are split again for
 * checks. Entries wrapped in `once` hand it their own request number, so the two have to stay
 * equal.
 */
import { hasCleared, popularLineups, worldFirst } from '../adventure/records'
import { once } from '../adventure/repeats'
import { startRun } from '../adventure/runs'
import { boxRateOf, lockHeroes, redraw, replaceLineup, stageAt, takeBox, tradeProp } from '../adventure/stages'
import { listOf } from '../amounts'
import type { Field } from '../host'

const LINEUP = 5

/** The adventure's map and its stages. */
export const map: Field = {
  // A difficulty without an entry reports 0 cleared stages instead of failing.
  20032: ({ difficulty }, { account }) => ({
    stage: account.adventure.maps[difficulty]?.cleared ?? 0,
    type: difficulty,
  }),
  20036: ({ difficulty }, { account }) => ({
    stages: account.adventure.maps[difficulty]?.boxes ?? [],
    type: difficulty,
  }),
  20035: once(20035, (ask, host) => takeBox(host, ask)),
  20022: (_, { account }) => ({ difficulty: account.adventureDifficulty }),

  20034: ({ point, difficulty }, host) => {
    const stage = stageAt(host, difficulty, point)
    if (!stage) return { code: -1 }
    const { lineup, props } = stage
    // A copy is sorted, so the text does not depend on the order in which the props are held, and
    // the stage stays as it is.
    const bought = [...props].sort().join('|')
    return { code: 1, stage: point, type: difficulty, lineup: lineup.join('|'), bought, boxRate: boxRateOf(stage) }
  },
  20002: once(20002, (ask, host) => ({ code: startRun(host, ask) })),
  20026: ({ heroIds, index }, host) => {
    const lineup = listOf(heroIds).map(Number)
    // Four ids are refused with -2; five or more go on to the records.
    if (lineup.length < LINEUP) return { code: -2 }
    return { code: 1, own: Number(hasCleared(host, lineup)), worldFirst: worldFirst(host, lineup), index }
  },
  20037: ({ difficulty, heroIds }, { account }) => {
    const stages = [...(account.adventure.maps[difficulty]?.stages.values() ?? [])]
    // The ids have to match in order too: a stage with 1|2|3|4|5 is not found by 2|1|3|4|5.
    const stage = stages.find(({ lineup }) => lineup.join('|') === heroIds)
    return stage ? { code: 1, type: difficulty, lineup: heroIds, start: stage.since } : { code: -1 }
  },

  20040: once(20040, (ask, host) => redraw(host, ask)),
  20047: (ask, host) => replaceLineup(host, ask),
  20046: (ask, host) => lockHeroes(host, ask),
  20056: ({ page }, host) => popularLineups(host, page),
  20014: () => ({ queriesLeft: 0, videoAdds: 0 }),
  20015: () => ({ code: -1 }),

  20038: once(20038, (ask, host) => tradeProp(host, ask, true)),
  20039: once(20039, (ask, host) => tradeProp(host, ask, false)),
  20054: (_, { account }) => {
    const [used1, used2, used3, used4, used5] = account.stagePropUses
    return { used1, used2, used3, used4, used5 }
  },
}
