import { Words } from '../../data/LanguageUtils'
import type { CollectItem } from '../../data/rows'
import { row } from '../../framework/BaseScene'

/** Tells where something can be had that the player lacks. */
export class SourceHint extends row('collections/SourceHint') {
  tell(item?: CollectItem) {
    this.txt.text = item?.getChannel || Words.TIPUTILS_UNKNOW
  }
}
