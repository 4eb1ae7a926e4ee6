/*
 * Queues operations on the hand and the piles; no card moves here. The operation code names the
 * move, and the payload is a plain 1, the number in the count cell or the played card's id.
 */
import { amount, whole } from '../cells'
import { enumx } from '../enumx'
import { give } from '../give'
import { type CardEffect, type CardEffects, cells } from './effect'

const fn = enumx.cardEffectFunType

/**
 * Must not be empty: runOften keeps a result only if it is truthy, and so carries this mark past
 * later runs that return nothing.
 */
const LEFT_THE_DECK = '永久性移除牌库'

const once =
  (operation: number): CardEffect =>
  options =>
    give(options, operation, 1)

const cards =
  (operation: number): CardEffect =>
  options =>
    give(options, operation, amount(cells(options).count))

/**
 * When a card is repeated through effect 34, cardData is the repeated card, so its id goes out.
 */
const thisCard =
  (operation: number): CardEffect =>
  options =>
    give(options, operation, options.cardData.cardID)

const kill: CardEffect = options => {
  give(options, fn.killThisHandCard, options.cardData.cardID)
  return LEFT_THE_DECK
}

/** Cards moving between the hand, the draw pile ("take") and the discard pile ("throw"). */
export const piles: CardEffects = {
  f18: options => give(options, fn.deleteTakeToThrow, whole(cells(options).count)),
  f19: options => give(options, fn.randomGiveupOtherHandCard, options.cardData.cardID, whole(cells(options).count)),
  f20: thisCard(fn.giveupFirstHandCard),
  f21: thisCard(fn.giveupAllHandCard),
  f22: kill,
  f23(options) {
    const price = amount(cells(options).count)
    // Energy equal to the price is enough; with less, neither operation is queued and no mark is
    // returned.
    if (options.ivo.cur_energy < price) return
    give(options, fn.energyReduce, price)
    return kill(options)
  },
  f37: cards(fn.throwRandomXNumToTake),
  f63: once(fn.exchangeTwoHeroExp),
  f67: cards(fn.fromTakeSelectXCardToThrow),
  f68: once(fn.exchangeTakeThrow),
  f69: cards(fn.selectXTakeCard_selectACard),
  f71: cards(fn.fromThrowSelectXCardToHand),
  f73: cards(fn.fromTakeSelectXCardToHand),
  f74: cards(fn.fromThrowSelectXCardToTake),
  f80: once(fn.washCard),
}
