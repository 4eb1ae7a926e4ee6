import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Label } from '../../engine'
import { BaseScene, ROW } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { AdventureSuggest } from '../run/AdventureSuggest'
import { type Offer, priceText } from './offers'

const [ON_GOLD, ON_GREEN] = ['#4A2406', '#0E3B28']

/** Something that a merchant sells, with its price. Each trade shows it in its own way. */
export abstract class ItemOffer extends BaseScene {
  /** The picture that flies to the player when he buys the offer. */
  declare readonly goods: DisplayNode
  declare readonly btn_buy: DisplayNode

  offer!: Offer
  buy?: (offer: Offer) => void

  constructor(layout: string) {
    super({ url: layout, ...ROW })
  }

  override onAwake() {
    this.btn_buy.attach(BtnScript).do(() => this.buy?.(this.offer))
  }

  override set dataSource(offer: Offer | undefined) {
    if (!offer) return
    this.offer = offer
    this.draw(offer)
    AdventureSuggest.mark(this.goods, offer.id)
    this.#writePrice(offer.price)
  }

  protected abstract draw(offer: Offer): void

  /** Goods that the tables lack have no price, and nothing is written on their button. */
  #writePrice(price?: number) {
    const { btn_buy } = this
    const caption = btn_buy.child<Label>('txt') as Label
    setRes(btn_buy, price ? 'comp/bt_gold.png' : 'comp/bt_green.png')
    caption.color = price ? ON_GOLD : ON_GREEN
    if (price) ButtonUtils.common(btn_buy, priceText(price), 'comp/ic_silver.png')
    else ButtonUtils.content(btn_buy, price === undefined ? '' : priceText(price))
  }
}
