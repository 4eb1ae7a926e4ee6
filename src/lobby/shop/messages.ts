import { Data } from '../../data/Data'
import { valuesOf } from '../../data/keyed'
import type { ShopOffer } from '../../data/ShopData'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

/** Zones of the shop. */
const PACKS = 2
const LIMITED = 3
const FACES = 4
const RESOURCES = 5
const MONEY = 6

/** Classes of the shop's table whose goods are always on sale. */
const RESOURCE_CLASS = 3
const MONEY_CLASS = 6

/** Offers of the shop. */
export const shop: ReaderGroup = {
  /** What the zones sell today. */
  read_2077() {
    const { shop } = Data
    const readZone = (counter: number): ShopOffer[] =>
      this.readList(this.readByte(), () => ({ counter, id: this.readInt() }))
    const rows = valuesOf(shop.shopData)
    const fixedZone = (counter: number, kind: number): ShopOffer[] =>
      rows.filter(row => row.class === kind).map(({ id }) => ({ counter, id }))

    shop.no_money_time = 0
    shop.cardCounter = readZone(PACKS)
    shop.timeCounter = readZone(LIMITED)
    shop.faceCounter = readZone(FACES)
    shop.resCounter = fixedZone(RESOURCES, RESOURCE_CLASS)
    shop.investCounter = fixedZone(MONEY, MONEY_CLASS)

    eventUtils.event(EventName.REFRESH_CARD_SHOP)
    eventUtils.event(EventName.REFRESH_TIME_SHOP)
    eventUtils.event(EventName.REFRESH_RES_SHOP)
    eventUtils.event(EventName.REFRESH_CD_SHOP)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  read_2074() {
    zoneRefreshed(this)
  },
  read_2087() {
    zoneRefreshed(this)
  },
  /** The shop has changed. */
  read_2076() {
    game.server.send(2077)
  },
}

/** A zone of the shop has new goods. */
function zoneRefreshed(message: MsgRead) {
  if (!accepted(message, { '-1': 'TIPUTILS_2074_1' })) return
  game.server.send(2070)
  game.server.send(2077)
}
