import type { Amount } from '../../../data/prices'
import { row } from '../../../framework/BaseScene'
import { GoodsPicture } from '../../../script/GoodsPicture'

/** Something that the box of an island holds, and how much of it. */
export class ItemAdventureMapReward extends row('map/ItemAdventureMapReward') {
  readonly #picture = this.p.attach(GoodsPicture)

  override set dataSource(reward: Amount | undefined) {
    if (!reward) return
    this.#picture.show(reward.id)
    this.txt_num.text = reward.number > 0 ? `×${reward.number}` : '0'
  }
}
