import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { timers } from '../../engine'
import { deployment } from '../../framework/deployment'
import { attribution } from '../AppAdjust'
import { type Answer, askModule, isAbsent, isModuleReady, jsonOf } from '../shell'
import { begunPurchases } from './begunPurchases'
import { type GoogleItem, mallData } from './mallData'
import { cannotBuy, endWait, verify } from './verdicts'

const MODULE = 'googleBilling'
/** State of a purchase that is paid. */
const PAID = 0
/** Milliseconds until the next try after the connection has dropped. */
const PAUSE = 1000

interface Purchase {
  /** The store's own document. */
  originalJson: string
  signature: string
}

const ask = (operation: string, param: object = {}, answer?: Answer) => askModule(MODULE, operation, param, answer)
const byId = (one: GoogleItem, two: GoogleItem) => Number(one.productId) - Number(two.productId)
const itemOf = (id: Id) => mallData.androidItems.find(item => sameId(item.productId, id))

/** Has the server judge a purchase. Returns false if it can't be read, isn't paid, or belongs to another account. */
function submit(purchase: Purchase | undefined, mustBePaid: boolean): boolean {
  const document = purchase && jsonOf(purchase.originalJson)
  if (!document) return false
  const { productId, purchaseState, purchaseToken } = document
  if (mustBePaid && purchaseState !== PAID) {
    // it may be approved later, when somebody else is playing
    begunPurchases.payerOf(purchaseToken, productId)
    return false
  }
  return verify(purchaseToken, productId, 7701, JSON.stringify(document), purchase.signature)
}

const heard: Answer = event => {
  if (event?.evenType === 'onDisconnected') {
    mallData.inited = false
    timers.once(PAUSE, googlePlay, googlePlay.listen)
  } else if (event?.evenType === 'onPurchases') {
    if (event.status) submit(event.purchasesList?.[0], true)
    else begunPurchases.failed()
  } else if (event?.evenType === 'onConnection' && event.status && isModuleReady(MODULE)) {
    mallData.inited = true
    googlePlay.queryItems()
    if (mallData.hasLookedBack) return
    mallData.hasLookedBack = true
    googlePlay.verifyOrder()
  }
}

/** Purchases on Android. */
export const googlePlay = {
  listen() {
    if (!mallData.inited) ask('startConnection', {}, heard)
  },

  queryItems() {
    if (!mallData.inited) return
    ask('queryProductDetails', { productList: Data.shop.investIds }, result => {
      mallData.androidItems = [...(result?.productDetailsList ?? mallData.androidItems)].sort(byId)
    })
  },

  priceOf: (id: Id) => itemOf(id)?.oneTimePurchaseOfferDetails.formattedPrice,

  buy(productId: Id) {
    mallData.productId = productId
    googlePlay.verifyOrder()
  },

  /**
   * An earlier purchase may still wait for its goods, perhaps since the game was closed after the payment. The server
   * judges it first; then the new one begins, if there is one.
   */
  verifyOrder() {
    ask('queryPurchaseHistory', {}, (result, error) => {
      if (isAbsent(error)) {
        mallData.productId = ''
        cannotBuy()
      } else if (!result?.status || !submit(result.purchaseHistoryList?.[0], false)) googlePlay.launch()
    })
  },

  /** Begins the purchase that waits, if there is one, and only once. */
  launch() {
    const product = mallData.productId
    mallData.productId = ''
    if (!product) return
    // the verdict on an earlier purchase has ended the wait
    Control.wait()
    begunPurchases.begin(product)
    ask('launchBillingFlow', { product }, endWait)
  },

  /** The player has the goods, so the store may sell them again. */
  consume(purchaseToken: string, productId: Id) {
    if (mallData.productId) Control.wait()
    ask('consume', { purchaseToken }, result => {
      if (result?.status) {
        const { formattedPrice = '0', priceCurrencyCode = '' } = itemOf(productId)?.oneTimePurchaseOfferDetails ?? {}
        attribution.adjustPurchaseEvent(deployment.purchaseEvent, priceCurrencyCode, numberIn(formattedPrice))
      }
      googlePlay.launch()
    })
  },
}

/** A price without its currency, which may stand on either side. */
const numberIn = (price: string) => /\d(?:[\d.,\s]*\d)?/.exec(price)?.[0] ?? '0'
