import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'

/** By keyword: experience, energy, enhancement, spell. */
const ICONS = ['', 'ic_jy', 'ic_nl', 'ic_qh', 'ic_fs']

/** How many cards of a kind a lineup carries. */
export class ItemTalentGroupH extends row('item/ItemTalentGroupH') {
  override set dataSource(group: { id: number; num: number } | undefined) {
    if (!group) return
    setRes(this.icon, `common/${ICONS[group.id]}.png`)
    this.txt_num.text = `×${group.num}`
  }
}
