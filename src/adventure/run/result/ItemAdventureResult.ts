/*
 * Draws one reward of a finished run as either a box or a currency picture, with its amount and at
 * most one label. The row's data decides everything: the setter works out the kind and the count,
 * and labelOf picks the label.
 */
import { type WordKey, Words } from '../../../data/LanguageUtils'
import { resNumber } from '../../../data/utils/amounts'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { GoodsPicture } from '../../../script/gains/GoodsPicture'
import type { RewardRow } from '../clearRewards'

const RANDOM_LINEUP = 2
const [GAIN, LOSS] = ['#F7F5FF', '#FF6A5E']

/** A reward of the run: a currency, or boxes. */
export class ItemAdventureResult extends row('run/ItemAdventureResult') {
  readonly #picture = this.p.attach(GoodsPicture)

  override set dataSource(reward: RewardRow | undefined) {
    if (!reward) return
    const { boxRate, failBox, id, number, winBox } = reward
    const isBox = !!(failBox || winBox)
    this.box.visible = isBox
    this.p.visible = !isBox
    if (isBox) setRes(this.box, `winBox_panel/ic_${winBox ? 'mx' : 'gl'}bx1.png`)
    else this.#picture.show(id ?? 0)
    // The rate multiplies boxes only, and a missing or zero rate counts as 1: 2 boxes at rate 3
    // show ×6, while a currency keeps its number.
    const count = isBox ? number * (boxRate || 1) : number
    // Losses go without the × and change colour.
    this.txt_num.text = count < 0 ? resNumber(count) : `×${resNumber(count)}`
    this.txt_num.color = count < 0 ? LOSS : GAIN
    const label = labelOf(reward, isBox && (boxRate ?? 0) >= RANDOM_LINEUP)
    this.mark.visible = !!label
    this.txt_label.text = label ? Words[label] : ''
  }
}

/** Names what is special about a reward; the first thing that applies counts. */
function labelOf({ multiple = 0, number, tn, worldCross = 0 }: RewardRow, isMultiplied: boolean): WordKey | undefined {
  // Only a told 0 counts here, not a missing tn. With tn 0, a number of 5 and worldCross 1, this
  // label wins.
  if (tn === 0 && number) return 'TIPUTILS_TEXT_YM'
  if (worldCross >= 1) return 'TIPUTILS_TEXT_WORLDFIRST'
  if (multiple > 1) return 'TIPUTILS_TEXT_JBSK'
  return isMultiplied ? 'TIPUTILS_TEXT_RANDOMLINEUP' : undefined
}
