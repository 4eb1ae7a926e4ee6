import { Control } from '../../control/Control'
import type { DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { CurrencyTypes } from '../CurrencyTypes'
import { Data } from '../Data'
import { gainCurrency } from '../gains'
import { addOnce, type Id, int, ints } from '../ids'
import { ItemType } from '../itemTypes'
import { valuesOf } from '../keyed'
import type { BagEntry } from '../player'
import { type Amount, amountOf } from '../prices'
import type { PropData } from '../rows'
import { calcuCurrency, calcuDust, calcuGold } from './currency'
import { isGameRes } from './currencyFaces'

/** The owned towers, head frames or emotes, which are kept outside the bag. */
function ownedCosmetics(type?: number): number[] | undefined {
  if (type === ItemType.TOWER_SKIN) return Data.user.towerObject
  if (type === ItemType.HEAD_FRAME) return Data.user.headObject
  if (type === ItemType.FACE) return Data.fcdUtils.haveList
}

/** Blessings and pacts share their ids; the adventure's tables tell which is which. */
export function collectBlessing(id: number) {
  const { adventureUtils, blessCollectData } = Data
  if (adventureUtils.excal_bless[id]) addOnce(blessCollectData.bless, id)
  else if (adventureUtils.excal_demon[id]) addOnce(blessCollectData.demon, id)
}

/** A skin's item names the hero and the skin. */
function ownSkin({ useResult }: PropData) {
  const [hid, skin] = String(useResult).split('|')
  const owned = Data.usedSkinArr[hid] ?? { id: int(hid), skinIndex: '0', openSkinArr: [] }
  Data.usedSkinArr[hid] = owned
  addOnce(owned.openSkinArr, skin)
}

/** Whether this is a hero or skin that the player has already. */
function isSpare({ type, useResult }: PropData) {
  const [hid, skin] = String(useResult).split('|')
  if (type === ItemType.HERO) return Data.heroUtils.heroAll[hid]?.have
  return type === ItemType.HERO_SKIN && Data.usedSkinArr[hid]?.openSkinArr.includes(skin)
}

/** What a hero or skin that the player wins although he has it turns into; nothing for everything else. */
export function worthOfSpare(id: Id): Amount | undefined {
  const item = Data.prop[id]
  return item && isSpare(item) ? amountOf(item.sellPrice) : undefined
}

/** Types of items that never lie in the bag. */
const APART: readonly (number | undefined)[] = [
  ItemType.HERO,
  ItemType.HERO_SKIN,
  ItemType.TOWER_SKIN,
  ItemType.HEAD_FRAME,
  ItemType.FACE,
  ItemType.BLESSING,
  ItemType.PRIVILEGE,
]

export const liesInBag = (id: Id) => !isGameRes(id) && !APART.includes(Data.prop[id]?.type)

/** Stores an obtained item where it belongs; true when that is the bag. The server tells of privileges itself. */
export function putInBag(itemId: Id, num: Id): boolean {
  const id = int(itemId)
  const item = Data.prop[id]
  const cosmetics = ownedCosmetics(item?.type)
  if (cosmetics) addOnce(cosmetics, id)
  else if (item?.type === ItemType.HERO) Control.showNewHeroPanel(int(item.useResult))
  else if (item?.type === ItemType.HERO_SKIN) ownSkin(item)
  else if (item?.type === ItemType.BLESSING) collectBlessing(int(item.useResult))
  else if (liesInBag(id)) {
    const entry = Data.bag[id]
    if (entry) entry.num = Math.min(entry.num + int(num), item?.max ?? Number.POSITIVE_INFINITY)
    else Data.bag[id] = { id, num: int(num) }
    eventUtils.event(EventName.UPDATE_ORIGIN)
    return true
  }
  return false
}

/**
 * Credits a reward, whatever it is. Given a node, currency flies from there to its counter. False for a hero or skin that
 * the player has already: he is shown what it turns into, and gets that instead.
 */
export function receive(id: Id, number: Id, from?: DisplayNode): boolean {
  const instead = worthOfSpare(id)
  if (instead) {
    Control.showGetProp('', id, 1, instead)
    gainCurrency(instead.id, instead.number)
  } else if (!isGameRes(id)) putInBag(id, number)
  else if (from) gainCurrency(id, number, from)
  else calcuCurrency(id, number, true)
  return !instead
}

/** Makes a bought cosmetic the player's own. */
export function putInSkin(itemId: Id): void {
  const id = int(itemId)
  const item = Data.prop[id]
  ownedCosmetics(item?.type)?.push(id)
  if (item?.type === ItemType.HERO_SKIN) ownSkin(item)
}

/** A count that is missing or 0 means one. */
const countOf = (count: Id = 1) => int(count) || 1

/** Takes items out of the bag; false when it holds none. */
function takeOut(id: Id, count: number): boolean {
  const entry = Data.bag[id]
  if (!entry) return false
  entry.num -= count
  if (entry.num <= 0) delete Data.bag[id]
  return true
}

/** Uses an item of the bag. */
export function bagUseProp(id: Id, count?: Id): void {
  if (takeOut(id, countOf(count))) bagUseResult(id)
  eventUtils.event(EventName.BAG_UPDATE)
}

/** Sells an item of the bag. */
export function bagSellProp(id: Id, count?: Id): void {
  const sold = countOf(count)
  takeOut(id, sold)
  const [currency, price = 0] = ints(Data.prop[id]?.sellPrice ?? '')
  if (price <= 0) return
  if (currency === CurrencyTypes.GOLD) {
    Control.goldTips(price * sold)
    calcuGold(price * sold)
  } else if (currency === CurrencyTypes.DUST) calcuDust(price * sold)
}

/** Credits what a currency pack holds. */
export function bagUseResult(id: Id): void {
  const item = Data.prop[id]
  if (item?.type !== ItemType.CURRENCY_PACK) return
  const [currency, amount] = ints(item.useResult)
  if (amount !== undefined) gainCurrency(currency, amount)
}

const TAB_TYPES = [undefined, ItemType.HERO, ItemType.BOX]

/** The bag by its tabs: everything, heroes, boxes. */
export function getBagList(tab: number): BagEntry[] {
  const type = TAB_TYPES[tab]
  const entries = valuesOf(Data.bag)
  return type ? entries.filter(({ id }) => Data.prop[id]?.type === type) : entries
}

/** Number of boxes in the bag. */
export const getQuickBox = (): number =>
  getBagList(TAB_TYPES.indexOf(ItemType.BOX)).reduce((sum, { num }) => sum + num, 0)

/** Gold that the next five cells of the bag cost. */
export const getBagUnlockCost = (): number => (Data.user.bag_open - 25) * 30 + 300
