/*
 * Sells products on iOS through the `iap` module, whose purchase results arrive at the listener
 * set by `listen`, not as the answer to `buy`. `buy` notes the payer first, `heard` then passes a
 * paid transaction to `verify`, and the transaction stays open in the store until `finish` is
 * called. Product data is kept in `mallData`, where `priceOf` looks it up.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { type Answer, askModule, isAbsent } from '../shell'
import { begunPurchases } from './begunPurchases'
import { type AppStoreItem, mallData } from './mallData'
import { cannotBuy, endWait, isDelivered, verify } from './verdicts'

/** States of a transaction. */
const QUEUED = 0
const PAID = 1
const FAILED = 2

const ERRORS: Record<number, WordKey> = {
  0: 'TIPUTILS_TRANSACTION_UNKNOW',
  1: 'TIPUTILS_TRANSACTION_REQUEST_INVALID',
  2: 'TIPUTILS_TRANSACTION_CANCEL',
  3: 'TIPUTILS_TRANSACTION_INVALID',
  4: 'TIPUTILS_TRANSACTION_DEVICENOTALLOWED',
  5: 'TIPUTILS_TRANSACTION_INVALID_GOODS',
}

const ask = (operation: string, param: object, answer?: Answer) => askModule('iap', operation, param, answer)

/** Handles a transaction. The store reports it again, even in later runs, until it is finished. */
const heard: Answer = (update, error) => {
  if (isAbsent(error)) return
  if (!update || !Object.keys(update).length) {
    endWait()
    return
  }
  const { errorCode, productId, receipt, state, transactionId } = update
  // A queued transaction is still under way, so the player goes on waiting.
  if (state !== QUEUED) endWait()
  const tip = ERRORS[errorCode]
  // A listed error code outranks the state: a paid transaction with code 3 gets a tip and is not
  // verified.
  if (tip) Control.sTips(Words[tip])
  else if (state === PAID && isDelivered(transactionId)) appStore.finish(transactionId)
  else if (state === PAID) verify(transactionId, productId, 7700, Number(productId), transactionId, receipt)
  // A failed transaction has nothing to deliver, so it is closed at once; left open, it would be
  // reported again.
  if (state !== FAILED) return
  begunPurchases.failed(productId)
  appStore.finish(transactionId)
}

const byPrice = (one: AppStoreItem, two: AppStoreItem) => one.price - two.price

/** Purchases on iOS. The client finishes each transaction itself, when the player has the goods. */
export const appStore = {
  listen: () => ask('setTransactionListener', { autoFinishTransaction: false }, heard),

  queryItems() {
    ask('getProducts', { productIds: Data.shop.investIds }, result => {
      if (!result) return
      mallData.inited = true
      // An answer without products keeps the earlier list, sorted as a copy.
      mallData.iosItems = [...(result.products ?? mallData.iosItems)].sort(byPrice)
    })
  },

  priceOf: (id: Id) => mallData.iosItems.find(item => sameId(item.productId, id))?.formattedPrice,

  /** The listener is told how the purchase goes. */
  buy(productId: Id) {
    begunPurchases.begin(productId)
    ask('purchase', { productId }, (_, error) => isAbsent(error) && cannotBuy())
  },

  finish: (transactionId: string) => ask('finishTransaction', { transactionId }),
}
