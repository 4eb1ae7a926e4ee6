import { START_CARDS } from '../../practice/account/holdings'
import { amountOf } from '../../practice/amounts'
import { Zone } from '../../practice/fields/shop'
import { cards, constants, gloryShop, heroes, runes, shop } from '../../practice/world'
import type { Table } from './Table'

interface Wish {
  price: string
  isHero?: boolean
  buy: () => { code: number }
}

/** All that the player could still buy and use, whether he can pay for it or not. */
export function wishesOf(table: Table): Wish[] {
  const { cards: ownCards, frames, heroes: own, runes: ownRunes, towers } = table.account
  const wishes: Wish[] = []
  for (const { cards, id: heroId, prices, runes } of heroes.values()) {
    if (own.has(heroId)) {
      for (const cardId of cards.slice(START_CARDS).filter(id => !ownCards.has(id)))
        wishes.push({ price: constants.talentCard_make_cost, buy: () => table.ask(2826, { heroId, cardId }) })
      for (const runeId of runes.filter(id => !ownRunes.has(id)))
        wishes.push({ price: constants.rune_make_cost, buy: () => table.ask(7403, { heroId, runeId }) })
    } else
      for (const price of prices) wishes.push({ price, isHero: true, buy: () => table.ask(2845, { heroId, price }) })
  }
  if (ownCards.size < cards.length)
    wishes.push({ price: constants.universalCoupon_randomCard_cost, buy: () => table.ask(7203, {}) })
  if (ownRunes.size < runes.size)
    wishes.push({ price: constants.universalCoupon_randomRune_cost, buy: () => table.ask(7204, {}) })
  for (const { id: goodsId, price } of gloryShop)
    if (!frames.has(goodsId) && !towers.has(goodsId)) wishes.push({ price, buy: () => table.ask(7600, { goodsId }) })
  for (const { id: goodsId, price, zone } of shop)
    if (zone === Zone.packs && amountOf(price).count)
      wishes.push({ price, buy: () => table.ask(2081, { goodsId, video: 0 }) })
  return wishes
}
