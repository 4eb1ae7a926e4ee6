import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import type { BondTier } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Label, List, Picture } from '../../engine'

/** A tier of a bond, which may be the one that a lineup has reached. */
export interface ShownTier extends BondTier {
  active: boolean
}

/** Parts of every panel about a bond, from top to bottom. The frame lies behind everything but the head. */
interface BondPanel extends DisplayNode {
  icon: Picture
  txt_icon: Label
  txt_explain: Label
  frame: Picture
  line: Picture
  txt_info: Label
  explain_list: List
  bg: Picture
}

/** Vertical space between the parts of the panel. */
const GAPS = { line: 10, info: 55, end: 20, border: 30 }

/** Explains what a bond asks for and what it brings. `active` is the index of the tier reached. */
export function explainBond(panel: BondPanel, bond: Id, info: string, active: number) {
  const { heroUtils } = Data
  const name = heroUtils.valueToName(bond)
  setRes(panel.icon, `race_class_icon/${heroUtils.valueToIcon(bond)}.png`)
  panel.txt_icon.text = name
  panel.txt_explain.text = Words.TIPUTILS_ZZZY_DES_1 + name + Words.TIPUTILS_ZZZY_DES_2 + Words.TIPUTILS_ZZZYJBMS
  panel.txt_info.text = info
  const tiers = Data.buff[bond] ?? []
  panel.explain_list.array = tiers.map((tier, i): ShownTier => ({ ...tier, active: i === active }))
}

const COLORS = { reached: '#7ce2ff', other: '#ffffff' }

/** Fills the row of a tier. */
export function showTier(row: { active_icon: Picture; txt_explain: Label; txt_lv: Label }, tier: ShownTier) {
  row.txt_lv.text = tier.level
  row.txt_explain.text = tier.info
  row.txt_explain.color = tier.active ? COLORS.reached : COLORS.other
  setRes(row.active_icon, tier.active ? 'common/ic_lv1.png' : 'common/ic_lv2.png')
}

/** Places everything below the part `above`, with `gap` between text and tiers, and fits the panel's height. */
export function arrangeBond(panel: BondPanel, above: DisplayNode, gap: number) {
  const { bg, explain_list, frame, line, txt_info } = panel
  const bottom = above.y + above.height
  line.y = bottom - frame.y + GAPS.line
  txt_info.y = bottom + GAPS.info
  explain_list.y = txt_info.y + txt_info.height + gap
  frame.height = explain_list.y + explain_list.height + GAPS.end - frame.y
  panel.height = frame.y + frame.height + GAPS.border
  bg.height = panel.height - bg.y
}
