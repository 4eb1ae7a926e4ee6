import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Keyed, valuesOf } from '../../data/keyed'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { bagUseResult, putInBag, putInSkin } from '../../data/proxy/bag'
import { saveTalentCard } from '../../data/proxy/cards'
import { calcuCurrency } from '../../data/proxy/currency'
import { getResName } from '../../data/proxy/currencyFaces'
import { setNewHero } from '../../data/proxy/marks'
import type { ShopOffer } from '../../data/records/ShopData'
import type { ShopRow } from '../../data/rows'
import { timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { useItem } from '../bag/useItem'
import { goodsOf } from './goods'
import { isCardId, isHeroId, Zone } from './zones'

/** Classes of the shop's table whose goods are always on sale. */
const RESOURCE_CLASS = 3
const MONEY_CLASS = 6

/** A bought pack lies in the bag for a moment before it opens. */
const OPENING_MS = 350

const BOUGHT: WordKey = 'TIPUTILS_GMCG'
const NO_MEDALS: WordKey = 'TIPUTILS_COMMON_LACK_XZ'

/** Takes off the price of an item. */
function pay(itemId: number, rows?: Keyed<ShopRow>) {
  const { price } = goodsOf(itemId, rows)
  if (price) calcuCurrency(price.id, -price.number, true)
}

/** Reads the answer to a purchase. Gives the id of what was bought, which is paid and credited then. */
function readPurchase(message: MsgRead, tips: Record<number, WordKey>): number | undefined {
  Control.removeMallGoodsInfoPanel()
  if (!accepted(message, tips)) return
  const itemId = message.readInt()
  pay(itemId)
  putInSkin(itemId)
  return itemId
}

/** Opens a pack, unless its buyer has been signed out meanwhile. */
function openPack(itemId: number, buyer: number) {
  if (Data.user.uid !== buyer) return
  game.server.send(2077)
  useItem(itemId)
}

/** What the shop offers, and what was bought there. */
export const shop: ReaderGroup = {
  /** Refreshes left today, of the limited offers and of the emotes. */
  read_2070() {
    const { shop } = Data
    // a new day tells them, too, wherever the player is, and he may wait for something else
    if (sceneLayer.shown('MallScene')) Control.removeWait()
    shop.videoTime = Math.max(this.readInt(), 0)
    shop.videoFace = Math.max(this.readInt(), 0)
    eventUtils.event(EventName.REFRESH_SHOP)
  },
  /** A refresh for a video, in an older form. */
  read_2071() {
    const { shop } = Data
    if (!accepted(this, 2071)) return
    shop.videoTime = this.readInt()
    shop.refreshTime = this.readInt()
    eventUtils.event(EventName.REFRESH_SHOP)
  },
  /** What the zones sell today. */
  read_2077() {
    const { shop } = Data
    // goods that came with a later release have neither a picture nor a price here
    const readZone = (counter: number): ShopOffer[] =>
      this.readList(this.readByte(), () => ({ counter, id: this.readInt() })).filter(({ id }) => Data.prop[id])
    const rows = valuesOf(shop.shopData)
    const fixedZone = (counter: number, kind: number): ShopOffer[] =>
      rows.filter(row => row.class === kind).map(({ id }) => ({ counter, id }))

    shop.no_money_time = 0
    shop.cardCounter = readZone(Zone.PACKS)
    shop.timeCounter = readZone(Zone.LIMITED)
    shop.faceCounter = readZone(Zone.FACES)
    shop.resCounter = fixedZone(Zone.RESOURCES, RESOURCE_CLASS)
    shop.investCounter = fixedZone(Zone.MONEY, MONEY_CLASS)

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

  /** A pack of cards, runes or blessings was bought. It is opened at once, and the opening ends the wait. */
  read_2081() {
    const itemId = readPurchase(this, { '-1': 'TIPUTILS_2081_1', '-2': NO_MEDALS, '-3': 'TIPUTILS_2081_3' })
    if (!itemId) return
    putInBag(itemId, 1)
    Control.wait()
    timers.once(OPENING_MS, shop, openPack, { args: [itemId, Data.user.uid], keep: true })
  },
  /** A limited offer was bought. */
  read_2082() {
    readPurchase(this, { 1: BOUGHT, '-1': 'TIPUTILS_2082_1', '-2': NO_MEDALS, '-3': 'TIPUTILS_2082_3' })
  },
  /** An emote was bought. */
  read_2084() {
    const refusals = { '-1': 'TIPUTILS_2084_1', '-3': 'TIPUTILS_2084_3', '-4': 'TIPUTILS_2084_4' } as const
    readPurchase(this, { 1: BOUGHT, '-2': NO_MEDALS, ...refusals })
  },
  /** A money bag was bought. It is used at once. */
  read_2085() {
    const itemId = readPurchase(this, { 1: BOUGHT, '-1': 'TIPUTILS_2083_1', '-2': NO_MEDALS })
    if (!itemId) return
    Control.wait()
    game.server.send(2041, itemId)
  },
  /** Universal tickets were bought. */
  read_2088() {
    if (!accepted(this, { 1: BOUGHT, '-1': NO_MEDALS })) return
    Control.removeMallGoodsInfoPanel()
    const { usCounter } = Data.shop
    pay(usCounter, {})
    bagUseResult(usCounter)
  },
  /** The card or hero that is offered as new was bought. */
  read_2072() {
    const { shop } = Data
    Control.removeMallGoodsInfoPanel()
    Control.removeWait()
    const code = this.readInt()
    codeTip(code, { 1: BOUGHT, '-2': 'TIPUTILS_2072_2' })
    if (code === -1) Control.sTips(getResName(shop.sellType) + Words.TIPUTILS_LACK_TAIL)
    if (code !== 1) return
    const id = this.readInt()
    if (isHeroId(id)) setNewHero(id)
    else if (isCardId(id)) saveTalentCard(id)
    shop.sellId = this.readInt()
    eventUtils.event(EventName.REFRESH_SHOP)
    calcuCurrency(shop.sellType, -shop.sellNumber, true)
  },
  /** An older form of a purchase. The cell that shows the goods takes off their price. */
  read_2075() {
    if (!accepted(this, { 1: BOUGHT, '-1': 'TIPUTILS_COMMON_LACK_GOLD', '-2': 'TIPUTILS_2075_2' })) return
    eventUtils.event(EventName.BUY_SHOP_PROP, [this.readInt()])
  },

  /** A head frame or the look of a tower was bought in the glory shop. */
  read_7600() {
    Control.removeGloryMallGoodsInfoPanel()
    const refusals = { '-1': 'TIPUTILS_7600_1', '-2': 'TIPUTILS_7600_2' } as const
    if (!accepted(this, { 1: BOUGHT, ...refusals, '-3': 'TIPUTILS_COMMON_LACK_RYD' })) return
    const itemId = this.readInt()
    pay(itemId, Data.gloryShop.shopData)
    Control.showGetProp('', itemId, 1)
    putInSkin(itemId)
  },
}

/** A zone of the shop has new goods. Nothing can be bought before they are shown. */
function zoneRefreshed(message: MsgRead) {
  if (!accepted(message, { '-1': 'TIPUTILS_2074_1' })) return
  if (sceneLayer.shown('MallScene')) Control.wait()
  game.server.send(2070)
  game.server.send(2077)
}
