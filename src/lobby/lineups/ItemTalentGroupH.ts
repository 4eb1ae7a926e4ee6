import { setRes } from '../../data/utils/pictures'
import type { List } from '../../engine'
import { row } from '../../framework/BaseScene'

/** By keyword: experience, energy, enhancement, spell. */
const ICONS = ['', 'ic_jy', 'ic_nl', 'ic_qh', 'ic_fs']
const ON_PAPER = '#321E17'

/** How many cards of a kind a lineup carries. */
export class ItemTalentGroupH extends row('item/ItemTalentGroupH') {
  override set dataSource(group: { id: number; num: number | string } | undefined) {
    if (!group) return
    setRes(this.icon, `common/${ICONS[group.id]}.png`)
    this.txt_num.text = `×${group.num}`
  }
}

/** For counts that stand on paper. */
export function writeDark(list: List) {
  list.onRender = ({ txt_num }: ItemTalentGroupH) => {
    txt_num.color = ON_PAPER
    txt_num.bold = true
  }
}
