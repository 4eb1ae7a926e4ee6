/*
 * Shows one item of the bag and offers two ways on: using it, which sends the request listed for
 * its type, or selling it, which opens another panel. `addParam` stores the entry that both
 * buttons read when they are tapped. Either way this panel closes.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ItemType } from '../../data/itemTypes'
import { Words } from '../../data/LanguageUtils'
import type { BagEntry } from '../../data/player'
import { amountOf } from '../../data/prices'
import { goodsSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { useItem } from './useItem'

/** Request that uses an item, by the item's type. */
const USES: Record<number, 2040 | 2041 | undefined> = {
  [ItemType.BOX]: 2040,
  [ItemType.HERO_BOX]: 2040,
  [ItemType.CURRENCY_PACK]: 2041,
}

/** An item of the bag, to be used or sold. */
export class BagUsePanel extends scene('bag/BagUsePanel', { layer: 'panel_dark', ani: 2, readAgain: 'closes' }) {
  #entry!: BagEntry

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_use.attach(BtnScript).do(() => this.#use())
    this.btn_sell.attach(BtnScript).do(() => this.#sell())
  }

  override addParam(entry: BagEntry) {
    this.#entry = entry
    // May be undefined for an id without data; the name and description then fall back to the
    // words for an unknown item.
    const item = Data.prop[entry.id]
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.btn_sell.label = Words.TIPUTILS_BTN_CS
    // An item without a sell price cannot be sold.
    this.btn_sell.disabled = !amountOf(item?.sellPrice)
    this.txt_name.text = item?.name ?? Words.TIPUTILS_UNKNOW
    this.txt_des.text = item?.des ?? Words.TIPUTILS_UNKNOW_ITEM
    setRes(this.prop, goodsSkin(entry.id))
  }

  #use() {
    const { id } = this.#entry
    // A type that is not in `USES` yields no request, and the tap merely closes the panel.
    const request = USES[Data.prop[id]?.type ?? 0]
    if (request) useItem(id, request)
    sceneLayer.remove(this)
  }

  #sell() {
    // Passes on the whole entry, since a sale needs the number owned as well as the id.
    Control.showBagSell(this.#entry)
    sceneLayer.remove(this)
  }
}
