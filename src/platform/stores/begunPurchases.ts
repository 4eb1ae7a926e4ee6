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
  /** The store's mark of the payment, once it has reported one. */
  payment?: string
  /** The server has taken the payment, but has not said yet that the goods are used. */
  isTaken?: boolean
}

/** 0 before anybody has signed in. */
export const player = () => Number(Data.user.uid)

function kept(): Purchase[] {
  const list = jsonOf(getLocal(KEY) || '[]')
  return Array.isArray(list) ? list : []
}

const keep = (list: Purchase[]) => saveLocal(KEY, JSON.stringify(list))

/** The player's purchases whose goods are still to be used. */
const isUnused = ({ payer, isTaken }: Purchase) => payer === player() && isTaken

/**
 * The phone keeps who has begun a purchase: the game may be closed at any moment of it, and the store reports the
 * payment at the next start, when somebody else may sign in.
 */
export const begunPurchases = {
  begin(product: Id) {
    const others = kept().filter(other => other.payment || !sameId(other.product, product))
    keep([...others, { product: Number(product), payer: player() }])
  },

  /** Whose payment the store reports; 0: nobody knows. */
  payerOf(payment: string, product: Id): number {
    const list = kept()
    const known = list.find(other => other.payment === payment)
    const purchase = known ?? list.find(other => !other.payment && sameId(other.product, product))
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

  /** Products of the player that the server has still to be asked to use. */
  toUse: () =>
    kept()
      .filter(isUnused)
      .map(({ product }) => product),

  /** The server has answered the use of an item. One that it refuses was used before, and the answer to that was lost. */
  used(item: number) {
    const list = kept()
    const purchase = list.find(other => isUnused(other) && (item <= 0 || other.product === item))
    if (purchase) keep(list.filter(other => other !== purchase))
  },
}
