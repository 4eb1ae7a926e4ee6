/*
 * Fills the store with items, shop goods, skins and notice texts. Items are sorted once, and the
 * collections of head frames, towers and emotes are then filtered from that sorted list, so they
 * share its order. Both shops pass through `toGoods` but keep separate lookups. The skin table
 * packs a hero's skins into parallel lists, which `toSkins` takes apart.
 */
import { Data } from '../Data'
import { keyBy } from '../keyed'
import { VIPID } from '../records/ShopData'
import type { Cell, CollectItem, NoticeRow, PropData, ShopRow, SkinRow } from '../rows'
import { listOf } from './cells'

interface ItemRow {
  itemID: number
  type: number
  itemName: string
  itemDescribe: string
  getChannel: string
  quality: number
  price: string
  sale: string
  pack: number
  effect: Cell
  icon: string
  allowMoneyBuy: number
  priority: number
}

interface SkinsRow {
  heroID: number
  skinID: Cell
  skinName: Cell
  cost: Cell
}

interface GoodsRow {
  itemID: number
  class: number
  goodsIcon: Cell
  goodsName: string
  price: string
  itemType: number
}

const TOWER = 6
const HEAD_FRAME = 7
const FACE = 8
/**
 * A shop class, compared with `class`; the 6 of `TOWER` is an item type, and the two are
 * unrelated.
 */
const REAL_MONEY = 6

const toItem = (row: ItemRow): PropData => ({
  pid: row.itemID,
  id: row.itemID,
  type: row.type,
  name: row.itemName,
  des: row.itemDescribe,
  getChannel: row.getChannel,
  quality: row.quality,
  price: row.price,
  sellPrice: row.sale,
  max: row.pack,
  useResult: row.effect,
  icon: row.icon,
  allowMoneyBuy: row.allowMoneyBuy,
})

const toGoods = (row: GoodsRow): ShopRow => ({
  id: row.itemID,
  class: row.class,
  icon: row.goodsIcon,
  name: row.goodsName,
  price: row.price,
  type: row.itemType,
})

/** The hero's skins, the default one first. */
function toSkins({ heroID: hid, skinID, skinName, cost }: SkinsRow): SkinRow[] {
  // The three lists match by position. With ids "1|2" and costs "3_100|2_50", skin "2" gets
  // currency "2" and price "50"; a missing cost gives "0" for both.
  const names = listOf(skinName)
  const costs = listOf(cost)
  const skins = listOf(skinID).map((id, i) => {
    const [type, price] = (costs[i] ?? '').split('_')
    return { hid, skinName: names[i] ?? '', id, type: type || '0', cost: price || '0' }
  })
  // The default skin is added here, so a hero with an empty skin cell still has one entry.
  return [{ hid, skinName: '', id: '0', type: '0', cost: '0' }, ...skins]
}

/** Items, shop goods, skins and notice texts. */
export const itemTables = {
  excel_props(rows: ItemRow[]) {
    // Higher priority comes first. Sorting precedes `toItem` because the finished item no longer
    // carries its priority, and `toSorted` leaves the given rows as they were.
    const items = rows.toSorted((a, b) => b.priority - a.priority).map(toItem)
    const collection = (type: number): CollectItem[] => items.filter(item => item.type === type)
    Data.prop = keyBy(items, 'id')
    // Entries from `getHead` come before those of the table, as do those from `getTower` below.
    Data.headFrame = [...Data.headUtils.getHead(), ...collection(HEAD_FRAME)]
    Data.tower = [...Data.towerUtils.getTower(), ...collection(TOWER)]
    Data.fcdUtils.faceList = collection(FACE)
  },

  excel_skin(rows: SkinsRow[]) {
    Data.skinArr = {}
    for (const row of rows) Data.skinArr[row.heroID] = toSkins(row)
  },

  excel_shop(rows: GoodsRow[]) {
    Data.shop.shopData = keyBy(rows.map(toGoods), 'id')
    const sold = rows.filter(row => row.class === REAL_MONEY).map(row => row.itemID)
    // `VIPID` is added by hand to the goods sold for real money, and the ids are kept as text.
    Data.shop.investIds = [...sold, VIPID].map(String)
  },

  excel_shopHonor(rows: GoodsRow[]) {
    Data.gloryShop.shopData = keyBy(rows.map(toGoods), 'id')
  },

  excel_event_email(rows: NoticeRow[]) {
    Data.horn.email = keyBy(rows, 'eventID')
  },

  excel_event_head(rows: NoticeRow[]) {
    Data.horn.news = keyBy(rows, 'eventID')
  },
}
