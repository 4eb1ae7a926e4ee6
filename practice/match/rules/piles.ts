import { crAdvEffectBuriedPoint } from '../../../src/rules/cards'
import { draw } from '../../random'
import { constants } from '../../world'
import type { CardNews, Side } from '../Match'

/** Number of cards dealt each round; the hand is filled up to it while refills are left. */
const HAND = 3
/** The kind of bought help with which the opening hand is drawn again free of charge. */
const FREE_REDRAW = 2

export const noNews = (): CardNews => ({
  dealt: [],
  drawn: 0,
  lost: [],
  shuffled: false,
  toDraw: 0,
  toDiscard: 0,
  toOffer: 0,
  swapped: [],
  nothingDiscarded: false,
})

/** Notes the sizes of the piles in the record, where the card rules read them. */
export function countPiles({ record, drawPile, discardPile, removed }: Side) {
  record.card_length_take = drawPile.length
  record.card_length_throw = discardPile.length
  record.card_length_kill = removed.length
}

/** Shuffles the discard pile into the draw pile. */
export function reshuffle(side: Side) {
  const cards = [...side.drawPile, ...side.discardPile]
  side.drawPile = draw(cards, cards.length, side.random)
  side.discardPile = []
  side.news.shuffled = true
  crAdvEffectBuriedPoint.bp_washCardByForEverAddCardNumToEnergyChange(side.record)
}

/** Puts a card into the hand; `rv`, from 0 to 1, decides its random amounts. */
export function takeInHand(side: Side, cardID: number) {
  side.record.handCardArray.push({ cardID, rv: side.random() })
  side.news.drawn++
}

/** Deals cards from the draw pile, as far as there are any. */
export function deal(side: Side, count: number) {
  for (let dealt = 0; dealt < count; dealt++) {
    if (!side.drawPile.length && side.discardPile.length) reshuffle(side)
    const card = side.drawPile.pop()
    if (card === undefined) return
    takeInHand(side, card)
    side.news.dealt.push(card)
  }
}

export function dealHand(side: Side) {
  deal(side, HAND)
  countPiles(side)
}

/** Fills up the hand until the refills of the round are used up. */
export function refill(side: Side) {
  const { record } = side
  while (record.handCardArray.length < HAND && record.addCardNum > 0) {
    const before = record.handCardArray.length
    deal(side, 1)
    if (record.handCardArray.length === before) return
    record.addCardNum--
    record.curRoundHasSendCardNum++
  }
}

/** Takes one card of this id out of the hand; false when there is none. */
export function leaveHand({ record }: Side, cardID: number) {
  const index = record.handCardArray.findIndex(card => card.cardID === cardID)
  if (index >= 0) record.handCardArray.splice(index, 1)
  return index >= 0
}

/** What it costs to draw another opening hand, in universal tickets. */
export const redrawCost = ({ props }: Side) =>
  props.has(FREE_REDRAW) ? 0 : constants.universalCoupon_refreshSelectCard_cost

/** Puts the whole hand back and deals another; gives the new one. */
export function redraw(side: Side) {
  const { record, news } = side
  const old = record.handCardArray.map(({ cardID }) => cardID)
  record.handCardArray = []
  deal(side, HAND)
  side.drawPile.unshift(...old)
  countPiles(side)
  // The answer names the cards, so no message has to.
  news.dealt = []
  return record.handCardArray.map(({ cardID }) => cardID)
}

/** Puts hand cards on the discard pile without playing them. */
export function giveUp(side: Side, cards: readonly number[]) {
  for (const card of cards) {
    if (!leaveHand(side, card)) continue
    side.discardPile.push(card)
    side.news.lost.push(card)
  }
}

/** Moves cards from one pile to another; false when one of them is missing, and then nothing moves. */
export function move(from: number[], to: number[], cards: readonly number[]) {
  const left = [...from]
  for (const card of cards) {
    const index = left.indexOf(card)
    if (index < 0) return false
    left.splice(index, 1)
  }
  from.splice(0, from.length, ...left)
  to.push(...cards)
  return true
}
