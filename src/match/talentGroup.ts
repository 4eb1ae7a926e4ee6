import { setRes } from '../data/utils/pictures'
import type { Label, Picture } from '../engine'

/** By keyword: experience, energy, enhancement, spell. */
const ICONS = ['', 'ic_jy', 'ic_nl', 'ic_qh', 'ic_fs']

/** Cards of one kind in a lineup. */
export interface TalentGroup {
  id: number
  num: number | string
}

export function drawTalentGroup({ icon, txt_num }: { icon: Picture; txt_num: Label }, group: TalentGroup) {
  setRes(icon, `common/${ICONS[group.id]}.png`)
  txt_num.text = `×${group.num}`
}
