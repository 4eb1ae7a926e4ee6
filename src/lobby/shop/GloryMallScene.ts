import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { ShopRow } from '../../data/rows'
import { separatorNumber } from '../../data/utils/amounts'
import { type DisplayNode, type List, tweens } from '../../engine'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { autoFontSize } from '../../framework/utils/shapes'
import { GloryTipsScript } from '../../script/bars/ResTips'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { Hearing } from '../../script/Hearing'
import { showPrice } from './goods'
import { ShelfGoods } from './ShelfGoods'
import { stackBlocks } from './stack'

const MARGIN = 50
const COLUMNS = 3
const GLORY_SIZE = 84

/** After the lamp, the windows light up row by row. */
const LAMP_MS = 300
const WINDOW_MS = 160
const ROW_MS = 80

/** The glory shop, which sells head frames and looks of towers. */
export class GloryMallScene extends scene('shop/GloryMallScene', { top: true }) {
  /** Stacks the blocks, which have filled in their goods and know their heights by now. */
  override onEnable() {
    const { panel } = this
    panel.height = UIAdapter.geth() - panel.y
    stackBlocks(panel, MARGIN)
    this.lampAni.play()
  }

  override onDisable() {
    this.lampAni.stop()
  }
}

/** The player's glory. */
export class ItemGloryMallInfo extends row('shop/ItemGloryMallInfo') {
  override onAwake() {
    this.icon.attach(GloryTipsScript)
    const draw = () => this.#draw()
    this.attach(Hearing).to({
      [EventName.UPDATE_RES]: draw,
      [EventName.SYNC_RES]: draw,
      [EventName.UPDATE_PLAYER_INFO]: draw,
    })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    autoFontSize(this.txt_glory, separatorNumber(Data.user.glory), GLORY_SIZE)
  }
}

interface Floor extends DisplayNode {
  list: List
  bg: DisplayNode
}

/** Fills a floor of the tower with goods. Floor and wall become as high as these need. */
function furnish(floor: Floor, goods: readonly ShopRow[]) {
  const { bg, list } = floor
  list.array = goods
  list.repeatY = Math.ceil(goods.length / COLUMNS)
  floor.height = bg.height = list.y + list.height + MARGIN
  list.cells.forEach((cell, i) => {
    cell.alpha = 0
    tweens.to(cell, { alpha: 1 }, WINDOW_MS, { delay: LAMP_MS + Math.floor(i / COLUMNS) * ROW_MS })
  })
}

export class ItemGloryMallHeadFrame extends row('shop/ItemGloryMallHeadFrame') {
  override onEnable() {
    furnish(this, Data.gloryShop.getHeadFrameCounter())
  }
}

export class ItemGloryMallTower extends row('shop/ItemGloryMallTower') {
  override onEnable() {
    furnish(this, Data.gloryShop.getTowerCounter())
  }
}

/** Goods in a window. */
export class ItemGloryMallGoods extends row('shop/ItemGloryMallGoods') {
  readonly #goods = new ShelfGoods(this, id =>
    Control.showGloryMallGoodsInfoPanel(Data.prop[id], Data.gloryShop.COUNTER),
  )

  override onDisable() {
    tweens.clear(this)
    this.#goods.clear()
  }

  override set dataSource(goods: ShopRow | undefined) {
    if (goods) showPrice(this.c_res, this.#goods.show(goods.id, Data.gloryShop.shopData).price)
  }
}
