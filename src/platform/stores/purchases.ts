import { Control } from '../../control/Control'
import type { Id } from '../../data/ids'
import { config } from '../../framework/config'
import { hasShell, Platform, systemType } from '../shell'
import { appStore } from './appStore'
import { googlePlay } from './googlePlay'
import { mallData } from './mallData'
import { tellNoStore } from './verdicts'

/** The phone's store. Only the overseas edition sells there. */
function storeOfPhone() {
  if (!config.os || !hasShell()) return undefined
  return systemType() === Platform.IOS ? appStore : googlePlay
}

/** Goods for real money. Without the phone's store there are no prices, and nothing can be bought. */
export const purchases = {
  mallData,

  initMallListener: () => storeOfPhone()?.listen(),
  initMallItems: () => storeOfPhone()?.queryItems(),

  /** The store's own text for a price; empty while it has told none. */
  getPriceById: (id: Id): string => (mallData.inited && storeOfPhone()?.priceOf(id)) || '',

  /** The goods come when the server has seen the payment. */
  invest(id: Id) {
    const store = storeOfPhone()
    if (!store) {
      tellNoStore()
      return
    }
    Control.wait()
    store.buy(id)
  },
  verifyOrder: googlePlay.verifyOrder,
  googleInvest: googlePlay.launch,
  consume: googlePlay.consume,
  finishTransaction(transactionId: string) {
    if (systemType() === Platform.IOS) appStore.finish(transactionId)
  },
}
