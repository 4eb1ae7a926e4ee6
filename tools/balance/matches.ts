import { newDeck } from '../../practice/account/decks'
import { Mode } from '../../practice/match/Match'
import { lineupOf } from '../../practice/others'
import type { Rates } from './fights'
import { actInMatch, type Taste } from './player'
import { Table } from './Table'

/** Number of matches that a player plays in a row. His opponents get better as he wins. */
const SERIES = 5

/** Plays the match that is about to begin, until its result. Gives whether the player has won. */
export function playMatch(table: Table, taste: Taste) {
  for (;;) {
    const { running } = table.matches
    if (!running || !actInMatch(table, running, taste)) table.wait()
    const result = table.takeResult()
    if (result) return result.winnerUid === table.account.uid
  }
}

/** Share of matches that a player of this taste wins in this mode. */
function rateOf(newcomer: boolean, mode: number, taste: Taste, matches: number) {
  let won = 0
  for (let seed = 0; seed < matches / SERIES; seed++) {
    const table = new Table(seed, newcomer)
    const { account, random } = table
    // after two months a player has a deck of his own, put together like those of the other players
    if (!newcomer) account.decks[0] = newDeck(lineupOf([...account.heroes.keys()], random))
    for (let match = 0; match < SERIES; match++) {
      const refusal = table.ask(3001, { mode, isGuide: 0 })
      if (refusal) throw new Error(`no match begins: ${refusal.opponent}`)
      won += playMatch(table, taste) ? 1 : 0
    }
  }
  return won / (Math.ceil(matches / SERIES) * SERIES)
}

/** Shares of matches won by a beginner, or by a player after two months. */
const ratesOf = (newcomer: boolean, matches: number): Rates =>
  new Map([
    ['ranked, heroes of one race', rateOf(newcomer, Mode.pick, 'kin', matches)],
    ['ranked, any heroes', rateOf(newcomer, Mode.pick, 'any', matches)],
    ['crazy', rateOf(newcomer, Mode.crazy, 'kin', matches)],
  ])

export const newcomerRates = (matches: number) => ratesOf(true, matches)
export const veteranRates = (matches: number) => ratesOf(false, matches)
