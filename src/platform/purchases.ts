import { Control } from '../control/Control'
import type { Id } from '../data/ids'
import { Words } from '../data/LanguageUtils'

/** Goods for real money. Without the phone's store there are no prices, and nothing can be bought. */
export const purchases = {
  /** The store's own text for a price; empty while it has told none. */
  getPriceById: (_id: Id) => '',
  invest(_id: Id) {
    Control.sTips(Words.TIPUTILS_TRANSACTION_DEVICENOTALLOWED)
  },
}
