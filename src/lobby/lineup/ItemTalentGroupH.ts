import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'

/** By keyword: experience, energy, enhancement, spell. */
const ICONS = ['', 'ic_jy', 'ic_nl', 'ic_qh', 'ic_fs']

/** How many cards of a kind a lineup carries. */
export class ItemTalentGroupH extends scene('item/ItemTalentGroupH', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(group: { id: number; num: number } | undefined) {
    if (!group) return
    setRes(this.icon, `common/${ICONS[group.id]}.png`)
    this.txt_num.text = `×${group.num}`
  }
}
