/*
 * Shows one offer of the shop with its picture and price, and opens its details when pressed.
 * Setting dataSource stores offer and price, from which the price area is drawn. Free goods have
 * two states, ready to be taken or waiting, and the countdown event redraws them as time passes.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ItemType } from '../../data/itemTypes'
import { Words } from '../../data/LanguageUtils'
import type { Amount } from '../../data/prices'
import type { ShopOffer } from '../../data/records/ShopData'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { sound } from '../../framework/sound'
import { clearScript, viewGray } from '../../framework/utils/nodes'
import { numberToTime } from '../../framework/utils/times'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { Hearing } from '../../script/Hearing'
import { Contents, showPrice } from './goods'
import { ShelfGoods } from './ShelfGoods'

/** Goods on a shelf of the shop. */
export class ItemMallGoods extends row('shop/ItemMallGoods') {
  /**
   * The offer is read at the time of the press, so the counter belongs to the goods then on
   * display.
   */
  readonly #goods = new ShelfGoods(this, id => {
    sound.button()
    Control.showMallGoodsInfoPanel(Data.prop[id], this.#offer?.counter)
  })
  readonly #contents = new Contents(this.c)
  #offer?: ShopOffer
  #price?: Amount

  override onAwake() {
    // Only free goods depend on the countdown; the others skip the redraw.
    this.attach(Hearing).to({ [EventName.UPDATE_SHOP_COUNT_DOWN_TIME]: () => this.#isFree && this.#drawPrice() })
  }

  override onDisable() {
    // The animation repeats without end, so it has to be stopped when the row leaves the display.
    this.hop.stop(0)
    this.#contents.clear()
    this.#goods.clear()
  }

  override set dataSource(offer: ShopOffer | undefined) {
    if (!offer) return
    this.#offer = offer
    this.#price = this.#goods.show(offer.id).price
    setRes(this.bg, Data.prop[offer.id]?.type === ItemType.FACE ? 'mall/bg_jcdh3.png' : 'mall/bg_jcdh2.png')
    this.#drawPrice()
  }

  /** Shows how much a money bag holds. */
  boxValue() {
    if (!this.#offer) return
    this.#contents.show(this.#offer.id)
    this.#goods.lower()
  }

  get #isFree() {
    // Before the first offer there is no price, which does not count as free.
    return this.#price?.number === 0
  }

  /** Shows the price. Free goods that were taken show the time until they can be taken again. */
  #drawPrice() {
    const { c, c_res, hop, icon, txt_cd } = this
    // Goods with a price have no rest, whatever the countdown says. For free goods, a rest of 0
    // means a gift: label, badge and hopping. A rest of 90 means a grey icon and the remaining
    // time in place of the button.
    const rest = this.#isFree ? Data.shop.no_money_time : 0
    const isGift = this.#isFree && !rest
    viewGray(icon, rest > 0)
    c_res.visible = !rest
    txt_cd.text = rest ? numberToTime(rest, 3, ':', ':') : ''
    if (isGift) ButtonUtils.content(c_res, Words.TIPUTILS_TEXT_MF)
    else showPrice(c_res, this.#price)

    // Badge and hopping are removed on every draw and added again only for a gift. Otherwise goods
    // just taken, or a row given another offer, would keep them.
    clearScript(c, Img_Origin)
    hop.stop(0)
    if (!isGift) return
    c.attach(Img_Origin).position(-62, 8)
    hop.play(0, true)
  }
}
