import { type Keyed, valuesOf } from '../keyed'
import type { ShopRow } from '../rows'

/** Product id of the season privilege, which the app store sells beside the goods of the table. */
export const VIPID = 500001

/** An offer of a zone: 0 special, 1 new card, 2 card packs, 3 limited, 4 emotes, 5 resources, 6 real money. */
export interface ShopOffer {
  counter: number
  id: number
}

/** The shop: its table, and what it offers today. */
export class ShopData {
  /** The table by item id. */
  shopData: Keyed<ShopRow> = {}
  /** Products sold for real money, as the app store is asked about them. */
  investIds: string[] = []

  /** The new-card offer: a hero id of 6 digits, or a card id; and its price. */
  sellId = 0
  sellType = 0
  sellNumber = 0
  /** Item id of the universal-ticket offer. */
  usCounter = 100011

  // Zones

  cardCounter: ShopOffer[] = []
  timeCounter: ShopOffer[] = []
  faceCounter: ShopOffer[] = []
  resCounter: ShopOffer[] = []
  investCounter: ShopOffer[] = []

  /** Refreshes left: in all, by video in the zone of limited offers, and by video in the zone of emotes. */
  refreshTime = 0
  videoTime = 0
  videoFace = 0
  /** Seconds until the next free offer. */
  no_money_time = 0
  /** A video was watched for free goods, but the player has not taken them yet. */
  isWatched = false
}

/** The glory shop, which sells head frames and towers. */
export class GloryShopData {
  readonly HEADFRAMECLASS = 1
  readonly TOWERCLASS = 2
  /** Names this shop to the goods panel. */
  readonly COUNTER = 'gloryCounter'

  shopData: Keyed<ShopRow> = {}

  getHeadFrameCounter(): ShopRow[] {
    return this.#counter(this.HEADFRAMECLASS)
  }

  getTowerCounter(): ShopRow[] {
    return this.#counter(this.TOWERCLASS)
  }

  #counter(kind: number) {
    return valuesOf(this.shopData).filter(row => row.class === kind)
  }
}
