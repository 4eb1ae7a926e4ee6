import type { Cell } from './cell'

export interface EquipmentRow {
  equipID: number | string
  /** 1 and 5 to 8 are worn, 6 and 7 in the adventure only, 8 is a rune stone; 2 blessing, 3 and 4 tools. */
  equipType: number
  equipIcon: string
  equipName: string
  /** Items joined by "；": an attribute id in braces and its text, id 0 for the skill text. */
  equipReq: string
  equipBuff: Cell
  /** The two ingredients of a composed item joined by "|". */
  equipBelong: Cell
  price: number
  /** Attribute gains. */
  attribute: Cell
  /** The race or profession whose bond the item strengthens, and by how much. */
  raceOrDuty: Cell
  raceOrDutyAddNum: Cell
  sold: number
}

/** The four finished items that quick buying collects for a hero, each as its ingredients joined by "|". */
export interface SupplyRuleRow {
  heroId: number
  heroName: string
  SelectEquip1: Cell
  SelectEquip2: Cell
  SelectEquip3: Cell
  SelectEquip4: Cell
}

export interface PropData {
  pid: number
  id: number
  /** One of `ItemType`, or another number for a plain item. */
  type: number
  name: string
  des: string
  getChannel: string
  quality: number
  /** Currency id and amount joined by "|", like the sale price, which is "0" for items that cannot be sold. */
  price: string
  sellPrice: string
  /** The most that a bag entry holds. */
  max: number
  /** What using or gaining it gives; its form depends on the type. */
  useResult: Cell
  icon: string
  allowMoneyBuy: number
}

/** An item as the collections of emotes, head frames and towers list it. */
export type CollectItem = Pick<PropData, 'id' | 'icon' | 'name' | 'des' | 'quality' | 'price'> & { getChannel?: string }

export interface ShopRow {
  id: number
  /** Shop: 1 packs, 2 limited offers, 3 resources, 4 emotes, 6 real money. Glory shop: 1 head frames, 2 towers. */
  class: number
  /** 0 or empty: the item's own icon. */
  icon: Cell
  name: string
  /** Currency id and amount joined by "|"; amount 0 is free. */
  price: string
  /** Item type. */
  type: number
}

/** The text of a headline or mail; each "XX" of the content is filled by a text of the message. */
export interface NoticeRow {
  eventID: number
  title: string
  content: string
}
