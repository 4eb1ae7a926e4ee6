import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { getLocal, saveLocal } from '../../framework/utils/storage'
import { jsonOf } from '../shell'

const KEY = 'vesk_rider_purchases'

/** A purchase on this phone, from its beginning until the player has what it holds. */
interface Purchase {
  product: number
  /** The account that pays. */
  payer: number
  /** The store's id of the payment, once it has reported one. */
  payment?: string
  /** The server has taken the payment, but has not said yet that the goods are used. */
  isTaken?: boolean
}

/** The player's id; 0 before anybody has signed in. */
export const player = () => Number(Data.user.uid)

function kept(): Purchase[] {
  const list = jsonOf(getLocal(KEY) || '[]')
  return Array.isArray(list) ? list.filter(Boolean) : []
}

const keep = (list: Purchase[]) => saveLocal(KEY, JSON.stringify(list))

/** Whether the purchase is the player's own and its goods are still to be used. */
const isUnused = ({ payer, isTaken }: Purchase) => payer === player() && isTaken

const isUnpaid = (product?: Id) => (purchase: Purchase) =>
  !purchase.payment && (product === undefined || sameId(purchase.product, product))

/**
 * Keeps on the phone which account has begun a purchase. The game may be closed before the payment is reported; then
 * the store reports it at the next start, when somebody else may sign in.
 */
export const begunPurchases = {
  begin(product: Id) {
    keep([...kept(), { product: Number(product), payer: player() }])
  },

  /**
   * The purchase that was begun last has failed; not every store names its product. Earlier ones may still be approved,
   * also those of other accounts.
   */
  failed(product?: Id) {
    const list = kept()
    const purchase = list.findLast(isUnpaid(product))
    keep(list.filter(other => other !== purchase))
  },

  /** The account that has made a payment which the store reports; 0 if it is unknown. */
  payerOf(payment: string, product: Id): number {
    const list = kept()
    const known = list.find(other => other.payment === payment)
    const purchase = known ?? list.findLast(isUnpaid(product))
    if (purchase && !known) {
      purchase.payment = payment
      keep(list)
    }
    return purchase?.payer ?? 0
  },

  taken(payment: string, product: Id) {
    const others = kept().filter(other => other.payment !== payment)
    keep([...others, { product: Number(product), payer: player(), payment, isTaken: true }])
  },

  /** Products of the player whose use the server has not answered yet. */
  toUse: () =>
    kept()
      .filter(isUnused)
      .map(({ product }) => product),

  /** The server has answered the use of an item. If it refuses, the item was used before, and that answer was lost. */
  used(item: number) {
    const list = kept()
    const purchase = list.find(other => isUnused(other) && (item <= 0 || other.product === item))
    if (purchase) keep(list.filter(other => other !== purchase))
  },
}
