import { Data } from '../Data'
import { Words } from '../LanguageUtils'
import type { CollectItem } from '../rows'

const DEFAULT_ID = 107000
const DEFAULT_ICON = 'img_txk_0'

/** Head frames. */
export class HeadUtils {
  readonly defaultId = DEFAULT_ID

  getUrlByNumber(headId: number): string {
    const frame = Data.headFrame.find(({ id }) => id === headId)
    return `headFrame/${frame?.icon ?? DEFAULT_ICON}.png`
  }

  /** The head frames that every player owns. */
  getHead(): CollectItem[] {
    return [{ id: DEFAULT_ID, icon: DEFAULT_ICON, name: Words.TIPUTILS_TEXT_JDXK, des: '', quality: 1, price: '' }]
  }

  /** The server's id of a head frame: 0 for the default one. */
  headId(id: number): number {
    return id === DEFAULT_ID ? 0 : id
  }
}
