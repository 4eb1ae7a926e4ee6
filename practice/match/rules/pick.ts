import { draw } from '../../random'
import { constants, heroes } from '../../world'
import { type Match, type Pick, type Side, sidesOf } from '../Match'
import { isSkilful } from './opponent'
import { field } from './sides'

/** Heroes picked in each turn; the players take turns. */
const TURNS = [1, 2, 2, 2, 2, 1]

export function newPick(first: Side, second: Side, since: number): Pick {
  return {
    lineups: new Map([first, second].map(({ uid }) => [uid, []])),
    turns: TURNS.map((count, turn) => ({ uid: [first, second][turn % 2].uid, count })),
    choice: [],
    since,
  }
}

export const picksOf = ({ pick }: Match, { uid }: Side) => pick?.lineups.get(uid) ?? []

/** Refusal code of a choice, 1 for a good one; a tentative one may be incomplete. */
export function judgeChoice(match: Match, side: Side, choice: readonly number[], isFinal: boolean) {
  const turn = match.pick?.turns[0]
  if (!turn) return -7
  if (turn.uid !== side.uid) return -2
  if (choice.some(hero => !heroes.has(hero))) return -3
  if (choice.length > turn.count || (isFinal && choice.length < turn.count)) return -4
  if (choice.some(hero => !side.pool.has(hero))) return -5
  if (new Set([...picksOf(match, side), ...choice]).size < picksOf(match, side).length + choice.length) return -6
  return 1
}

/** Fills up a choice at random; with `looksForKin`, heroes of races that the lineup already has come first. */
export function fillChoice(match: Match, side: Side, looksForKin = true): number[] {
  const { choice = [], turns = [] } = match.pick ?? {}
  const taken = [...picksOf(match, side), ...choice]
  const races = taken.map(hero => heroes.get(hero)?.race)
  const free = draw(side.pool.keys(), side.pool.size, side.random).filter(hero => !taken.includes(hero))
  const isKin = (hero: number) => Number(looksForKin && races.includes(heroes.get(hero)?.race))
  const wanted = free.toSorted((one, two) => isKin(two) - isKin(one))
  return [...choice, ...wanted].slice(0, turns[0]?.count)
}

/** What the computer picks: the fewer stars it has, the less it looks for heroes that fit together. */
export const computerChoice = (match: Match, side: Side) => fillChoice(match, side, isSkilful(side))

/** Ends a turn. */
export function confirm(pick: Pick, choice: readonly number[], now: number) {
  const turn = pick.turns.shift()
  if (turn) pick.lineups.get(turn.uid)?.push(...choice)
  pick.choice = []
  pick.since = now
}

/** The picked heroes take their places. */
export function fieldPicks(match: Match) {
  for (const side of sidesOf(match)) {
    field(
      side,
      picksOf(match, side).map((heroId, index) => ({ heroId, position: constants.fight_position_default[index] })),
    )
  }
}

export const nextTurn = ({ turns: [turn] }: Pick) => turn ?? { uid: 0, count: 0 }
