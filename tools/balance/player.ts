import { lineupOf, type Match, Phase, type Side, Status } from '../../practice/match/Match'
import { nextUse } from '../../practice/match/rules/opponent'
import { picksOf } from '../../practice/match/rules/pick'
import { cardTable, firstRune, heroLevels } from '../../practice/match/rules/tables'
import { draw } from '../../practice/random'
import { heroes, runes } from '../../practice/world'
import type { Table } from './Table'

const DISCARD = 2

/** Does the next thing that the match expects of the player. Gives false when it is the server's turn. */
export function actInMatch(table: Table, match: Match) {
  const { own, mode, pick, status, phase } = match
  if (status === Status.picking && pick?.turns[0]?.uid === own.uid) {
    table.ask(3171, { mode, heroes: chooseHeroes(table, match) })
  } else if (status === Status.loading && own.loaded < 100) table.ask(3140, { mode, percent: 100 })
  else if (status === Status.connecting && !own.entered) table.ask(7301, { mode })
  else if (status === Status.fighting && phase === Phase.choice && !own.chosen) table.ask(4025, { mode, cards: [] })
  else if (status === Status.fighting && phase === Phase.play && !own.finished) {
    lineUp(table, match)
    shop(table, match)
    playHand(table, match)
    table.ask(4326, { mode })
  } else return false
  return true
}

/** Takes heroes of the race of which the player has most. */
function chooseHeroes({ random }: Table, match: Match) {
  const { own, pick } = match
  const raceOf = (id: number) => heroes.get(id)?.race
  const kin = (id: number) => [...own.pool.keys()].filter(other => raceOf(other) === raceOf(id)).length
  return draw(own.pool.keys(), own.pool.size, random)
    .filter(id => !picksOf(match, own).includes(id))
    .sort((one, two) => kin(two) - kin(one))
    .slice(0, pick?.turns[0].count)
}

/** Places the heroes with the most health in front. */
function lineUp(table: Table, { own, mode }: Match) {
  const health = (id: number) => heroLevels.get(id)?.hp ?? 0
  const lineup = lineupOf(own).toSorted((one, two) => health(two.heroID) - health(one.heroID))
  table.ask(4019, { mode, heroes: lineup.map(({ heroID }, index) => ({ heroId: heroID, position: index + 1 })) })
}

/** Buys everything that some hero can use, for the heroes with the most experience first. */
function shop(table: Table, { own, mode }: Match) {
  const { expArray } = own.record
  const best = Object.keys(expArray)
    .map(Number)
    .sort((one, two) => expArray[two] - expArray[one])
  for (const [supplyIndex, { id, type }] of own.offers.entries()) {
    const buyers = type === 'rune' ? [runes.get(firstRune(id)) ?? 0] : type === 'prop' ? [] : best
    buyers.some(heroId => table.ask(4309, { mode, supplyIndex, heroId, otherHeroId: 0, runeId: '' }).code === 1)
  }
}

function playHand(table: Table, match: Match) {
  const { own, mode } = match
  let isShort = false
  for (let use = nextUse(match, own); use; use = nextUse(match, own)) {
    const { code } = table.ask(4003, { mode, type: use.type, cardId: String(use.cardId) })
    // some cards are better thrown away
    isShort ||= use.type === DISCARD && !cardTable.get(use.cardId)?.trigger
    if (code !== 1) throw new Error(`card ${use.cardId} is refused: ${code}`)
    const choice = choiceOf(own)
    if (choice) table.ask(choice.id, { mode, cardId: choice.cardId })
  }
  table.turns.push(isShort)
}

/** When the card just played lets the player take another: the message that does, and his choice. */
export function choiceOf({ record, drawPile, discardPile }: Side) {
  if (record.status_selectXTakeCard_selectACard)
    return { id: 4318, cardId: record.cardArray_selectXTakeCard_selectACard[0] } as const
  if (record.status_fromThrowSelectXCardToHand) return { id: 4319, cardId: discardPile[0] } as const
  if (record.status_fromTakeSelectXCardToHand) return { id: 4320, cardId: drawPile[0] } as const
}
