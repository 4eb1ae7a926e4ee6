import { type Amount, amountOf, Currency, listOf } from '../amounts'
import { heroes, ItemType, items } from '../world'
import type { Account } from './account'

export const has = (account: Account, { id, count }: Amount) => (account.wallet.get(id) ?? 0) >= count

/** Takes a price off the player's currencies; false, and no change, when he has too little. */
export function pay(account: Account, price: Amount) {
  if (!has(account, price)) return false
  credit(account.wallet, { ...price, count: -price.count })
  return true
}

/** Takes items out of the bag; false, and no change, when there are too few. */
export function takeFromBag({ bag }: Account, id: number, count = 1) {
  const left = (bag.get(id) ?? 0) - count
  if (left < 0 || count < 1) return false
  if (left) bag.set(id, left)
  else bag.delete(id)
  return true
}

/**
 * Gives the player something: each kind of item goes where it belongs, the rest into the bag. A hero or skin that he has
 * already turns into what it is sold for, which is then returned.
 */
export function gain(account: Account, amount: Amount): Amount | undefined {
  const { id } = amount
  const item = items.get(id)
  if (!item) {
    credit(account.wallet, amount)
    return
  }
  if (item.sale !== '0' && owns(account, id)) {
    const instead = amountOf(item.sale)
    credit(account.wallet, instead)
    return instead
  }
  switch (item.type) {
    case ItemType.hero:
      gainHero(account, Number(item.effect))
      break
    case ItemType.heroGift:
      for (const hero of listOf(item.effect).map(Number)) if (!gainHero(account, hero)) payForDuplicate(account, hero)
      break
    case ItemType.skin: {
      const [hero, skin] = item.effect.split('|')
      gainSkin(account, Number(hero), skin)
      break
    }
    case ItemType.tower:
      account.towers.add(id)
      break
    case ItemType.frame:
      account.frames.add(id)
      break
    case ItemType.emote:
      account.emotes.add(id)
      break
    case ItemType.privilege:
      gainPrivilege(account, id)
      break
    case ItemType.blessing:
      // Blessings and pacts are known to everybody.
      break
    default:
      putInBag(account, amount)
  }
}

export const putInBag = ({ bag }: Account, amount: Amount) => credit(bag, amount)

/** Number of cards that come with a hero and cannot be taken apart; they fill his six slots. */
export const START_CARDS = 6

/** Gives the player a hero, with his first cards and his first rune; false when the player has him already. */
export function gainHero(account: Account, id: number) {
  const line = heroes.get(id)
  if (!line || account.heroes.has(id)) return false
  account.heroes.set(id, 1)
  for (const card of line.cards.slice(0, START_CARDS)) account.cards.add(card)
  account.runes.add(line.runes[0])
  return true
}

/** A hero whom the player has already turns into the dust for which he is sold. */
function payForDuplicate({ wallet }: Account, id: number) {
  const price = heroes
    .get(id)
    ?.prices.map(amountOf)
    .find(amount => amount.id === Currency.dust)
  if (price) credit(wallet, price)
}

export function gainSkin({ skins }: Account, hero: number, skin: string) {
  const owned = skins.get(hero) ?? new Set()
  skins.set(hero, owned.add(skin))
}

const Privilege = { season: 500001, adFreeSeason: 500002, adFreeForever: 500003 }

function gainPrivilege(account: Account, id: number) {
  if (id === Privilege.season) account.privilege = true
  if (id === Privilege.adFreeSeason) account.adFree.season = true
  if (id === Privilege.adFreeForever) account.adFree.forever = true
}

/** Whether the player owns this already, so that another would be of no use. */
export function owns(account: Account, id: number) {
  const item = items.get(id)
  if (item?.type === ItemType.hero) return account.heroes.has(Number(item.effect))
  if (item?.type === ItemType.skin) {
    const [hero, skin] = item.effect.split('|')
    return account.skins.get(Number(hero))?.has(skin) ?? false
  }
  return account.towers.has(id) || account.frames.has(id) || account.emotes.has(id)
}

/** Whether the player has the hero for this skin; true for everything else. */
export function fits(account: Account, id: number) {
  const item = items.get(id)
  return item?.type !== ItemType.skin || account.heroes.has(Number(item.effect.split('|')[0]))
}

/** What using a money item gives. */
export const moneyIn = (id: number) => {
  const item = items.get(id)
  return item?.type === ItemType.money ? amountOf(item.effect) : undefined
}

function credit(store: Map<number, number>, { id, count }: Amount) {
  // Stars are counted with the matches, not with the money.
  if (id !== Currency.star && id !== Currency.silverStar) store.set(id, (store.get(id) ?? 0) + count)
}
