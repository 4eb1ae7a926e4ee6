import { newDeck } from '../../practice/account/decks'
import { Mode } from '../../practice/match/Match'
import { lineupOf } from '../../practice/others'
import type { Rates } from './fights'
import { once } from './once'
import { actInMatch } from './player'
import { Table } from './Table'

/** Number of matches that a player plays in a row. His opponents get better as he wins. */
const SERIES = 5

/** Plays the match that is about to begin, until its result. Gives whether the player has won. */
export function playMatch(table: Table) {
  for (;;) {
    const { running } = table.matches
    if (!running || !actInMatch(table, running)) table.wait()
    const result = table.takeResult()
    if (result) return result.winnerUid === table.account.uid
  }
}

/** Shares of matches that a player wins in this mode, and of his turns in which energy is short. */
const ratesIn = once((newcomer: boolean, mode: number, matches: number) => {
  const turns: boolean[] = []
  let won = 0
  for (let seed = 0; seed < matches / SERIES; seed++) {
    const table = new Table(seed, newcomer)
    const { account, random } = table
    // after two months a player has a deck of his own, put together like those of the other players
    if (!newcomer) account.decks[0] = newDeck(lineupOf([...account.heroes.keys()], random))
    for (let match = 0; match < SERIES; match++) {
      const refusal = table.ask(3001, { mode, isGuide: 0 })
      if (refusal) throw new Error(`no match begins: ${refusal.opponent}`)
      won += playMatch(table) ? 1 : 0
    }
    turns.push(...table.turns)
  }
  return { won: won / (Math.ceil(matches / SERIES) * SERIES), short: turns.filter(Boolean).length / turns.length }
})

/** Shares of matches won by a beginner, or by a player after two months. */
const ratesOf = (newcomer: boolean, matches: number): Rates =>
  new Map([
    ['ranked', ratesIn(newcomer, Mode.pick, matches).won],
    ['crazy', ratesIn(newcomer, Mode.crazy, matches).won],
  ])

export const newcomerRates = (matches: number) => ratesOf(true, matches)
export const veteranRates = (matches: number) => ratesOf(false, matches)

/** Shares of turns in which a player has to throw a card away, since he can't pay for it. */
export const energyRates = (matches: number): Rates =>
  new Map(
    [true, false].flatMap(newcomer => {
      const who = newcomer ? 'a beginner' : 'after two months'
      return [
        [`ranked, ${who}`, ratesIn(newcomer, Mode.pick, matches).short],
        [`crazy, ${who}`, ratesIn(newcomer, Mode.crazy, matches).short],
      ]
    }),
  )
