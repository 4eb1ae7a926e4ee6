import {
  type CardBuff,
  type CardPlayerVO,
  type CardRow,
  crCalOutCardCost,
  crCalOutCardEffect,
  type EffectOperation,
  enumx,
} from '../../../src/rules/cards'
import type { Match, Side } from '../Match'
import { optionsOf } from './cards'
import { cardTable } from './tables'

const { playCard, discard } = enumx.outCardType
const fn = enumx.cardEffectFunType
const buffs = enumx.cardRoomCardBuffType
const GIVES_ENERGY = 1
const ON_DISCARD = 1

/** What the effects of cards are worth, in experience. */
const WORTH = { energy: 15, card: 30, lastingRefill: 75, attribute: 45, buff: 25, other: 5 }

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
      if (buff.type === buffs.nextRound1AddCardNum) return buff.value * WORTH.card
      return buff.type === buffs.hero1Attribute ? WORTH.attribute : WORTH.buff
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

/** A copy on which a card can be tried: the rules note some cards while they work out what they bring. */
const toTry = (record: CardPlayerVO): CardPlayerVO => ({
  ...record,
  out_count_double_effect_card: [...record.out_count_double_effect_card],
  fightHeroVOS: [...record.fightHeroVOS],
})

function worthOfUse(match: Match, side: Side, row: CardRow, type: number) {
  const options = optionsOf(match, side, row, type)
  const { calBfs } = crCalOutCardEffect({ ...options, ivo: toTry(options.ivo), evo: toTry(options.evo) })
  const own = Object.values(calBfs).filter(({ t }) => t.uid === side.uid)
  return own.reduce((sum, operation) => sum + worthOf(operation), 0)
}

const costOf = (match: Match, side: Side, row: CardRow) =>
  row.typeEn === GIVES_ENERGY ? 0 : crCalOutCardCost(optionsOf(match, side, row, playCard))

/** What a card costs and is worth when it is played, and when it is thrown away if it has an effect then. */
const usesOf = (match: Match, side: Side, row: CardRow) =>
  (row.trigger === ON_DISCARD ? [playCard, discard] : [playCard]).map(type => ({
    type,
    cardId: row.cardID,
    cost: type === playCard ? costOf(match, side, row) : 0,
    worth: worthOfUse(match, side, row, type),
  }))

/** All that a side can do with the cards in its hand; the best comes first. */
export const readHand = (match: Match, side: Side) =>
  side.record.handCardArray
    .flatMap(({ cardID }) => cardTable.get(cardID) ?? [])
    .flatMap(row => usesOf(match, side, row))
    .sort((one, two) => two.worth - one.worth)

export const worthOfCard = (match: Match, side: Side, row: CardRow) =>
  Math.max(...usesOf(match, side, row).map(({ worth }) => worth))
