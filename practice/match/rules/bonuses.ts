import { type Cell, crAdvBuffUtils, crGetHeroLvByExp, crGetHeroMaxExp, enumx } from '../../../src/rules/cards'
import { listOf } from '../../amounts'
import { ATTRIBUTE, type Attributes } from '../../battle/attributes'
import { constants } from '../../world'
import { type Gain, lineupOf, type Side } from '../Match'
import { activeBonds } from './bonds'
import { equipment, heroLevels, runeTable } from './tables'

export const EVERYBODY = 100
const SHARE = 2
/** Attack speed, damage and damage taken change by shares, however the gain is written. */
const ALWAYS_SHARES = [4, 14, 15]

/** The gains of a table cell. */
export const gainsOf = (target: Cell, cell = ''): Gain[] =>
  cell
    .split('_')
    .filter(Boolean)
    .map(text => ({ target, text }))

/** The id of a hero at the level that his experience has reached. */
export const heroAtLevel = ({ record }: Side, heroId: number) =>
  heroId - 1 + crGetHeroLvByExp(heroId, record.expArray[heroId] ?? 0)

const cardGains = ({ record }: Side): Gain[] =>
  record.haveBuffCardArray
    .filter(({ type }) => type === enumx.cardRoomCardBuffType.hero1Attribute)
    .map(({ target = 0, values = '', percentAdd = 1, isAdd }) => ({
      target,
      text: values,
      factor: isAdd ? percentAdd : -percentAdd,
    }))

const blessingGains = ({ record }: Side): Gain[] =>
  crAdvBuffUtils
    .getAdvBuffAByType(record.advBuffArray, enumx.cardRoomAdvBuffType.addHeroAttribute)
    .map(({ target = 0, values = '', isAdd }) => ({ target, text: values, factor: isAdd === 0 ? -1 : 1 }))

/** Experience beyond the last level strengthens a hero again and again. */
function surplusGains({ record }: Side, heroId: number): Gain[] {
  const over = (record.expArray[heroId] ?? 0) - crGetHeroMaxExp()
  const layers = Math.max(0, Math.floor(over / constants.cardRoom_overExpBuff_needHowMuchExp))
  return Object.entries(constants.cardRoom_overExpBuff_buff).map(([id, amount]) => ({
    target: heroId,
    text: `${id}|1|${amount * layers}`,
  }))
}

/** Some bonds strengthen all their heroes, others share the gain among those of the highest level. */
function bondGains(side: Side, heroId: number): Gain[] {
  return activeBonds(side).flatMap(({ needClass, isDivide, effect1, effect2 }) => {
    const members = lineupOf(side).filter(({ heroID }) => classesOf(side, heroID).includes(String(needClass)))
    const top = Math.max(...members.map(({ heroID }) => heroAtLevel(side, heroID) % 10))
    const strongest = members.filter(({ heroID }) => heroAtLevel(side, heroID) % 10 === top)
    const sharers = isDivide ? strongest : members
    if (!sharers.some(({ heroID }) => heroID === heroId)) return []
    return [effect1, effect2].filter(Boolean).map(effect => {
      const [id, amount] = effect.split('|')
      return { target: heroId, text: `${id}|1|${Number(amount) / (isDivide ? sharers.length : 1)}` }
    })
  })
}

/** Ids of a hero's race and profession, and of those that badges add. */
export function classesOf({ record }: Side, heroId: number) {
  const hero = heroLevels.get(heroId)
  return [hero?.race, hero?.duty, ...(record.hashHeroExtraHaveRaceOrDuty[heroId] ?? [])].map(String)
}

/** What a hero gains on top of what he is: amounts, and shares of his own attributes. */
export function bonusesOf(side: Side, heroId: number) {
  const rune = runeTable.get(side.runes.get(heroId) ?? '')
  const gains = [
    ...cardGains(side),
    ...blessingGains(side),
    ...side.gains,
    ...surplusGains(side, heroId),
    ...bondGains(side, heroId),
    ...(side.gear.worn.get(heroId) ?? []).flatMap(id => gainsOf(heroId, equipment.get(id)?.attribute)),
    ...gainsOf(heroId, rune?.runeVale),
    ...gainsOf(heroId, rune?.runeCut),
  ]
  return sumOf(gains, [heroId, ...classesOf(side, heroId)])
}

/** Adds up the gains that reach a hero of these ids. */
export function sumOf(gains: readonly Gain[], ids: readonly Cell[]) {
  const targets = [EVERYBODY, ...ids].map(String)
  const bonus: Attributes = {}
  const shares: Attributes = {}
  for (const { target, text, factor = 1 } of gains) {
    if (!targets.includes(String(target))) continue
    const [id, kind, amount] = listOf(text).map(Number)
    const sums = kind === SHARE || ALWAYS_SHARES.includes(id) ? shares : bonus
    const sum = sums[id] ?? 0
    const change = amount * factor
    // each gain of attack speed raises what the ones before have made of it
    sums[id] = sum + change + (id === ATTRIBUTE.attackSpeed ? sum * change : 0)
  }
  return { bonus, shares }
}
