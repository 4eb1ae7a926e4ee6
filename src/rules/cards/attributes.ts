import { cellsOf, toArray } from './cells'
import { enumx } from './enumx'
import type { CardPlayerVO, Cell, EffectOperation, EffectOptions } from './records'
import { factor, getBuffUuid } from './utils'

/** The card that gives the attribute; only its id is needed. */
interface Source {
  cardID: Cell
}

/** An attribute gain from which a card buff is made. */
interface AttributeGrant extends Source {
  target: Cell
  value: string // attribute|kind|amount
  isAdd: number
  percentAdd: number
}

/** Raises or lowers a hero attribute, as one half of the card says. */
export function cr_card_giveHeroAddAttribute(options: EffectOptions, isAdd = 1) {
  const { target, count } = cellsOf(options.cardData, options.baseOrTrigger)
  cr_card_giveHeroAddAttribute_value(options.willAddBuffs, options.ivo, options.cardData, target, String(count), isAdd)
}

/** Gives a player's heroes an attribute, written attribute|kind|amount with kind 1 flat or 2 a fraction. */
export function cr_card_giveHeroAddAttribute_value(
  operations: EffectOperation[],
  record: CardPlayerVO,
  card: Source,
  target: Cell,
  attribute: string,
  isAdd = 1,
) {
  const value = soundAttribute(attribute, card)
  cr_card_fn_hero_attribute(operations, record, {
    cardID: card.cardID,
    target,
    value,
    isAdd,
    percentAdd: factor(record),
  })
}

function cr_card_fn_hero_attribute(operations: EffectOperation[], record: CardPlayerVO, grant: AttributeGrant) {
  const { cardID, target, value: values, isAdd, percentAdd } = grant
  const buff = {
    uuid: getBuffUuid(),
    cardID,
    type: enumx.cardRoomCardBuffType.hero1Attribute,
    ...attributeFields(target, values, isAdd),
    target,
    values,
    percentAdd,
    isAdd,
  }
  operations.push({ fn: enumx.cardEffectFunType.cardBuffAdd, t: record, p: [buff] })
}

/** Buffs with the same key raise the same attribute of the same heroes. */
export function attributeFields(target: Cell, values: string, isAdd: number) {
  const [attribute, kind, amount] = toArray(values)
  return { key: `${target}^${attribute}|${kind}^${isAdd}`, value: Number(amount) }
}

/** An amount that is no number is reported and counts as 0, so that it spoils no sum. */
export function soundAttribute(values: string, row: object) {
  const [attribute, kind, amount] = toArray(values)
  if (Number.isFinite(Number(amount))) return values
  console.error('giveHeroAddAttribute_value 增加属性NaN', row)
  return `${attribute}|${kind}|0`
}
