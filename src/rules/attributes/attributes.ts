import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import type { Cell } from '../../data/rows'
import { isDecimals } from '../../framework/utils/texts'

/** Every hero attribute by id: the key of its name and its picture, in the order in which names are compared. */
const ATTRIBUTES: Record<number, [key: WordKey, icon?: string]> = {
  1: ['TIPUTILS_ATTRIBUTE_SMZ', 'ic_shengmingzhi2'], // health
  2: ['TIPUTILS_ATTRIBUTE_GJL', 'ic_gongjili2'], // attack
  3: ['TIPUTILS_ATTRIBUTE_FQ', 'ic_faqiang2'], // spell power
  4: ['TIPUTILS_ATTRIBUTE_GS', 'ic_gongsu2'], // attack speed
  5: ['TIPUTILS_ATTRIBUTE_SC', 'ic_shecheng2'], // range
  6: ['TIPUTILS_ATTRIBUTE_HJ', 'ic_hujia2'], // armour
  7: ['TIPUTILS_ATTRIBUTE_MK', 'ic_mokang2'], // magic resistance
  8: ['TIPUTILS_ATTRIBUTE_YS', 'ic_yisu2'], // move speed
  9: ['TIPUTILS_ATTRIBUTE_MZL', 'ic_mingzhong2'], // hit rate
  10: ['TIPUTILS_ATTRIBUTE_SBL', 'ic_shanbi2'], // dodge rate
  11: ['TIPUTILS_ATTRIBUTE_BJL', 'ic_baojilv2'], // critical rate
  12: ['TIPUTILS_ATTRIBUTE_BS', 'ic_baojishanghai2'], // critical damage
  13: ['TIPUTILS_ATTRIBUTE_JR', 'ic_jianren2'], // tenacity
  14: ['TIPUTILS_ATTRIBUTE_ZS'], // damage increase
  15: ['TIPUTILS_ATTRIBUTE_JS'], // damage reduction
  16: ['TIPUTILS_ATTRIBUTE_CJ', 'ic_chuanjia2'], // armour penetration
  17: ['TIPUTILS_ATTRIBUTE_FC', 'ic_fachuan2'], // magic penetration
  18: ['TIPUTILS_ATTRIBUTE_SHJS'], // damage taken
  19: ['TIPUTILS_ATTRIBUTE_CD'], // cooldown
  24: ['TIPUTILS_ATTRIBUTE_LQSJ', 'ic_lengquesuojian'], // cooldown reduction
  100: ['TIPUTILS_ATTRIBUTE_WZCF', 'ic_wangzhecifu'], // king's blessing
}

/** Kind of a bonus written as a fraction; 1 is a flat one. */
export const PERCENT = 2

/** Attack speed, damage increase and damage reduction, whose bonuses are percentages even if marked as flat. */
const ALWAYS_PERCENT = [4, 14, 15]

const attributeOf = (type: Cell) => ATTRIBUTES[Number.parseInt(String(type), 10)]

/** The attribute's name; empty for an id that names none. */
export function getElementName(type: Cell): string {
  const attribute = attributeOf(type)
  return attribute ? LanguageUtils.fylabels(Words[attribute[0]]) : ''
}

export function getAttrIcon(type: Cell): string | undefined {
  const icon = attributeOf(type)?.[1]
  return icon && `hero_scene/${icon}.png`
}

/** The id of the attribute with this name. */
export function getAttrNumber(name: string): number | undefined {
  const id = Object.keys(ATTRIBUTES).find(type => getElementName(type) === LanguageUtils.fylabels(name))
  return id === undefined ? undefined : Number(id)
}

/** How a bonus counts: 1 flat, 2 as a fraction. */
export const percentIncrease = (type: Cell, kind: Cell): number =>
  ALWAYS_PERCENT.includes(Number(type)) ? PERCENT : Number(kind)

/** An attribute as the server has it, ready to be shown; the lower bound holds for fractions only. */
export function getAttributeValue<T extends number | undefined>(value: T, decimals = 2, min = 0): T | number | string {
  if (value === undefined || !isDecimals(value)) return value
  const text = value.toFixed(decimals || 2)
  return min ? Math.max(Number(text), min) : text
}
