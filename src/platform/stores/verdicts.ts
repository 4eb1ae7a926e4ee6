import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { type GameRequest, game } from '../../framework/game'
import { begunPurchases, player } from './begunPurchases'

/** What proves a payment to the server: the message that carries it, and its fields. */
type Proof = GameRequest<7700 | 7701>

/** Uses the goods that were paid for. */
const USE = 2041

interface Payment {
  proof: Proof
  payer: number
  /** Whether it was sent in this login. */
  isAsked?: () => boolean
  /** The server has failed at it each time. It is sent again when the store reports it or after the next login. */
  hasLapsed?: boolean
}

/** Payments without a verdict, in the order in which they were sent, which is also that of the verdicts. */
let open: Payment[] = []
/** Store transactions whose goods the player has. */
const delivered = new Set<string>()

export const isDelivered = (transaction: string) => delivered.has(transaction)

/**
 * Has the server judge a payment, for the account that has paid, which waits for the verdict. The store may report one
 * while nobody is logged in, and the line may drop before the verdict, so the payment is sent again after each login
 * until there is one. Returns false if the player has nothing to wait for: another account has paid, or the payment has
 * lapsed.
 */
export function verify(payment: string, product: Id, ...proof: Proof): boolean {
  const known = open.find(other => other.proof.join('\n') === proof.join('\n'))
  const reported: Payment = known ?? { proof, payer: begunPurchases.payerOf(payment, product) || player() }
  if (!known) open.push(reported)
  if (!isOwn(reported)) return false
  const { loginIng } = Data.login
  if (loginIng && !reported.isAsked?.()) send(reported)
  if (reported.hasLapsed) return false
  if (loginIng) Control.wait()
  return true
}

/** The store has nothing more to say. If the server still judges a payment, the player waits on: he must not pay twice. */
export function endWait() {
  if (!open.some(payment => isOwn(payment) && !payment.hasLapsed)) Control.removeWait()
}

/**
 * Sends after a login the payments without a verdict, and the goods whose use the server has not answered. Requests that
 * have `lapsed` wait for the next login.
 */
export function verifyAgain(lapsed: readonly number[] = []) {
  if (!lapsed.includes(USE)) for (const product of begunPurchases.toUse()) game.server.send(USE, product)
  for (const payment of open) {
    // the payer is unknown, and nobody had signed in when the payment was reported
    payment.payer ||= player()
    // the store may have reported it since the login
    if (!isOwn(payment) || payment.isAsked?.()) continue
    payment.hasLapsed = lapsed.includes(payment.proof[0])
    if (!payment.hasLapsed) send(payment)
  }
}

/** The server has judged the oldest payment that was sent to it in this login. */
export function judged() {
  const oldest = open.find(({ isAsked }) => isAsked?.())
  open = open.filter(payment => payment !== oldest)
}

function send(payment: Payment) {
  open = [...open.filter(other => other !== payment), payment]
  payment.isAsked = Data.delayUtils.sameLogin()
  const [id, ...fields] = payment.proof
  game.server.send(id, ...fields)
}

const isOwn = ({ payer }: { payer: number }) => payer === player()

export const tellNoStore = () => Control.sTips(Words.TIPUTILS_TRANSACTION_DEVICENOTALLOWED)

/** Ends a purchase on a phone that turns out to have no store. */
export function cannotBuy() {
  Control.removeWait()
  tellNoStore()
}

/** The server has taken a payment. The goods are used at once, and only once however often the store reports it. */
export function deliver(transaction: string, productId: Id) {
  Control.sTips(Words.TIPUTILS_GMCG)
  Control.removeMallGoodsInfoPanel()
  if (delivered.has(transaction)) return
  delivered.add(transaction)
  begunPurchases.taken(transaction, productId)
  Control.wait()
  game.server.send(USE, Number(productId))
}
