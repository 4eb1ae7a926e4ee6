/*
 * Draws one cell for goods that are paid for in the app store: picture, name, price and the amount
 * the item holds. Setting dataSource keeps the offer and paints from it, and a tap on the picture
 * hands that same offer to the goods panel, with its counter as the zone. The list in blocks.ts
 * also calls boxValue when it renders, which can put back the digits that onDisable took off.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { ShopOffer } from '../../data/records/ShopData'
import { row } from '../../framework/BaseScene'
import { sound } from '../../framework/sound'
import { autoFontSize } from '../../framework/utils/shapes'
import { AppModules } from '../../platform/AppModules'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { spread } from '../../script/buttons/spread'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Contents } from './goods'

/** Font size of a price; a long one, as some currencies have it, is smaller. */
const PRICE_SIZE = 38

/** Goods for real money, at the price that the app store tells. */
export class ItemMallGoodsInvest extends row('shop/ItemMallGoodsInvest') {
  readonly #picture = this.icon.attach(GoodsPicture, { share: 1, stands: true })
  readonly #contents = new Contents(this.c)
  #offer?: ShopOffer

  override onAwake() {
    spread(this.icon)
    this.icon.attach(BtnCrossScript).do(() => {
      sound.button()
      Control.showMallGoodsInfoPanel(this.#offer, this.#offer?.counter)
    })
  }

  override onDisable() {
    this.#contents.clear()
  }

  override set dataSource(offer: ShopOffer | undefined) {
    // An undefined offer leaves the former goods in place, both on the cell and in #offer.
    if (!offer) return
    this.#offer = offer
    this.txt_name.text = Data.prop[offer.id]?.name ?? ''
    // A price that is missing or empty gives way to the word for buying.
    autoFontSize(this.txt_need, AppModules.getPriceById(offer.id) || Words.TIPUTILS_BTN_BUY, PRICE_SIZE)
    this.#picture.show(offer.id)
    this.boxValue()
  }

  boxValue() {
    if (this.#offer) this.#contents.show(this.#offer.id)
  }
}
