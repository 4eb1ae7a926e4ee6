import { getAttrIcon, getAttributeValue, getAttrNumber, getElementName, percentIncrease } from './attributes'
import { getFitHeroNumber } from './lineup'
import { cardValue } from './preview'

/** What the rules add to the operations over the store. */
export const ruleOperations = {
  /** Names, pictures and values of hero attributes. */
  getElementName,
  getAttrIcon,
  getAttrNumber,
  percentIncrease,
  getAttributeValue,
  /** Heroes of the lineup that fit a card. */
  getFitHeroNumber,
  /** The badges of a card face. */
  cardValue,
}

export type RuleOperations = typeof ruleOperations
