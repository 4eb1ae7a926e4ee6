import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { row } from '../../../framework/BaseScene'

/** A rune in effect, with a pip for each level. */
export class ItemFightHeroRune extends row('fight/item/ItemFightHeroRune') {
  override set dataSource(rune: Id) {
    const row = Data.runeData.excal_data[rune]
    if (!row) return
    const pips = [this.lv1, this.lv2, this.lv3]
    for (const [i, pip] of pips.entries()) pip.visible = i < row.runeLv
  }
}
