import { newDeck } from '../../practice/account/decks'
import { Mode } from '../../practice/match/Match'
import { lineupOf } from '../../practice/others'
import type { Rates } from './fights'
import { actInMatch, type Taste } from './player'
import { Table } from './Table'

/** Matches that a player plays one after the other: with what he wins, his opponents get better, too. */
const SERIES = 5

/** Plays the match that is about to begin, until its result; gives whether it was won. */
export function playMatch(table: Table, taste: Taste) {
  for (;;) {
    const { running } = table.matches
    if (!running || !actInMatch(table, running, taste)) table.wait()
    const result = table.takeResult()
    if (result) return result.winnerUid === table.account.uid
  }
}

/** How often a player of this taste wins in this mode. */
function rateOf(newcomer: boolean, mode: number, taste: Taste, matches: number) {
  let won = 0
  for (let seed = 0; seed < matches / SERIES; seed++) {
    const table = new Table(seed, newcomer)
    const { account, random } = table
    // whoever has played for so long has a deck of his own, put together as the others do
    if (!newcomer) account.decks[0] = newDeck(lineupOf([...account.heroes.keys()], random))
    for (let match = 0; match < SERIES; match++) {
      const refusal = table.ask(3001, { mode, isGuide: 0 })
      if (refusal) throw new Error(`no match begins: ${refusal.opponent}`)
      won += playMatch(table, taste) ? 1 : 0
    }
  }
  return won / (Math.ceil(matches / SERIES) * SERIES)
}

/** Against whomever the server finds, for a beginner or after two months. */
const ratesOf = (newcomer: boolean, matches: number): Rates =>
  new Map([
    ['ranked, heroes of one race', rateOf(newcomer, Mode.pick, 'kin', matches)],
    ['ranked, any heroes', rateOf(newcomer, Mode.pick, 'any', matches)],
    ['crazy', rateOf(newcomer, Mode.crazy, 'kin', matches)],
  ])

export const newcomerRates = (matches: number) => ratesOf(true, matches)
export const veteranRates = (matches: number) => ratesOf(false, matches)
