import { Data } from '../../data/Data'
import { ItemType } from '../../data/itemTypes'
import type { Keyed } from '../../data/keyed'
import { calcuCurrency } from '../../data/proxy/currency'
import type { ShopRow } from '../../data/rows'
import type { DisplayNode, Label } from '../../engine'
import { EventName } from '../../framework/EventName'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { spread } from '../../script/buttons/spread'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { type Goods, goodsOf } from './goods'

interface Cell extends DisplayNode {
  /** Place of the picture. */
  icon: DisplayNode
  txt_name: Label
  /** Badge of skins. */
  ei: DisplayNode
}

/** What the cells of both shops show of their goods. */
export class ShelfGoods {
  readonly #picture: GoodsPicture
  readonly #cell: Cell
  #goods?: Goods

  constructor(cell: Cell, open: (id: number) => void) {
    this.#cell = cell
    this.#picture = cell.icon.attach(GoodsPicture, { share: 1, stands: true, plays: false })
    spread(cell.icon)
    // a press may also begin to scroll
    cell.icon.attach(BtnCrossScript).do(() => this.#goods && open(this.#goods.id))
    cell.attach(Hearing).to({ [EventName.BUY_SHOP_PROP]: item => this.#pay(item) })
  }

  show(id: number, rows?: Keyed<ShopRow>): Goods {
    const { txt_name, ei } = this.#cell
    const goods = goodsOf(id, rows)
    const type = Data.prop[id]?.type
    this.#goods = goods
    this.#picture.show(id, true)
    txt_name.text = type === ItemType.FACE ? '' : goods.name
    ei.visible = type === ItemType.HERO_SKIN
    return goods
  }

  /** Leaves some room above the picture. */
  lower() {
    this.#picture.share = 0.8
    if (this.#goods) this.#picture.show(this.#goods.id, true)
  }

  /** Gives an emote back. */
  clear() {
    this.#picture.clear()
  }

  /** Takes off the price shown, if these are the goods that were bought. */
  #pay(item: number) {
    const { id, price } = this.#goods ?? {}
    if (price && id === item) calcuCurrency(price.id, -price.number, true)
  }
}
