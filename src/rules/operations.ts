import { getAttrIcon, getAttributeValue, getAttrNumber, getElementName, percentIncrease } from './attributes/attributes'
import {
  getBuffAddAttr,
  getEquipAddAttr,
  getExpOverflowLevel,
  getFettersAddAttr,
  getHeroAddAttr,
  getMaxExp,
  getRuneAddAttr,
  getTempleAddAttr,
  getTrainAddAttr,
} from './attributes/bonusSources'
import { getAddAttr } from './attributes/heroBonuses'
import { getAddAttrValue, setHeroAttr, setHeroAttrByInfo } from './attributes/heroSheet'
import { cardValue } from './cardTexts/preview'
import { getFitHeroNumber } from './lineup'

/** What the rules add to the operations over the store. */
export const ruleOperations = {
  /** Names, pictures and values of hero attributes. */
  getElementName,
  getAttrIcon,
  getAttrNumber,
  percentIncrease,
  getAttributeValue,
  /** Experience of a hero's levels, and beyond them. */
  getMaxExp,
  getExpOverflowLevel,
  /** What strengthens a hero: cards, bonds, equipment, trainings, runes, temples and buffs. */
  getHeroAddAttr,
  getFettersAddAttr,
  getEquipAddAttr,
  getTrainAddAttr,
  getRuneAddAttr,
  getTempleAddAttr,
  getBuffAddAttr,
  /** The sum of all these bonuses, and the sheet of a hero's attributes. */
  getAddAttr,
  getAddAttrValue,
  setHeroAttr,
  setHeroAttrByInfo,
  /** Number of heroes in the lineup that fit a card. */
  getFitHeroNumber,
  /** The badges of a card face. */
  cardValue,
}

export type RuleOperations = typeof ruleOperations
