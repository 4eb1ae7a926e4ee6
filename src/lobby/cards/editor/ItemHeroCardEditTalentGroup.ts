import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'

/** Icons by keyword: experience, energy, enhancement, spell. */
const ICONS = ['', 'img_jy', 'img_nl', 'img_qh', 'img_fs']
const SOME = '#F7F5FF'
const NONE = '#B4C0F0'

/** How many cards of a kind the deck carries. */
export class ItemHeroCardEditTalentGroup extends row('cards/ItemHeroCardEditTalentGroup') {
  override set dataSource(group: { id: number; num: number } | undefined) {
    if (!group) return
    setRes(this.icon, `hero_card_edit/${ICONS[group.id]}.png`)
    this.txt_num.text = group.num
    this.txt_num.color = group.num ? SOME : NONE
  }
}
