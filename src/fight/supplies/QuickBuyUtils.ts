import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { currentDeck } from '../../data/proxy/decks'
import type { BondRow } from '../../rules/FettersUtils'
import { buySupply } from './buySupply'
import { choosePurchase } from './choosePurchase'

/** Silver for each purchase that one tap on quick buying allows. */
const SILVER = 40

/** The player's bonds when quick buying began, the strongest first. */
let bonds: BondRow[] = []
/** Whether quick buying waits for the bag after its last purchase. Other purchases ask for the bag, too. */
let isHeld = false

/** Buys what suits the lineup best, one item after the other. */
export const QuickBuyUtils = {
  /** Starts quick buying, or starts it anew while it is running. */
  start() {
    const { fetters, room, user } = Data
    room.queryTime = Math.max(Math.floor(room.supplyMoney / SILVER), 1)
    isHeld = false
    bonds = fetters.filterTrue(fetters.usableSelfFetters, false, user.uid)
    QuickBuyUtils.supply()
  },

  /** Called after a purchase: the next one has to wait, since it depends on what the heroes wear by then. */
  hold() {
    if (!Data.room.queryTime) return
    isHeld = true
    Control.wait()
  },

  /** Called when the last purchase is in the bag, or on its hero. */
  goOn() {
    const { room, temporary } = Data
    if (!room.queryTime || !isHeld) return
    isHeld = false
    Control.removeWait()
    // the turn, or the match, may have ended meanwhile
    if (!room.isFight || !temporary.canUseBag) QuickBuyUtils.stop()
    else if (--room.queryTime) QuickBuyUtils.supply()
  },

  /** Ends quick buying; also after a refused purchase. */
  stop() {
    Data.room.queryTime = 0
  },

  supply() {
    const { room } = Data
    const purchase = choosePurchase(currentDeck(), room.supplylist, bonds)
    if (purchase) {
      const { index, heroId, runeId } = purchase
      buySupply(index, heroId, ...(runeId ? ([0, runeId] as const) : []))
      return
    }
    QuickBuyUtils.stop()
    Control.sTips(Words.TIPUTILS_SUPPLY_QUICK_NOTHING)
  },
}
