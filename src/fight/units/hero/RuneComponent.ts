import { Data } from '../../../data/Data'
import { type Id, sameId } from '../../../data/ids'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'

/** The rune of a hero that could be raised. */
export class RuneComponent extends row('fight/RuneComponent') {
  /** Shows the first rune, or a question mark if the hero has none. A rune of the last level is not shown. */
  set rune(runes: readonly Id[] | undefined) {
    const { runeData } = Data
    const first = runes?.[0]
    this.visible = !!runes && (!first || !sameId(runeData._getNextRuneId(first), first))
    setRes(this.icon, first ? `runeIcon/${runeData.excal_data[first]?.runeIcon}.png` : 'runeIcon/wh.png')
  }
}
