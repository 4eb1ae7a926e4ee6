import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { Cell } from '../../data/rows'
import type { CardBuff } from '../cards'
import { getElementName, PERCENT } from './attributes'

/** Attributes that cards always show as percentages. */
const SHOWN_AS_PERCENT = [4, 9, 10, 11, 12, 14, 15]

/** How a card shows an attribute: 1 flat, 2 as a percentage. */
export const __specialAttrChange = (attribute: Cell, kind: Cell) =>
  SHOWN_AS_PERCENT.includes(Number(attribute)) ? PERCENT : Number(kind)

/** A fraction in whole percent. */
export const percent = (fraction: Cell) => Math.round(Number(fraction) * 100)

/** The fields of a hero-attribute buff's key. */
function partsOf(buff: Pick<CardBuff, 'key' | 'value'>) {
  const [target, attribute, isAdd] = String(buff.key).split('^')
  const [attr, kind] = attribute.split('|')
  const isPercent = __specialAttrChange(attr, kind) === PERCENT
  return { target, attr, isAdd, value: isPercent ? `${percent(buff.value)}%` : String(Math.trunc(buff.value)) }
}

/** The badge on a card for a hero attribute that it gives. */
export interface Badge {
  type: number // code of the operation
  value: Cell
  target?: Cell
  attr?: string
}

export function getValue(buff: Pick<CardBuff, 'key' | 'value'>): Omit<Badge, 'type'> {
  const { target, attr, value } = partsOf(buff)
  return { target, attr, value }
}

/** Whose attribute rises or falls, and by how much. */
export function attributeText(buff: Pick<CardBuff, 'key' | 'value'>) {
  const { target, attr, isAdd, value } = partsOf(buff)
  const { heroUtils } = Data
  const isOwnClass = heroUtils.isRace(target) || heroUtils.isProfession(target)
  const name = (isOwnClass ? Words.TIPUTILS_ZZZY_DES_1 : '') + heroUtils.valueToName(target)
  return `${name}，${getElementName(attr)}${isAdd === '0' ? '-' : '+'}${value}`
}

/** Text that floats up over a hero whose attribute has changed. */
export function getGrowLabel(bonus: string, isAdd = 1) {
  const [attr, kind, amount] = bonus.split('|')
  const value = __specialAttrChange(attr, kind) === PERCENT ? `${percent(amount)}%` : amount
  return getElementName(attr) + (isAdd ? '+' : '-') + value
}
