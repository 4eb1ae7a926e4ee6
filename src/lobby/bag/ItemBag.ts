import { Control } from '../../control/Control'
import type { BagEntry } from '../../data/player'
import { goodsSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { sound } from '../../framework/sound'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { hop } from '../collections/hop'
import type { Place } from './BagScene'

/** A place on the shelves, with an item and its count, or empty. */
export class ItemBag extends row('bag/ItemBag') {
  /** The place is still to be unlocked, but looks and works like any other. */
  lock = false
  #entry?: BagEntry
  readonly #rest = this.prop.y

  override onAwake() {
    this.attach(BtnCrossScript).do(() => this.#open())
  }

  override set dataSource({ entry, lock }: Place) {
    this.lock = lock
    this.#entry = entry
    this.tag_c.visible = entry !== undefined
    this.txt_num.text = `×${entry?.num}`
    setRes(this.prop, entry && goodsSkin(entry.id))
  }

  #open() {
    const { prop } = this
    if (!this.#entry) return
    sound.button()
    hop(prop, this.#rest)
    Control.showBagUse(this.#entry)
  }
}
