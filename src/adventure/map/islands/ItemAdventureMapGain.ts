import type { Amount } from '../../../data/prices'
import { receive } from '../../../data/proxy/bag'
import { resNumber } from '../../../data/utils/amounts'
import { tweens } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { GoodsPicture } from '../../../script/gains/GoodsPicture'

const POP_MS = 250

/** Something that was in the box of an island. */
export class ItemAdventureMapGain extends row('map/ItemAdventureMapGain') {
  readonly #picture = this.p.attach(GoodsPicture)
  #gain?: Amount

  override set dataSource(gain: Amount | undefined) {
    if (!gain) return
    this.#gain = gain
    this.#picture.show(gain.id)
    this.txt_num.text = `×${resNumber(gain.number)}`
  }

  /** Springs up after a delay in milliseconds. */
  pop(delay: number) {
    const { c } = this
    tweens.clear(c)
    c.scaleX = c.scaleY = 0
    tweens.to(c, { scaleX: 1, scaleY: 1 }, POP_MS, { delay, ease: 'backOut' })
  }

  /** Credits the gain; a currency flies to its counter. */
  getProp() {
    if (this.#gain) receive(this.#gain.id, this.#gain.number, this.p)
  }
}
