import advBuffRows from '../../../assets/tables/excel_adv_buff.json'
import cardRows from '../../../assets/tables/excel_battleCard211114.json'
import equipmentRows from '../../../assets/tables/excel_equipment.json'
import heroRows from '../../../assets/tables/excel_hero.json'
import bondRows from '../../../assets/tables/excel_heroLvBuff.json'
import runeRows from '../../../assets/tables/excel_rune.json'
import heroCards from '../../../assets/tables/excel_talentCard.json'
import { type CardRow, crOutSideConfig } from '../../../src/rules/cards'
import { listOf } from '../../amounts'
import { constants } from '../../world'

/** Levels of all heroes by id. */
export const heroLevels = new Map(heroRows.map(row => [row.heroID, row]))

export const cardTable = new Map(cardRows.map(row => [row.cardID, row as CardRow]))

/** Cards that heroes bring along where they are picked for the match. */
export const pickCards = new Map(heroCards.map(row => [row.heroID, listOf(row.selectPvpCard).map(Number)]))

export const equipment = new Map(equipmentRows.map(row => [row.equipID, row]))

export const runeTable = new Map(runeRows.map(row => [String(row.id), row]))

/** The next level of a rune; none for the highest. */
export const nextRune = (id: string) => {
  const next = runeRows.find(row => row.runeAdv === id)
  return next && String(next.id)
}

/** The first level of a rune. */
export function firstRune(id: string): string {
  const below = runeTable.get(id)?.runeAdv
  return below && below !== '0' ? firstRune(below) : id
}

export const bondTiers = bondRows

const advBuffs = new Map(advBuffRows.map(row => [row.buffID, row]))

Object.assign(crOutSideConfig, {
  getCardDataByCardID: id => cardTable.get(Number(id)),
  getHeroDataByHeroID: id => heroLevels.get(Number(id)),
  getAdvBuffDataByBuffID: id => advBuffs.get(Number(id)),
  // the rules sort this list in place
  array_heroLvBuff: [...bondRows],
  hash_talentCard: Object.fromEntries(heroCards.map(row => [row.heroID, row])),
  cardRoom_overExpBuff_needHowMuchExp: constants.cardRoom_overExpBuff_needHowMuchExp,
  cardRoom_curAddCardNum_max: constants.cardRoom_curAddCardNum_max,
} satisfies typeof crOutSideConfig)
