import type { Account } from '../../practice/account/account'
import { START_CARDS } from '../../practice/account/holdings'
import { amountOf, Currency, textOf } from '../../practice/amounts'
import { constants, heroes, ItemType, items } from '../../practice/world'

/** What something that is only earned counts in medals. */
const EARNED = 500

/** The cheapest price of one piece of each currency, in medals. Glory isn't sold. */
const rates = new Map<number, number>([
  [Currency.medal, 1],
  [Currency.glory, 1],
])
for (const { type, price, effect } of items.values()) {
  const [cost, content] = [amountOf(price), amountOf(effect)]
  if (type !== ItemType.money || cost.id !== Currency.medal) continue
  rates.set(content.id, Math.min(rates.get(content.id) ?? Infinity, cost.count / content.count))
}

/** The cheapest of some prices, in medals; 0 for "0". */
export const inMedals = (...prices: string[]) =>
  Math.min(...prices.map(amountOf).map(({ id, count }) => (id ? count * (rates.get(id) ?? 0) : 0)))

/**
 * What it would cost in medals to get all that an account holds. Cards and runes count only for heroes who are there,
 * and those that come with a hero not at all.
 */
export function wealthOf(account: Account) {
  const { adFree, cards, emotes, frames, privilege, runes, skins, towers, wallet } = account
  const lines = [...account.heroes.keys()].flatMap(id => heroes.get(id) ?? [])
  const values = [
    ...[...wallet].map(([id, count]) => inMedals(textOf({ id, count }))),
    ...lines.flatMap(line => [
      line.prices.length ? inMedals(...line.prices) : EARNED,
      line.cards.slice(START_CARDS).filter(card => cards.has(card)).length * inMedals(constants.talentCard_make_cost),
      line.runes.slice(1).filter(rune => runes.has(rune)).length * inMedals(constants.rune_make_cost),
    ]),
    ...[...skins].flatMap(([hero, own]) => [...own].map(skin => heroes.get(hero)?.skins.get(skin)?.count ?? EARNED)),
    ...[...frames, ...towers, ...emotes].map(id => inMedals(items.get(id)?.price ?? '0') || EARNED),
    ...[privilege, adFree.season, adFree.forever].map(has => (has ? EARNED : 0)),
  ]
  return values.reduce((sum, value) => sum + value, 0)
}
