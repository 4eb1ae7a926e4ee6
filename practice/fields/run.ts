/*
 * Leads a run of the adventure from its runes over the fights to its settlement, and serves the
 * records and shared strategies around it. Handlers built with `inRun` fetch the current run for
 * each request and refuse with a code of their own when there is none. Those that are also wrapped
 * in `once` give it their request number. On a return, 20001 asks `isUnheard` for two of these
 * numbers, 20011 and 20017, to see which ending the client still has to hear about.
 */
import { chapterOf, tellBoard } from '../adventure/events'
import { hasCleared, ownClears, ownStrategies, share, strategies, strategyOf, worldFirst } from '../adventure/records'
import { forgetAnswer, isUnheard, once } from '../adventure/repeats'
import { closeLevel, refreshGains, refreshLevel, takeGains, takeLevel, takeSpecialLevel } from '../adventure/rewards'
import { chooseRunes, giveUp, refreshRunes, runState, settle } from '../adventure/runs'
import type { Run } from '../adventure/state'
import { listOf } from '../amounts'
import type { Field, Host } from '../host'
import { runOf } from './events'

/**
 * Also serves as a plain refusal inside a run, for instance when a special level or a strategy
 * cannot be taken.
 */
const NO_RUN = { code: -1 } as const

/** Answers a request that needs a run, or refuses it when there is none. */
const inRun =
  <Ask, Answer extends { code: number }>(
    answer: (run: Run, ask: Ask, host: Host) => Answer,
    refusal = NO_RUN as { code: number },
  ) =>
  (ask: Ask, host: Host): Answer => {
    const run = runOf(host)
    // The cast lets the refusal pass as the answer's type, though it carries nothing but a code;
    // callers cannot rely on the other fields without checking it.
    return run ? answer(run, ask, host) : (refusal as Answer)
  }

/** A run of the adventure, from its runes to its settlement. */
export const run: Field = {
  20001: (_, host) => {
    const run = runOf(host)
    const { ended } = host.account.adventure
    // the answer about the end of the run was lost, so the client has to settle it again
    if (!run && ended && isUnheard(host, 20011)) return runState(ended)
    // the client asks once more what the run that was given up has brought
    if (!run && isUnheard(host, 20017)) return { code: 0 }
    // Both checks for an unheard answer have to come before it is forgotten here.
    forgetAnswer(host)
    if (!run) return { code: 0 }
    // Gains still waiting are taken and the level is closed before the run goes on. The state is
    // built last, so that it includes what these calls change on the run.
    takeGains(host, run)
    closeLevel(host, run)
    tellBoard(host, run)
    return runState(run)
  },
  20019: inRun(run => ({ code: 1, ...chapterOf(run) })),
  20021: inRun(({ trainings, blessings, pacts }) => ({ code: 1, trainings, blessings, demons: pacts })),
  // Without a run this reports 0 silver instead of a refusal.
  20018: (_, host) => ({ silver: runOf(host)?.silver ?? 0 }),

  // Lineup: the heroes are those of the stage, and can only change places
  20004: inRun(
    (run, { heroIds }: { heroIds: string }) => {
      const heroes = listOf(heroIds).map(Number)
      // Both sides are sorted as copies and compared as text, so 3,1,2 is accepted for 1,2,3,
      // while a missing, foreign or doubled hero gives -1. Sorting numbers as text does no harm,
      // since both sides are sorted alike.
      if (heroes.toSorted().join() !== run.lineup.toSorted().join()) return { code: -1 }
      run.lineup = heroes
      return { code: 1, heroes }
    },
    { code: -2 },
  ),
  20003: inRun(() => NO_RUN, { code: -2 }),
  20009: inRun(() => ({ code: 1 })),
  20013: inRun(({ lineup }, _, host) => ({
    code: 1,
    ownClear: Number(hasCleared(host, lineup)),
    worldFirst: worldFirst(host, lineup),
  })),
  20042: once(
    20042,
    inRun((run, { runes }: { runes: readonly string[] }) => chooseRunes(run, runes), { code: -4 }),
  ),
  20043: once(
    20043,
    inRun((run, _, host) => refreshRunes(host, run), { code: -3 }),
  ),

  // After a fight
  20012: once(
    20012,
    inRun((run, _, host) => ({ code: 1, taken: takeGains(host, run) })),
  ),
  20028: once(
    20028,
    inRun((run, _, host) => ({ code: takeGains(host, run).length ? 1 : -1 })),
  ),
  20023: once(
    20023,
    inRun((run, _, host) => refreshGains(host, run)),
  ),
  20020: inRun(run => {
    // While `alive` is false, the merchants' 20024 refuses to exchange an offer with -4.
    run.alive = true
    return { code: 1, alive: 1 }
  }),
  20029: once(
    20029,
    inRun((run, _, host) => refreshLevel(host, run)),
  ),
  20059: once(
    20059,
    inRun((run, ask: { replacedCardId: number }, host) => takeLevel(host, run, ask.replacedCardId)),
  ),
  20058: once(
    20058,
    inRun((run, { cardId }: { cardId: number }) =>
      takeSpecialLevel(run, cardId) === 1 ? { code: 1, cardId } : NO_RUN,
    ),
  ),
  20060: once(
    20060,
    inRun(run => ({ code: takeSpecialLevel(run) })),
  ),
  20030: (_, host) => {
    const run = runOf(host)
    // Closing without a run is simply skipped, and no answer body is sent in either case.
    if (run) closeLevel(host, run)
  },

  // The end
  20011: once(
    20011,
    inRun((run, _, host) => settle(host, run)),
  ),
  20017: once(
    20017,
    inRun((run, _, host) => giveUp(host, run)),
  ),
  20041: inRun(run => {
    run.canSettle = true
    return { code: 1 }
  }),

  // Clears, and strategies that are shared
  20016: (_, host) => ownClears(host),
  20049: (_, host) => ownStrategies(host),
  20048: ({ recordId }, host) => {
    const code = share(host, recordId)
    // The record id goes back only when sharing worked; otherwise the client gets the bare code
    // from `share`.
    return code === 1 ? { code, recordId } : { code }
  },
  // `delete` tells whether the record was there, so withdrawing it a second time gives -1.
  20050: ({ recordId }, { account }) =>
    account.adventure.shared.delete(recordId) ? { code: 1, recordId } : { code: -1 },
  20051: ({ page, authorUid, heroIds }, host) => strategies(host, page, authorUid, heroIds),
  20055: ({ recordId }, host) => strategyOf(host, recordId),
  20052: inRun((run, { recordId }: { recordId: string }, host) => {
    // The lookup serves just as a test that the strategy can be had; the run then keeps its id,
    // not its content.
    if (strategyOf(host, recordId).code !== 1) return NO_RUN
    run.strategyId = recordId
    return { code: 1, recordId }
  }),
  20053: inRun(run => {
    run.strategyId = ''
    return { code: 1 }
  }),
}
