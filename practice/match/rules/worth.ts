import {
  type CardBuff,
  type CardRow,
  crCalOutCardCost,
  crCalOutCardEffect,
  type EffectOperation,
  enumx,
} from '../../../src/rules/cards'
import type { Match, Side } from '../Match'
import { optionsOf } from './cards'
import { cardTable } from './tables'

const { playCard } = enumx.outCardType
const fn = enumx.cardEffectFunType
const buffs = enumx.cardRoomCardBuffType
const GIVES_ENERGY = 1

/** What the effects of cards are worth, in experience. */
const WORTH = { energy: 30, card: 45, lastingRefill: 75, buff: 50, other: 5 }

function worthOf({ fn: code, t: record, p: [first, second] }: EffectOperation) {
  const buff = first as CardBuff
  switch (code) {
    case fn.expAdd:
      return Number(second)
    case fn.energyAdd:
    case fn.energyChange:
      return Number(first) * WORTH.energy
    case fn.energyReduce:
      return -Number(first) * WORTH.energy
    case fn.addCardNumAdd:
      return buff.value * WORTH.card
    case fn.extraAddCardNumAdd:
      return buff.value * WORTH.lastingRefill
    case fn.cardBuffAdd:
      return buff.type === buffs.nextRound1AddCardNum ? buff.value * WORTH.card : WORTH.buff
    case fn.cardBuffRemove:
      return 0
    case fn.selectXTakeCard_selectACard:
    case fn.fromThrowSelectXCardToHand:
    case fn.fromTakeSelectXCardToHand:
      return WORTH.card
    case fn.randomGiveupOtherHandCard:
    case fn.giveupFirstHandCard:
      return record.handCardArray.length > 1 ? -WORTH.card : 0
    case fn.giveupAllHandCard:
      return (1 - record.handCardArray.length) * WORTH.card
    default:
      return WORTH.other
  }
}

/** The cards in a side's hand, each with its cost and what it is worth; the best comes first. */
export function readHand(match: Match, side: Side) {
  const { record } = side
  return record.handCardArray
    .flatMap(({ cardID }) => cardTable.get(cardID) ?? [])
    .map(row => ({ cardId: row.cardID, cost: costOf(match, side, row), worth: worthOfCard(match, side, row) }))
    .sort((one, two) => two.worth - one.worth)
}

const costOf = (match: Match, side: Side, row: CardRow) =>
  row.typeEn === GIVES_ENERGY ? 0 : crCalOutCardCost(optionsOf(match, side, row, playCard))

export function worthOfCard(match: Match, side: Side, row: CardRow) {
  const { calBfs } = crCalOutCardEffect(optionsOf(match, side, row, playCard))
  const own = Object.values(calBfs).filter(({ t }) => t === side.record)
  return own.reduce((sum, operation) => sum + worthOf(operation), 0)
}
