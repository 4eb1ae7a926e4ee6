import { type Amount, amountOf, listOf } from '../amounts'
import { draw, drawFirst, type Random } from '../random'
import { constants, heroes, ItemType, items, runes } from '../world'
import type { Account } from './account'
import { gain, gainHero, START_CARDS } from './holdings'

export const PackKind = { cards: 1, blessings: 2, runes: 3, heroes: 4 } as const

export interface Drawn {
  itemId: string | number
  num: number
  /** Currency and amount given in place of a thing that the player had already; both 0 for a new one. */
  currency: number
  amount: number
}

const HERO_CHANCE = 0.08
const heroForDust: Amount = { id: 2, count: 300 }
const pieceForDust = amountOf(constants.talentCard_destory_getReward)

/** One of so many cards in a pack is new to the player, as long as there is one. */
const CARDS_FOR_NEW = 4
const leastNew = (count: number) => Math.floor(count / CARDS_FOR_NEW)

/** Draws what lies in a pack and gives it to the player. At least `certain` of the cards are new to him. */
export function openPack(
  account: Account,
  kind: number,
  count: number,
  random: Random,
  certain = leastNew(count),
): Drawn[] {
  switch (kind) {
    case PackKind.cards: {
      const promised = newCards(account, certain, random)
      const others = cardsFor(account).filter(card => !promised.includes(card))
      return [
        ...promised.map(card => gainCard(account, card)),
        ...draw(others, count - promised.length, random).map(card =>
          random() < HERO_CHANCE ? aHero() : gainCard(account, card),
        ),
      ]
    }
    case PackKind.blessings:
      return draw(idsOf(ItemType.blessing), count, random).map(fresh)
    case PackKind.runes: {
      const missing = newRunes(account, count, random)
      const others = draw(runesFor(account), count - missing.length, random)
      return [...missing, ...others].map(rune => gainRune(account, rune))
    }
    case PackKind.heroes: {
      const isMissing = (item: number) => !account.heroes.has(Number(items.get(item)?.effect))
      const missing = idsOf(ItemType.hero).filter(isMissing)
      return draw(missing.length ? missing : idsOf(ItemType.hero), count, random).map(item =>
        settle(account, item, isMissing(item), () => gain(account, { id: item, count: 1 }), heroForDust),
      )
    }
    default:
      return []
  }

  function aHero() {
    const [hero] = draw(heroes.keys(), 1, random)
    return settle(account, hero, !account.heroes.has(hero), () => gainHero(account, hero), heroForDust)
  }
}

// Whoever lacks a hero has no use for what comes with him, and gets nothing for it when he comes.

/** Cards that the player may draw. */
export const cardsFor = ({ heroes: own }: Account) =>
  [...heroes.values()].flatMap(({ cards, id }) => (own.has(id) ? cards : cards.slice(START_CARDS)))

/** Runes that the player may draw. */
export const runesFor = ({ heroes: own }: Account) =>
  [...heroes.values()].flatMap(({ id, runes }) => (own.has(id) ? runes : runes.slice(1)))

const missingCards = (account: Account) => cardsFor(account).filter(card => !account.cards.has(card))
const missingRunes = (account: Account) => runesFor(account).filter(rune => !account.runes.has(rune))

/** Whether a pack can still bring the player something, and holds the new cards that it promises. */
export function isOfUse(account: Account, item: number) {
  const [kind, , promised] = listOf(items.get(item)?.effect).map(Number)
  if (kind === PackKind.runes) return missingRunes(account).length > 0
  if (kind !== PackKind.cards) return true
  const missing = missingCards(account).length
  return promised ? missing >= promised : missing > 0 || account.heroes.size < heroes.size
}

/** Draws cards that the player lacks, those of his own heroes first. */
export function newCards(account: Account, count: number, random: Random) {
  const own = new Set([...account.heroes.keys()].flatMap(id => heroes.get(id)?.cards ?? []))
  return drawFirst(missingCards(account), card => own.has(card), count, random)
}

/** Draws runes that the player lacks, those of his own heroes first. */
export function newRunes(account: Account, count: number, random: Random) {
  return drawFirst(missingRunes(account), rune => account.heroes.has(runes.get(rune) ?? 0), count, random)
}

export const gainCard = (account: Account, card: number) =>
  settle(account, card, !account.cards.has(card), () => account.cards.add(card), pieceForDust)

export const gainRune = (account: Account, rune: string) =>
  settle(account, rune, !account.runes.has(rune), () => account.runes.add(rune), pieceForDust)

function settle(account: Account, id: string | number, isNew: boolean, take: () => void, instead: Amount): Drawn {
  if (isNew) {
    take()
    return fresh(id)
  }
  gain(account, instead)
  return { itemId: id, num: 1, currency: instead.id, amount: instead.count }
}

const fresh = (itemId: string | number): Drawn => ({ itemId, num: 1, currency: 0, amount: 0 })

const idsOf = (type: number) => [...items].filter(([, item]) => item.type === type).map(([id]) => id)
