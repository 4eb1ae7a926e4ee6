import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { currentDeck } from '../../data/proxy/decks'
import type { BondRow } from '../../rules/FettersUtils'
import { buySupply } from './buySupply'
import { choosePurchase } from './choosePurchase'

/** Silver for which a tap buys one item more. */
const SILVER = 40

/** The own bonds when the run began, the strongest first. */
let bonds: BondRow[] = []
/** The run waits for the bag as its last purchase has left it; other purchases ask for the bag, too. */
let isHeld = false

/** Buys what suits the lineup best, one item after the other. */
export const QuickBuyUtils = {
  /** Also begins anew while a run is under way. */
  start() {
    const { fetters, room, user } = Data
    room.queryTime = Math.max(Math.floor(room.supplyMoney / SILVER), 1)
    isHeld = false
    bonds = fetters.filterTrue(fetters.usableSelfFetters, false, user.uid)
    QuickBuyUtils.supply()
  },

  /** Something has been bought: what comes next depends on what the heroes wear now. */
  hold() {
    if (!Data.room.queryTime) return
    isHeld = true
    Control.wait()
  },

  /** The last purchase is in the bag, or on its hero. */
  goOn() {
    const { room } = Data
    if (!room.queryTime || !isHeld) return
    isHeld = false
    Control.removeWait()
    if (--room.queryTime) QuickBuyUtils.supply()
  },

  /** A refused purchase is the last one. */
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
