import { gain, moneyIn, pay, takeFromBag } from '../account/holdings'
import { openPack, PackKind } from '../account/packs'
import { amountOf, Currency, listOf } from '../amounts'
import { type Field, unanswered } from '../host'
import { ItemType, items } from '../world'
import { tellPrivileges } from './ads'
import { bagList } from './bagList'
import { packsFor } from './shop'

/** Price and size of a card pack that is bought and opened at once. */
export const goldPack = { id: Currency.gold, count: 500 }
const GOLD_PACK_CARDS = 4

const Refusal = { noGold: -2, noSuchBox: -3 } as const

/** Opening, using and selling what lies in the bag. */
export const bag: Field = {
  2009: unanswered,
  2040: (ask, { account, push, random }) => {
    const item = items.get(ask.itemId)
    const isBox = item?.type === ItemType.box || item?.type === ItemType.heroBox
    if (!isBox || !takeFromBag(account, ask.itemId)) return { kind: PackKind.cards, items: Refusal.noSuchBox }
    const [kind, count, certain] = listOf(item.effect).map(Number)
    const packs = packsFor(account).length
    const drawn = openPack(account, kind, count, random, certain)
    // the client has asked for the goods before it opens what it has bought
    if (packsFor(account).length < packs) push(2076, {})
    return { kind, items: drawn }
  },
  2041: (ask, host) => {
    if (!takeFromBag(host.account, ask.itemId)) return { code: -1 }
    gain(host.account, moneyIn(ask.itemId) ?? { id: ask.itemId, count: 1 })
    if (items.get(ask.itemId)?.type === ItemType.privilege) tellPrivileges(host)
    host.push(2050, bagList(host.account))
    return { code: ask.itemId }
  },
  2043: (_, { account, push, random }) => {
    const kind = PackKind.cards
    if (!pay(account, goldPack)) {
      push(2040, { kind, items: Refusal.noGold })
      return undefined
    }
    push(2040, { kind, items: openPack(account, kind, GOLD_PACK_CARDS, random) })
    return {}
  },
  2073: (ask, { account }) => {
    const price = items.get(ask.itemId)?.sale ?? '0'
    if (price === '0' || !takeFromBag(account, ask.itemId, ask.count)) return { itemId: 0, num: 0 }
    const { id, count } = amountOf(price)
    gain(account, { id, count: count * ask.count })
    return { itemId: ask.itemId, num: ask.count }
  },
}
