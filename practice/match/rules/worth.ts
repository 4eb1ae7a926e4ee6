import {
  type CardBuff,
  type CardPlayerVO,
  type CardRow,
  crCalOutCardCost,
  crCalOutCardEffect,
  type EffectOperation,
  enumx,
} from '../../../src/rules/cards'
import { listOf } from '../../amounts'
import { ATTRIBUTE } from '../../battle/attributes'
import type { Match, Side } from '../Match'
import { optionsOf } from './cards'
import { cardTable, heroLevels } from './tables'

const { playCard, discard } = enumx.outCardType
const fn = enumx.cardEffectFunType
const buffs = enumx.cardRoomCardBuffType

/** Experience at which the levels of a hero begin, and with which the last one is full. */
const LEVELS = [0, 60, 160, 310, 510, 660]
const GIVES_ENERGY = 1
const ON_DISCARD = 1

/** What the effects of cards are worth, in experience. */
const WORTH = { energy: 15, card: 30, lastingRefill: 75, other: 5 }

/** What one point of an attribute is worth for one hero. */
const WORTH_OF_ATTRIBUTE: Record<number, number> = {
  [ATTRIBUTE.health]: 0.2,
  [ATTRIBUTE.attack]: 2,
  [ATTRIBUTE.spellPower]: 2,
  [ATTRIBUTE.attackSpeed]: 500,
  [ATTRIBUTE.armour]: 1,
  [ATTRIBUTE.resistance]: 1,
  [ATTRIBUTE.critical]: 60,
  [ATTRIBUTE.magicPenetration]: 5,
}

/** What a buff is worth for each point of its value; costs are lowered by negative ones. */
const WORTH_OF_BUFF: Record<number, number> = {
  [buffs.nextRound1AddCardNum]: WORTH.card,
  [buffs.nextCard_1extra_energy_cost]: -WORTH.energy,
  [buffs.curRound_allEnergyExtraCost]: -2 * WORTH.energy,
  [buffs.nextRound_allEnergyExtraCost]: -2 * WORTH.energy,
  [buffs.allRoundOnlyCardEnergyCostChange]: -WORTH.energy,
  [buffs.nextCard_1effect_percent_add]: 60,
  [buffs.nextCard_1extra_trigger_effect_num]: 30,
  [buffs.nextCard_1extra_base_effect_num]: 60,
  [buffs.nextCard_1extra_all_effect_num]: 60,
}

function worthOfBuff({ fightHeroVOS }: CardPlayerVO, { type, value, target = 0, values = '', isAdd }: CardBuff) {
  if (type !== buffs.hero1Attribute) return value * (WORTH_OF_BUFF[type] ?? WORTH.other)
  const [attribute, , amount] = listOf(values).map(Number)
  const reached = fightHeroVOS.filter(({ heroID }) => {
    const { race, duty } = heroLevels.get(heroID) ?? {}
    return [heroID, race, duty].includes(Number(target))
  }).length
  return (isAdd ? 1 : -1) * reached * amount * (WORTH_OF_ATTRIBUTE[attribute] ?? 0)
}

/** Experience counts half as long as the next level isn't reached: until then a fight shows nothing of it. */
const worthOfExperience = (experience: number) =>
  (experience + (LEVELS.findLast(level => level <= experience) ?? 0)) / 2

function worthOf({ fn: code, t: record, p: [first, second] }: EffectOperation) {
  const buff = first as CardBuff
  switch (code) {
    case fn.expAdd: {
      const held = record.expArray[first as number] ?? 0
      return worthOfExperience(held + Number(second)) - worthOfExperience(held)
    }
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
      return worthOfBuff(record, buff)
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
  const worths = Object.values(calBfs).map(it => (it.t.uid === side.uid ? worthOf(it) : -worthOf(it)))
  return worths.reduce((sum, worth) => sum + worth, 0)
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
