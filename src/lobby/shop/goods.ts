import { Data } from '../../data/Data'
import { type Id, ints } from '../../data/ids'
import type { Keyed } from '../../data/keyed'
import { type Amount, amountOf } from '../../data/prices'
import { getButtonResSkin } from '../../data/proxy/currencyFaces'
import type { ShopRow } from '../../data/rows'
import type { DisplayNode } from '../../engine'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { ImageFont } from '../../script/texts/ImageFont'

/** Something on sale. */
export interface Goods {
  id: number
  name: string
  /** An amount of 0 is free. */
  price?: Amount
}

/** Name and price of an item in a shop: those in the shop's table, else those of the item itself. */
export function goodsOf(id: number, rows: Keyed<ShopRow> = Data.shop.shopData): Goods {
  const row = rows[id]
  const item = Data.prop[id]
  return { id, name: row?.name || item?.name || '', price: amountOf(row?.price || item?.price) }
}

/** Writes a price on a tag or a button. If the currency has no icon, the amount stands alone. */
export function showPrice(tag: DisplayNode, price?: Amount) {
  const icon = getButtonResSkin(price?.id ?? 0)
  if (icon) ButtonUtils.content(tag, '', icon, price?.number)
  else ButtonUtils.content(tag, String(price?.number ?? ''))
}

const DIGITS = Object.fromEntries(Array.from({ length: 10 }, (_, digit) => [digit, `mall/${digit}.png`]))
const GAP = -5

/** How much a money bag holds, in large digits above it. */
export class Contents {
  readonly #number = new ImageFont(DIGITS, 'center', 'bottom', GAP)
  readonly #holder: DisplayNode

  constructor(holder: DisplayNode) {
    this.#holder = holder
  }

  show(itemId: Id) {
    const [, amount] = ints(Data.prop[itemId]?.useResult ?? '')
    this.clear()
    if (!amount) return
    const number = this.#holder.add(this.#number)
    number.text = amount
    number.x = this.#holder.width / 2
    number.y = number.height
  }

  clear() {
    this.#number.text = ''
    this.#number.detach()
  }
}
