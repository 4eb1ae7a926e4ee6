import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { ShopOffer } from '../../data/records/ShopData'
import type { DisplayNode, Label, List } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { goodsOf, showPrice } from './goods'
import type { ItemMallGoods } from './ItemMallGoods'
import type { ItemMallGoodsInvest } from './ItemMallGoodsInvest'
import type { Refresh } from './Refresh'

/** Most goods that a line shows at once. A part of the next one shows that there are more. */
const WIDE_GOODS = 3
const NARROW_GOODS = 3.7

/** Shows offers side by side, in the middle of their block. If there are more than fit, the line scrolls sideways. */
function lineUp(list: List, blockWidth: number, offers: readonly ShopOffer[], most: number) {
  list.repeatX = Math.min(offers.length, most)
  list.x = Math.floor((blockWidth - list.width) / 2)
  list.array = offers
}

interface Daily extends DisplayNode {
  list: List
  txt_none: Label
}

/** Shows what is offered today, which may be nothing. */
function lineUpDaily({ list, txt_none, width }: Daily, offers: readonly ShopOffer[]) {
  lineUp(list, width, offers, WIDE_GOODS)
  txt_none.text = offers.length ? '' : Words.TIPUTILS_TEXT_ZWSP
}

const showContents = (cell: ItemMallGoods | ItemMallGoodsInvest) => cell.boxValue()

/** Limited offers. */
export class ItemMallTime extends row('shop/ItemMallTime') {
  declare refresh: Refresh

  override onAwake() {
    const { shop } = Data
    this.refresh.of({ left: () => shop.videoTime, goods: () => shop.timeCounter, message: 2074, report: 'reward8' })
    this.attach(Hearing).to({
      [EventName.REFRESH_TIME_SHOP]: () => lineUpDaily(this, Data.shop.timeCounter),
    })
  }

  override onEnable() {
    this.swing.play(0, true)
  }

  override onDisable() {
    this.swing.stop()
  }
}

/** Emotes, which change with the limited offers. */
export class ItemMallFace extends row('shop/ItemMallFace') {
  declare refresh: Refresh

  override onAwake() {
    const { shop } = Data
    this.refresh.of({ left: () => shop.videoFace, goods: () => shop.faceCounter, message: 2087, report: 'reward9' })
    this.attach(Hearing).to({
      [EventName.REFRESH_TIME_SHOP]: () => lineUpDaily(this, Data.shop.faceCounter),
    })
  }
}

/** Shelves while no packs are known. */
const SHELVES = 2

/** Packs of cards, runes and blessings. The block is as high as their shelves. */
export class ItemMallCard extends row('shop/ItemMallCard') {
  override onAwake() {
    this.#furnish([])
    this.attach(Hearing).to({ [EventName.REFRESH_CARD_SHOP]: () => this.#furnish(Data.shop.cardCounter) })
  }

  #furnish(packs: readonly ShopOffer[]) {
    const { bg, list, shelves } = this
    list.array = packs
    shelves.repeatY = Math.ceil(packs.length / (list.repeatX ?? 1)) || SHELVES
    shelves.array = Array(shelves.repeatY).fill(true)
    this.height = bg.height = shelves.y + shelves.height
  }
}

/** Gold and dust. */
export class ItemMallRes extends row('shop/ItemMallRes') {
  override onAwake() {
    this.list.onRender = showContents
    this.attach(Hearing).to({
      [EventName.REFRESH_RES_SHOP]: () => lineUp(this.list, this.width, Data.shop.resCounter, NARROW_GOODS),
    })
  }
}

/** Medals for real money. */
export class ItemMallInvest extends row('shop/ItemMallInvest') {
  override onAwake() {
    this.list.onRender = showContents
    this.attach(Hearing).to({
      [EventName.REFRESH_RES_SHOP]: () => {
        this.list.array = Data.shop.investCounter
      },
    })
  }
}

const TICKETS = 0

/** Universal tickets. A tap anywhere on the block opens their panel. */
export class ItemMallUs extends row('shop/ItemMallUs') {
  readonly #picture = this.icon.attach(GoodsPicture, { share: 1 })

  override onAwake() {
    this.c.attach(BtnCrossScript).do(() => Control.showMallGoodsInfoPanel(Data.prop[Data.shop.usCounter], TICKETS))
  }

  override onEnable() {
    const { usCounter } = Data.shop
    this.#picture.show(usCounter)
    this.txt_des.text = Data.prop[usCounter]?.des ?? ''
    showPrice(this.price, goodsOf(usCounter, {}).price)
  }
}
