/*
 * Lets the player choose a count from 1 up to the number owned and shows the price of that many.
 * All four count buttons go through `#set`, which corrects the count and rewrites both texts, so
 * the two cannot disagree. `addParam` has to store the entry before anything else, because the
 * price and the upper limit are read from it. A sale only sends the id and count to the server;
 * the entry itself is not changed here.
 */
import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { BagEntry } from '../../data/player'
import { amountOf } from '../../data/prices'
import { getPropSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { HoldScript } from './HoldScript'

/** Icons of the currencies that items are sold for. */
const ICONS: Record<number, string> = {
  [CurrencyTypes.GOLD]: 'main_scene/ic_jb.png',
  [CurrencyTypes.DUST]: 'main_scene/ic_r.png',
}

/** Asks how many pieces of an item the player sells, and shows what they bring. */
export class BagSellPanel extends scene('bag/BagSellPanel', { layer: 'panel_dark', ani: 2, readAgain: 'closes' }) {
  #entry!: BagEntry
  #count = 1

  override onAwake() {
    const { btn_add, btn_max, btn_min, btn_minus } = this
    this.attach(ClickStageRemove)
    for (const [button, step] of [
      [btn_add, 1],
      [btn_minus, -1],
    ] as const) {
      const hold = button.attach(HoldScript)
      hold.do(() => {
        // At 5 of 5 a further step asks for 6 and gets false, which ends the repetition while the
        // button is still held.
        if (!this.#set(this.#count + step)) hold.rest()
      })
    }
    btn_max.attach(BtnScript).do(() => this.#set(this.#entry.num))
    btn_min.attach(BtnScript).do(() => this.#set(1))
    this.btn_cancel.attach(BtnScript).do(() => sceneLayer.remove(this))
    this.btn_sure.attach(BtnScript).do(() => this.#sell())
  }

  override addParam(entry: BagEntry) {
    this.#entry = entry
    this.title.label = Words.TIPUTILS_TITLE_CSSP
    this.txt_explain.text = `${Words.TIPUTILS_TEXT_CSSM}：`
    this.btn_cancel.label = Words.TIPUTILS_BTN_QX
    this.btn_sure.label = Words.TIPUTILS_BTN_CS
    this.txt_name.text = Data.prop[entry.id]?.name ?? ''
    setRes(this.prop, getPropSkin(entry.id).skin)
    setRes(this.type, ICONS[this.#price.id])
    // Comes after the entry is stored, and starts the count at 1 again for each item.
    this.#set(1)
  }

  /** Price of one piece. Items are sold for gold or dust only. */
  get #price() {
    const price = amountOf(Data.prop[this.#entry.id]?.sellPrice)
    // No price, or one in a currency without an icon, counts as 0, so the text reads ×0.
    return price && ICONS[price.id] ? price : { id: 0, number: 0 }
  }

  /** Gives false if the count lay beyond either end and was corrected. */
  #set(count: number): boolean {
    // With 5 owned, 6 becomes 5 and 0 becomes 1. The upper limit is applied last, so an entry with
    // `num` 0 would give 0.
    this.#count = Math.min(Math.max(count, 1), this.#entry.num)
    this.txt_num.text = this.#count
    this.txt_price.text = `×${this.#price.number * this.#count}`
    return this.#count === count
  }

  #sell() {
    Control.wait()
    game.server.send(2073, this.#entry.id, this.#count)
    sceneLayer.remove(this)
  }
}
