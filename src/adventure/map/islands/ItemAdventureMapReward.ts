import type { Amount } from '../../../data/prices'
import { resNumber } from '../../../data/utils/amounts'
import { row } from '../../../framework/BaseScene'
import { GoodsPicture } from '../../../script/gains/GoodsPicture'

/** Something that the box of an island holds, and how much of it. */
export class ItemAdventureMapReward extends row('map/ItemAdventureMapReward') {
  readonly #picture = this.p.attach(GoodsPicture)

  override set dataSource(reward: Amount | undefined) {
    if (!reward) return
    this.#picture.show(reward.id)
    this.txt_num.text = reward.number > 0 ? `×${resNumber(reward.number)}` : '0'
  }
}
