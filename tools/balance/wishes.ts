/*
 * Lists what an account can still buy, each thing as a price with a function that sends the
 * purchase, and counts what the account already has. Making the list asks the table which packs
 * are on offer but buys nothing. The list shows the account as it was at the call, so it has to be
 * made again after a purchase, or it may still offer what was just bought.
 */
import type { Account } from '../../practice/account/account'
import { START_CARDS } from '../../practice/account/holdings'
import { cardsFor, runesFor } from '../../practice/account/packs'
import { amountOf } from '../../practice/amounts'
import { constants, gloryShop, heroes, shop } from '../../practice/world'
import type { Table } from './Table'

interface Wish {
  price: string
  isHero?: boolean
  buy: () => { code: number }
}

/** Number of things that the player has and can use, now or with the next hero. */
export function countUsable(account: Account) {
  // These heroes are the account's own and hide the imported table of the same name.
  const { cards, frames, heroes, runes, towers } = account
  const drawn = [cardsFor(account).filter(card => cards.has(card)), runesFor(account).filter(rune => runes.has(rune))]
  return heroes.size + frames.size + towers.size + drawn.flat().length
}

/** All that the player could still buy and use, whether he can pay for it or not. */
export function wishesOf(table: Table): Wish[] {
  const { cards: ownCards, frames, heroes: own, runes: ownRunes, towers } = table.account
  const wishes: Wish[] = []
  // A missing hero with two prices gives two wishes, one with no price gives none.
  for (const { cards, id: heroId, prices, runes } of heroes.values()) {
    if (own.has(heroId)) {
      for (const cardId of cards.slice(START_CARDS).filter(id => !ownCards.has(id)))
        wishes.push({ price: constants.talentCard_make_cost, buy: () => table.ask(2826, { heroId, cardId }) })
      for (const runeId of runes.filter(id => !ownRunes.has(id)))
        wishes.push({ price: constants.rune_make_cost, buy: () => table.ask(7403, { heroId, runeId }) })
    } else
      for (const price of prices) wishes.push({ price, isHero: true, buy: () => table.ask(2845, { heroId, price }) })
  }
  // One wish stands for the draw, however many cards are still missing.
  if (cardsFor(table.account).some(card => !ownCards.has(card)))
    wishes.push({ price: constants.universalCoupon_randomCard_cost, buy: () => table.ask(7203, {}) })
  if (runesFor(table.account).some(rune => !ownRunes.has(rune)))
    wishes.push({ price: constants.universalCoupon_randomRune_cost, buy: () => table.ask(7204, {}) })
  for (const { id: goodsId, price } of gloryShop)
    if (!frames.has(goodsId) && !towers.has(goodsId)) wishes.push({ price, buy: () => table.ask(7600, { goodsId }) })
  const { packs } = table.ask(2077, {})
  // A pack whose price has a count of 0 is left out, even when the answer names it.
  for (const { id: goodsId, price } of shop)
    if (packs.includes(goodsId) && amountOf(price).count)
      wishes.push({ price, buy: () => table.ask(2081, { goodsId, video: 0 }) })
  return wishes
}
