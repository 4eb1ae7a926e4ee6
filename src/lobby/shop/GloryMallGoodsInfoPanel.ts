/*
 * Fits the common goods panel to the glory shop: own colours, the price from that shop's data, and
 * a purchase sent once the player has confirmed.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { PropData } from '../../data/rows'
import { game } from '../../framework/game'
import { GoodsPanel } from './GoodsPanel'
import { goodsOf } from './goods'

const INK = '#321E17'

/** Goods of the glory shop, on a window sill of its tower. */
export class GloryMallGoodsInfoPanel extends GoodsPanel {
  #id = 0

  override onAwake() {
    super.onAwake()
    this.stall.visible = false
    Object.assign(this.txt_name, { color: INK, stroke: 0 })
  }

  override addParam(item: PropData) {
    this.#id = item.id
    this.showItem(goodsOf(item.id, Data.gloryShop.shopData))
    // showItem hides all buttons first, so this has to follow it.
    this.btn_buy.visible = true
  }

  protected buy() {
    // Kept apart from the field, so that the confirmed goods are bought even if the panel shows
    // others by then.
    const id = this.#id
    this.ask(() => {
      Control.wait()
      game.server.send(7600, id)
    })
  }
}
