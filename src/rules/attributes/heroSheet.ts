import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import { getAtkSpeedValue } from '../../data/proxy/currency'
import type { Cell, HeroData } from '../../data/rows'
import { isDecimals } from '../../framework/utils/texts'
import { getAttributeValue, getAttrNumber, getElementName } from './attributes'
import { ATTACK_SPEED, type BonusSum, getAddAttr } from './heroBonuses'

const MOVE_SPEED = 8
const COOLDOWN = 24
/** Lowest speed of an attack or a move. */
const SLOWEST = 0.1

const COLORS = { higher: '#13ef02', lower: '#ff2800', same: '#321e17' }
/** Width of the outline that keeps the bright letters of a changed value legible on paper. */
const OUTLINE = 3

type Value = number | string

const whole = (value: Value) => String(Math.round(Number(value)))
const percent = (value: Value) => `${Math.round(Number(value) * 100)}%`

/** The lines of the sheet: text node, attribute, its base value in the hero's record, and how it is written. */
const LINES = [
  ['txt_hp', 1, 'hp', whole],
  ['txt_attack', 2, 'attack', whole],
  ['txt_attack_speed', ATTACK_SPEED, 'attack_speed', String],
  ['txt_physics_defense', 6, 'physics_defense', whole],
  ['txt_magic_defense', 7, 'magic_defense', whole],
  ['txt_spell_power', 3, 'spellPower', whole],
  ['txt_move', MOVE_SPEED, 'move_speed', String],
  ['txt_attack_dis', 5, 'attack_dis', String],
  ['txt_pt', 16, 'pt', String],
  ['txt_crit', 11, 'crit', percent],
  ['txt_cd', COOLDOWN, 'cd', percent],
  ['txt_mt', 17, 'mt', String],
] as const

/** The text nodes of an attribute panel, which may show a part of the sheet. */
export type AttributeView = Partial<Record<(typeof LINES)[number][0], { text: string; color: string; stroke: number }>>

/** The table holds the seconds between two attacks, but the sheet shows attacks per second. */
const shownBase = (attribute: number, base: number) => (attribute === ATTACK_SPEED ? getAtkSpeedValue(base) : base)

function withBonus(attribute: number, base: number, sum?: BonusSum): Value {
  if (!sum) return shownBase(attribute, base)
  if (attribute === ATTACK_SPEED) {
    const speed = sum.list.reduce((value, change) => value * (1 + change), Number(getAtkSpeedValue(base)))
    return Math.max(speed || 0, SLOWEST).toFixed(2)
  }
  if (attribute === COOLDOWN) return sum.percent
  const value = (base + sum.value) * (1 + sum.percent)
  if (attribute === MOVE_SPEED) return (value || SLOWEST).toFixed(1)
  return isDecimals(value) ? value.toFixed(2) : value
}

/** The value of an attribute, given by its name, with its bonuses. */
export const getAddAttrValue = (name: string, baseNumber: number, list: Keyed<BonusSum>): Value => {
  const attribute = getAttrNumber(name) ?? 0
  return withBonus(attribute, baseNumber, list[attribute])
}

/** Writes the sheet. */
function fill(view: AttributeView, hero: HeroData, shown: (attribute: number, base: number) => Value) {
  for (const [node, attribute, field, write] of LINES) {
    const line = view[node]
    if (!line) continue
    const base = shownBase(attribute, hero[field])
    const value = shown(attribute, hero[field])
    const change = Number(value) - Number(base)
    line.text = `${getElementName(attribute)}：${write(value)}`
    line.color = change > 0 ? COLORS.higher : change < 0 ? COLORS.lower : COLORS.same
    line.stroke = change ? OUTLINE : 0
  }
}

/** Shows a hero's attributes at a level, on request with everything that strengthens the hero. */
export function setHeroAttr(view: AttributeView | undefined, hid: Cell, lvhid: Cell, uid: Cell, gain: boolean) {
  const hero = Data.heroUtils.getHeroInfo(lvhid)
  if (!view || !Number(hid) || !hero) return
  const sums = gain ? getAddAttr(hero.kind, hero.profession, hid, uid) : {}
  fill(view, hero, (attribute, base) => withBonus(attribute, base, sums[attribute]))
}

/** Shows a hero's attributes from the totals in a fight record. Totals that are missing there are worked out. */
export function setHeroAttrByInfo(
  view: AttributeView | undefined,
  attributeInfo: Keyed<number>,
  lvhid: Cell,
  uid: Cell,
  gain: boolean,
) {
  const hero = Data.heroUtils.getHeroInfo(lvhid)
  if (!view || !hero) return
  const sums = gain ? getAddAttr(hero.kind, hero.profession, `${hero.levelPrefix}1`, uid) : {}
  fill(view, hero, (attribute, base) => {
    const total = gain ? attributeInfo[attribute] : undefined
    if (total === undefined) return withBonus(attribute, base, sums[attribute])
    if (attribute === ATTACK_SPEED) return getAttributeValue(total, 2, SLOWEST)
    return attribute === MOVE_SPEED ? getAttributeValue(total, 1, SLOWEST) : getAttributeValue(total)
  })
}
