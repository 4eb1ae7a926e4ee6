import bountyRows from '../../assets/tables/excel_money210914.json'
import itemRows from '../../assets/tables/excel_props.json'
import { gain } from '../../practice/account/holdings'
import { amountOf, textOf } from '../../practice/amounts'
import { Zone } from '../../practice/fields/shop'
import { constants, gloryRoad, gloryShop, invitations, items, shop, tasks } from '../../practice/world'
import { unpack } from './chores'
import { once } from './once'
import { Table } from './Table'
import { inMedals, wealthOf } from './wealth'

const DRAWS = 60

/** What something brings a new player on average, in medals, once it is opened. */
function worthOf(take: (table: Table) => void) {
  let worth = 0
  for (let seed = 0; seed < DRAWS; seed++) {
    const table = new Table(seed)
    const before = wealthOf(table.account)
    take(table)
    unpack(table)
    worth += wealthOf(table.account) - before
  }
  return Math.round(worth / DRAWS)
}

const worthOfThings = once((...things: string[]) =>
  worthOf(({ account }) => {
    for (const thing of things) gain(account, amountOf(thing))
  }),
)

const nameOf = (thing: string) => itemRows.find(({ itemID }) => itemID === amountOf(thing).id)?.itemName ?? thing

/** What is sold or given though nobody gains anything by it. */
function emptyThings() {
  const onSale = [...shop, ...gloryShop].map(({ id }) => textOf({ id, count: 1 }))
  const given = [
    ...gloryRoad.flatMap(({ reward, privilegeReward }) => [reward, privilegeReward]),
    ...[...tasks.values(), ...invitations.values()].map(({ reward }) => textOf(reward)),
  ]
  return [...new Set([...onSale, ...given])]
    .filter(thing => thing !== '0' && worthOfThings(thing) <= 0)
    .map(thing => `${nameOf(thing)} brings nothing`)
}

interface Offer {
  name: string
  price: number
  worth: number
}

function goods(id: number): Offer {
  const thing = textOf({ id, count: 1 })
  return { name: nameOf(thing), price: inMedals(items.get(id)?.price ?? '0'), worth: worthOfThings(thing) }
}

/** A card or rune by chance for universal tickets. */
function drawn(name: string, id: 7203 | 7204, price: string): Offer {
  const buy = (table: Table) => {
    gain(table.account, amountOf(price))
    table.ask(id, {})
  }
  return { name, price: inMedals(price), worth: worthOf(buy) }
}

/** Offers between which a player chooses. */
const shelves = () => [
  ...[Zone.packs, Zone.resources].map(wanted => shop.filter(({ zone }) => zone === wanted).map(({ id }) => goods(id))),
  Object.values(constants.newPlayerLimitTimeReward_giftBag_tc).map(goods),
  [
    drawn('a random card', 7203, constants.universalCoupon_randomCard_cost),
    drawn('a random rune', 7204, constants.universalCoupon_randomRune_cost),
  ],
]

/** Offers that hold less than half of their price, or less than a cheaper one beside them. */
const poorOffers = () =>
  shelves().flatMap(shelf =>
    shelf.flatMap(({ name, price, worth }) => {
      const better = shelf.find(other => other.price <= price && other.worth > worth)
      if (better)
        return `${name} holds ${worth} for ${price} medals, beside ${better.name} with ${better.worth} for ${better.price}`
      return worth < price / 2 ? `${name} holds ${worth} for ${price} medals` : []
    }),
  )

/** What a reward is worth: what it holds, but not more than it costs in the shop. */
function worthOfReward(...things: string[]) {
  const worths = things.map(thing => {
    const { id, count } = amountOf(thing)
    const price = inMedals(items.get(id)?.price ?? '0') * count
    return Math.min(worthOfThings(thing), price || Infinity)
  })
  return worths.reduce((sum, worth) => sum + worth, 0)
}

/** Rewards for more that are worth less than those before. */
function fallingRewards() {
  const rows = {
    invitation: [...invitations.values()].map(({ reward }) => worthOfReward(textOf(reward))),
    'victory in a bounty': bountyRows.map(row => worthOfReward(`1|${row.gold_0}`, `2|${row.dust_0}`, row.item_0)),
    'victory in an ordinary bounty': bountyRows.map(row =>
      worthOfReward(`1|${row.gold_1}`, `2|${row.dust_1}`, row.item_1),
    ),
  }
  return Object.entries(rows).flatMap(([name, worths]) =>
    worths.flatMap((worth, index) =>
      worth < worths[index - 1] ? `${name} ${index} brings less than the one before` : [],
    ),
  )
}

export const offerFaults = () => [...emptyThings(), ...poorOffers(), ...fallingRewards()]
