/*
 * Handles the replies about heroes gained: a purchase is paid for locally and announced, a gift is
 * only announced. Fields are read in the order in which the message holds them.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { amountOf } from '../../data/prices'
import { calcuCurrency } from '../../data/proxy/currency'
import { accepted, type ReaderGroup } from '../../net'

const WRONG = 'TIPUTILS_SJCW'

/** Heroes that the player buys or is given. */
export const heroes: ReaderGroup = {
  /** A hero was bought. */
  read_2845() {
    // Code -4 is tied to the currency that was chosen for the purchase.
    const lacking = { '-4': Data.temporary.buyHeroType }
    if (!accepted(this, { '-1': WRONG, '-2': WRONG, '-3': WRONG }, lacking)) return
    const id = this.readInt()
    const price = amountOf(this.readString())
    if (price) calcuCurrency(price.id, -price.number, true)
    Control.removeBuyHeroPanel()
    Control.showNewHeroPanel(id)
  },
  /** The tutorial gives a hero. */
  read_2091() {
    if (this.readInt() > 0) Control.showNewHeroPanel(this.readInt())
  },
  // From here on, messages are taken and ignored.
  read_2092() {},
  read_2006() {},
  read_2007() {},
  read_2060() {},
  read_2061() {},
  read_2362() {},
  read_2430() {},
}
