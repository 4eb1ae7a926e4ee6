import { row } from '../../framework/BaseScene'
import { drawTalentGroup, type TalentGroup } from '../talentGroup'

/** How many cards of a kind the lineup has. */
export class ItemTalentGroup extends row('bounty/ItemTalentGroup') {
  override set dataSource(group: TalentGroup | undefined) {
    if (group) drawTalentGroup(this, group)
  }
}
