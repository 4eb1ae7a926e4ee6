import { Mode } from '../../practice/match/Match'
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

/** How often a player wins in this mode who picks by each of these tastes in turn. */
function rateOf(newcomer: boolean, mode: number, tastes: readonly Taste[], matches: number) {
  let won = 0
  for (let seed = 0; seed < matches / SERIES; seed++) {
    const table = new Table(seed, newcomer)
    for (let match = 0; match < SERIES; match++) {
      const refusal = table.ask(3001, { mode, isGuide: 0 })
      if (refusal) throw new Error(`no match begins: ${refusal.opponent}`)
      won += playMatch(table, tastes[seed % tastes.length]) ? 1 : 0
    }
  }
  return won / (Math.ceil(matches / SERIES) * SERIES)
}

/** Against whomever the server finds: half of the beginners don't know yet which heroes fit together. */
export const newcomerRates = (matches: number): Rates =>
  new Map([
    ['ranked', rateOf(true, Mode.pick, ['kin', 'any'], matches)],
    ['crazy', rateOf(true, Mode.crazy, ['kin'], matches)],
  ])

/** The same after two months. */
export const veteranRates = (matches: number): Rates =>
  new Map([
    ['ranked', rateOf(false, Mode.pick, ['kin'], matches)],
    ['crazy', rateOf(false, Mode.crazy, ['kin'], matches)],
  ])
