import { isFight, kindNumber } from '../../src/adventure/events/kinds'
import { act, type Choice } from '../adventure/actions'
import { chapterStart, finish, newInfo, tellBoard } from '../adventure/events'
import { payRefresh } from '../adventure/holdings'
import { once } from '../adventure/repeats'
import { opponents } from '../adventure/tables'
import { type Field, type Host, unanswered } from '../host'

export const runOf = ({ account }: Host) => account.adventure.run

/** The event with this id on the board of the run. */
export const eventOf = (host: Host, id: string) =>
  [...(runOf(host)?.board.values() ?? [])].find(event => event.id === id)

/** The events of a run, and what the player does with them. */
export const events: Field = {
  20008: once(20008, ({ eventId, choice }, host) => {
    const run = runOf(host)
    const event = eventOf(host, eventId)
    if (!run) return { code: -1 }
    if (!event) return { code: -3 }
    if (!run.alive) return { code: -4 }
    if (host.matches.running) return { code: -18 }
    return act(host, run, event, (choice || {}) as Choice)
  }),

  20007: ({ eventId }, host) => {
    const run = runOf(host)
    const event = eventOf(host, eventId)
    if (!run) return { code: -1 }
    if (!event) return { code: -3 }
    if (isFight(kindNumber(event.kind)) || event.kind === 'toNextChapter') return { code: -4 }
    finish(host, run, event)
    return { code: 1, eventId }
  },

  /** Exchanges the opponent of a fight for universal tickets. */
  20045: once(20045, ({ eventId }, host) => {
    const run = runOf(host)
    const event = eventOf(host, eventId)
    if (!run || !event) return { code: -1 }
    if (!isFight(kindNumber(event.kind))) return { code: -4 }
    if (!event.info.isCanRefresh) return { code: -2 }
    if (!payRefresh(host, run)) return { code: -3 }
    event.info = newInfo(run, event.kind, host.random)
    tellBoard(host, run)
    return { code: 1, eventId, enemyLineup: opponents.get(event.info.enemyID ?? 0)?.heroTeam ?? '' }
  }),

  20005: (_, host) => {
    const run = runOf(host)
    if (run) tellBoard(host, run)
  },
  20006: unanswered,
  20010: (_, host) => {
    const run = runOf(host)
    return run && chapterStart(run)
  },
  20025: ({ index }, { account }) => ({ difficulty: index, clears: account.adventure.clears.length }),
}
