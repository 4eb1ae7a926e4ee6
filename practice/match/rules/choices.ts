import type { CardPlayerVO } from '../../../src/rules/cards'
import { draw } from '../../random'
import { type Match, Phase, type Side } from '../Match'
import { countPiles, move, takeInHand } from './piles'

interface Choice {
  /** Field of the player's record that holds the number of cards to choose. */
  pending: keyof CardPlayerVO & `status_${string}`
  from: 'drawPile' | 'discardPile'
  /** Where the cards go; into the hand, if left out. */
  to?: 'drawPile' | 'discardPile'
}

/** Choices that cards give the player, by the id of the message in which he answers. */
const choices = {
  4316: { pending: 'status_fromTakeSelectXCardToThrow', from: 'drawPile', to: 'discardPile' },
  4321: { pending: 'status_fromThrowSelectXCardToTake', from: 'discardPile', to: 'drawPile' },
  4318: { pending: 'status_selectXTakeCard_selectACard', from: 'drawPile' },
  4319: { pending: 'status_fromThrowSelectXCardToHand', from: 'discardPile' },
  4320: { pending: 'status_fromTakeSelectXCardToHand', from: 'drawPile' },
} satisfies Record<number, Choice>

/** Carries out a choice; gives the code of the answer. */
export function choose(match: Match, side: Side, id: keyof typeof choices, cards: readonly number[]): number {
  const { pending, from, to }: Choice = choices[id]
  const { record } = side
  if (match.phase !== Phase.play) return -2
  if (!record[pending]) return -4
  if (cards.length > record[pending]) return -5
  const offered = record.cardArray_selectXTakeCard_selectACard
  if (id === 4318 && !cards.every(card => offered.includes(card))) return -3
  const taken: number[] = []
  if (!move(side[from], to ? side[to] : taken, cards)) return -3
  for (const card of taken) takeInHand(side, card)
  record[pending] = 0
  record.cardArray_selectXTakeCard_selectACard = []
  endSearch(side)
  countPiles(side)
  return 1
}

export const isSearching = ({ record }: Side) =>
  record.status_fromThrowSelectXCardToHand + record.status_fromThrowSelectXCardToTake > 0

function endSearch(side: Side) {
  if (side.searching === undefined || isSearching(side)) return
  side.discardPile.push(side.searching)
  side.searching = undefined
}

/** Called after the hand has been filled up: offers cards that are still in the piles, and no more than there are. */
export function offerChoices(side: Side) {
  const { record, news, random } = side
  if (news.toOffer) record.cardArray_selectXTakeCard_selectACard = draw(side.drawPile, news.toOffer, random)
  for (const { pending, from } of Object.values(choices)) {
    if (record[pending] <= side[from].length) continue
    record[pending] = side[from].length
    news.nothingDiscarded ||= from === 'discardPile' && !record[pending]
  }
  endSearch(side)
}

export const isChoosing = ({ record }: Side) => Object.values(choices).some(({ pending }) => record[pending] > 0)

/** Drops open choices: a player who runs out of time chooses nothing. */
export function dropChoices(side: Side) {
  const { record } = side
  for (const { pending } of Object.values(choices)) record[pending] = 0
  record.cardArray_selectXTakeCard_selectACard = []
  endSearch(side)
}
