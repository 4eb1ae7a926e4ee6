/*
 * Judges hero picks for the player's own side and suggests lineups to pick from. Both kinds of
 * pick go through `judged`, which differs only in the final flag and in the step that follows a
 * good verdict. Suggestions are built on each request from the hero table, while the account
 * stores just the names that were chosen.
 */
import type { Field, Host } from '../host'
import { confirmPick, considerPick } from '../match/entry'
import type { Match } from '../match/Match'
import { runningIn } from '../match/Matches'
import { judgeChoice } from '../match/rules/pick'
import { constants, heroes } from '../world'
/** The hero pick, and the lineups that it suggests. */
export const pick: Field = {
  3171: (ask, host) => judged(host, ask, true, match => confirmPick(host, match, match.own, ask.heroes)),
  3172: (ask, host) => judged(host, ask, false, match => considerPick(match, match.own, ask.heroes)),
  2848: (_, { now }) => ({ lineups: suggestedLineups(now()) }),
  // Walks the stored names, so the answer keeps the order of the account rather than that of the
  // suggestions; unknown names yield nothing.
  2849: (_, { account, now }) => ({
    lineups: account.suggestedLineups.flatMap(used => suggestedLineups(now()).filter(({ name }) => name === used)),
  }),
  2850: (ask, { account }) => {
    account.suggestedLineups = [...ask.names]
    return { names: account.suggestedLineups }
  },
  // A hero who stands in several decks is listed once, at the first place found.
  2851: (_, { account }) => ({
    heroes: [...new Set(account.decks.flatMap(deck => deck.heroes.map(({ heroId }) => heroId)))],
  }),
  7950: (_, { account }) => ({ wins: account.pickWins }),
}

interface PickRequest {
  mode: number
  heroes: readonly number[]
}

function judged<T>(host: Host, { mode, heroes }: PickRequest, isFinal: boolean, accept: (match: Match) => T) {
  const match = runningIn(host.matches, mode)
  if (!match) return { code: -1 }
  // The verdict comes before `accept`, so heroes that are refused never reach `confirmPick` or
  // `considerPick`.
  const code = judgeChoice(match, match.own, heroes, isFinal)
  return code === 1 ? accept(match) : { code }
}

/** A lineup of each race, under its name in simplified and traditional Chinese. */
const lineupNames: Record<number, [string, string]> = {
  51: ['元素潮汐', '元素潮汐'],
  52: ['节气轮转', '節氣輪轉'],
  53: ['荒野獠牙', '荒野獠牙'],
  54: ['齿轮齐鸣', '齒輪齊鳴'],
  55: ['月下行者', '月下行者'],
}

/** Heroes that everybody begins with. */
const firstLineup = { name: '初次启航', name2: '初次啟航', heroes: constants.cardGroup_defaultInitHero.slice(0, 5) }

const suggestedLineups = (time: number) => {
  const lineups = Object.entries(lineupNames).map(([race, [name, name2]]) => {
    const lineup = [...heroes.values()].filter(hero => hero.race === Number(race)).slice(0, 5)
    return { name, name2, heroes: lineup.map(({ id }) => id) }
  })
  // The starting lineup leads the list, and all of them carry the same time.
  return [firstLineup, ...lineups].map(lineup => ({ ...lineup, time }))
}
