/*
 * Handles purchases in the shop's zones and the glory shop, daily ticket claims, draws paid with
 * tickets, new offers after videos, and the delivery of real payments. A purchase looks up the
 * price, checks ownership or use where that matters, pays, and only then hands over the goods. The
 * day's counters in the account limit the free pack, the claims and the refreshes. The account
 * also keeps the current offers, which a refresh replaces and which are sent together with the
 * packs.
 */
import type { Account } from '../account/account'
import { fits, gain, moneyIn, owns, pay, putInBag } from '../account/holdings'
import { gainCard, gainRune, isOfUse, newCards, newRunes } from '../account/packs'
import { type Amount, amountOf, Currency } from '../amounts'
import type { Field, Host } from '../host'
import { drawFirst, type Random } from '../random'
import { constants, gloryShop, shop as goods, items } from '../world'

export const Zone = { packs: 1, limited: 2, resources: 3, emotes: 4 } as const
const OFFERS = 3
const TICKETS = 100011

/** The shop's zones, the glory shop and what universal tickets buy. */
export const shop: Field = {
  2070: (_, { account }) => refreshesLeft(account),
  2074: (_, host) => refresh('limited', 'shopVideos', Zone.limited, host),
  2087: (_, host) => refresh('emotes', 'emoteVideos', Zone.emotes, host),
  2077: (_, { account }) => ({ packs: packsFor(account), ...account.offers }),

  // the shop has no new card to sell
  2072: () => ({ code: -2 }),
  2081: (ask, { account }) => {
    const price = priceIn(Zone.packs, ask.goodsId)
    if (!price) return { code: -1 }
    // A price with count 0 marks the free pack. When today's is gone it gets its own code -3 here,
    // since packsFor leaves it out as well and the next check would answer -1.
    if (!price.count && !account.today.freePack) return { code: -3 }
    if (!packsFor(account).includes(ask.goodsId)) return { code: -1 }
    if (!pay(account, price)) return { code: -2 }
    if (!price.count) account.today.freePack = false
    return bought(account, ask.goodsId)
  },
  2082: (ask, { account }) => {
    const price = priceIn(Zone.limited, ask.goodsId)
    if (!price) return { code: -1 }
    if (owns(account, ask.goodsId)) return { code: -3 }
    return pay(account, price) ? bought(account, ask.goodsId) : { code: -2 }
  },
  2084: (ask, { account }) => {
    const price = priceIn(Zone.emotes, ask.goodsId)
    if (!price) return { code: -1 }
    if (owns(account, ask.goodsId)) return { code: -4 }
    return pay(account, price) ? bought(account, ask.goodsId) : { code: -2 }
  },
  2085: (ask, { account }) => {
    const price = priceIn(Zone.resources, ask.goodsId)
    if (!price) return { code: -1 }
    return pay(account, price) ? bought(account, ask.goodsId) : { code: -2 }
  },
  2088: (_, { account }) => {
    const offer = items.get(TICKETS)
    const tickets = moneyIn(TICKETS)
    if (!offer || !tickets || !pay(account, amountOf(offer.price))) return { code: -1 }
    gain(account, tickets)
    return { code: 1 }
  },
  7600: (ask, { account }) => {
    const price = gloryShop.find(({ id }) => id === ask.goodsId)?.price
    if (!price) return { code: -1 }
    if (owns(account, ask.goodsId)) return { code: -2 }
    return pay(account, amountOf(price)) ? bought(account, ask.goodsId) : { code: -3 }
  },

  7200: (_, { account }) => {
    const [tickets, times] = account.privilege
      ? [
          constants.universalCoupon_daily_specailRight_receiveHow,
          constants.universalCoupon_daily_specailRight_receiveCount,
        ]
      : [constants.universalCoupon_daily_receiveHow, constants.universalCoupon_daily_receiveCount]
    // The counter holds the claims already made today: with a limit of 2, counts 0 and 1 pass and
    // 2 is refused.
    if (account.today.tickets >= times) return { code: -1 }
    account.today.tickets++
    gain(account, { id: Currency.ticket, count: tickets })
    return { code: 1, tickets }
  },
  7201: (_, { account }) => ({ claimsToday: account.today.tickets }),
  7203: (_, { account, random }) => {
    // The card is drawn before payment, so a player for whom no new card is left is refused
    // without being charged. 7204 does the same for runes.
    const [cardId] = newCards(account, 1, random)
    if (!cardId) return { code: -2 }
    if (!pay(account, amountOf(constants.universalCoupon_randomCard_cost))) return { code: -1 }
    gainCard(account, cardId)
    return { code: 1, cardId }
  },
  7204: (_, { account, random }) => {
    const [runeId] = newRunes(account, 1, random)
    if (!runeId) return { code: -2 }
    if (!pay(account, amountOf(constants.universalCoupon_randomRune_cost))) return { code: -1 }
    gainRune(account, runeId)
    return { code: 1, runeId }
  },
  7700: (ask, host) =>
    deliver(host, ask.productId, ask.transactionId)
      ? { code: 1, transactionId: ask.transactionId, productId: ask.productId }
      : { code: -1 },
  7701: (ask, host) => {
    const { productId, purchaseToken } = ask.purchase as { productId: string; purchaseToken: string }
    // The product id comes as text here. Text that isn't a number becomes NaN, which matches no
    // item, so the delivery is refused.
    return deliver(host, Number(productId), purchaseToken)
      ? { code: 1, productId: Number(productId), purchaseToken }
      : { code: -1 }
  },
}

export const refreshesLeft = ({ today }: Account) => ({
  videoLimited: today.shopVideos,
  videoEmote: today.emoteVideos,
})

/** Goods in the two zones whose offers change every day. */
export const dailyOffers = (account: Account, random: Random): Account['offers'] => ({
  limited: offersIn(Zone.limited, account, random),
  emotes: offersIn(Zone.emotes, account, random),
})

/** Some of the goods that the player lacks. Skins of heroes whom he lacks, too, and what lies there already only fill up. */
function offersIn(zone: number, account: Account, random: Random, former: readonly number[] = []) {
  // Owned goods are left out entirely, so fewer than three may be on offer when the player lacks
  // little.
  const missing = idsIn(zone).filter(id => !owns(account, id))
  return drawFirst(missing, id => fits(account, id) && !former.includes(id), OFFERS, random)
}

/** Packs that bring the player something. The free one comes back with the next day. */
export const packsFor = (account: Account) =>
  idsIn(Zone.packs).filter(id => (priceIn(Zone.packs, id)?.count ? isOfUse(account, id) : account.today.freePack))

const idsIn = (zone: number) => goods.filter(item => item.zone === zone).map(({ id }) => id)

function priceIn(zone: number, id: number): Amount | undefined {
  const item = goods.find(it => it.zone === zone && it.id === id)
  // An id from another zone finds no item and gives undefined, which the purchase requests answer
  // with -1. A pack can't be bought through the request for emotes, for example.
  return item && amountOf(item.price)
}

function bought(account: Account, itemId: number) {
  gain(account, { id: itemId, count: 1 })
  return { code: 1, itemId }
}

/** Puts other goods on offer after a rewarded video. */
function refresh(
  offer: keyof Account['offers'],
  videos: 'shopVideos' | 'emoteVideos',
  zone: number,
  { account, random }: Host,
) {
  if (account.today[videos] < 1) return { code: -1 }
  account.today[videos]--
  // The goods on offer now are passed as the former ones, so the draw prefers others and brings
  // these back only when too few are left.
  account.offers[offer] = offersIn(zone, account, random, account.offers[offer])
  return { code: 1 }
}

/** Gives the goods of a payment once. Sent again after a lost answer, it is accepted while they lie in the bag. */
function deliver({ account }: Host, productId: number, payment: string) {
  // This comes before the payment is noted down, so a payment for an unknown product isn't marked
  // as delivered.
  if (!items.has(productId)) return false
  if (account.payments.has(payment)) return account.bag.has(productId)
  // The transaction id or purchase token tells a repeated message from a new payment; both kinds
  // of request share this set.
  account.payments.add(payment)
  // The client uses it at once, like any other item of the bag.
  putInBag(account, { id: productId, count: 1 })
  return true
}
