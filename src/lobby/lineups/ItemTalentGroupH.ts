import type { List } from '../../engine'
import { row } from '../../framework/BaseScene'
import { drawTalentGroup, type TalentGroup } from '../../match/talentGroup'

const ON_PAPER = '#321E17'

/** How many cards of a kind a lineup carries. */
export class ItemTalentGroupH extends row('lineups/ItemTalentGroupH') {
  override set dataSource(group: TalentGroup | undefined) {
    if (group) drawTalentGroup(this, group)
  }
}

/** Writes the counts of a list in a dark colour, since they stand on paper. */
export function writeDark(list: List) {
  list.onRender = ({ txt_num }: ItemTalentGroupH) => {
    txt_num.color = ON_PAPER
    txt_num.bold = true
  }
}
