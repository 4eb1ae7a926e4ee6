import { extendUtils } from '../framework/coreUtils'
import * as cards from './faces/cards'
import * as experts from './faces/experts'
import * as heroes from './faces/heroes'
import * as items from './faces/items'
import * as amounts from './utils/amounts'
import * as buffs from './utils/buffs'
import * as pictures from './utils/pictures'

/** The general utilities that read the store or follow the language. */
const groups = {
  /** Short texts for large numbers. */
  ...amounts,
  ...buffs,
  /** Pictures by their path in the common folder or that of the language, and heads of players. */
  ...pictures,
  ...cards,
  /** Heroes and their runes. */
  ...heroes,
  ...items,
  /** What heroes are good at. */
  ...experts,
}

type Groups = typeof groups

declare module '../framework/coreUtils' {
  interface CoreUtils extends Groups {}
}

extendUtils(groups)
