import * as bag from './proxy/bag'
import * as cards from './proxy/cards'
import * as currency from './proxy/currency'
import * as currencyFaces from './proxy/currencyFaces'
import * as equipment from './proxy/equipment'
import * as fight from './proxy/fight'
import * as lineup from './proxy/lineup'
import * as marks from './proxy/marks'
import * as ranks from './proxy/ranks'
import * as records from './proxy/records'
import * as rects from './proxy/rects'
import * as rewards from './proxy/rewards'
import * as runes from './proxy/runes'
import * as skins from './proxy/skins'

/** The operations over the store that all screens share. */
export const proxy = {
  /** Gains and prices. */
  ...currency,
  /** Names and pictures of currencies and items. */
  ...currencyFaces,
  /** Storing, using and selling items. */
  ...bag,
  /** Conversion between star counts and ranks. */
  ...ranks,
  /** The card collection and the card slots of heroes. */
  ...cards,
  /** New heroes and heroes with new cards. */
  ...marks,
  /** Copying, placing and testing lineups. */
  ...lineup,
  /** Skins and order of the hero collection. */
  ...skins,
  /** Runes of both players' heroes by room mode. */
  ...runes,
  /** Equipment in the bag and on heroes. */
  ...equipment,
  /** Statistics, levels and towers of the running fight. */
  ...fight,
  /** Login and invite rewards, and red dots. */
  ...rewards,
  /** Mail marks, the daily notice and notes kept on the device. */
  ...records,
  /** Places of nodes on the screen. */
  ...rects,
}

export type StoreProxy = typeof proxy
