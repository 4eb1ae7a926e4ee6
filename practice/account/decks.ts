import { heroes } from '../world'
import type { Account, Deck, DeckHero } from './account'

export const newDeck = (heroIds: readonly number[]): Deck => ({
  name: '',
  heroes: heroIds.map((heroId, index) => ({ heroId, position: index + 1 })),
  cards: new Map(),
  runes: new Map(),
  shared: false,
})

/** Decks are counted from 1; 0 stands for the active one. */
export const deckAt = (account: Account, index: number): Deck | undefined =>
  account.decks[(index || account.activeDeck) - 1]

/** The six card slots of a hero in a deck; before the player changes them, the first cards that he owns. */
export function cardSlots(deck: Deck | undefined, heroId: number, owned?: ReadonlySet<number>): number[] {
  const chosen = deck?.cards.get(heroId)
  if (chosen) return chosen
  const cards = heroes.get(heroId)?.cards ?? []
  return Array.from({ length: 6 }, (_, slot) => cards.filter(card => !owned || owned.has(card))[slot] ?? 0)
}

interface PlacedCard {
  cardId: number
  slot: number
}

export const sixSlots = (cards: readonly PlacedCard[]) =>
  Array.from({ length: 6 }, (_, slot) => cards.find(card => card.slot === slot)?.cardId ?? 0)

export const filledSlots = (slots: readonly number[]): PlacedCard[] =>
  slots.map((cardId, slot) => ({ cardId, slot })).filter(({ cardId }) => cardId)

/** The runes that a hero carries: his first one until another is chosen. */
export const carriedRunes = (deck: Deck | undefined, heroId: number) =>
  [deck?.runes.get(heroId) ?? heroes.get(heroId)?.runes[0] ?? []].flat()

/** Refusal code of a lineup that breaks the rules, 1 for a good one. */
export function judgeLineup(account: Account, lineup: readonly DeckHero[]) {
  const ids = lineup.map(({ heroId }) => heroId)
  const positions = lineup.map(({ position }) => position)
  if (lineup.length > 5) return -2
  if (positions.some(position => position < 1 || position > 5)) return -3
  if (new Set(positions).size < positions.length) return -4
  if (new Set(ids).size < ids.length) return -5
  if (ids.some(id => !account.heroes.has(id))) return -6
  return 1
}
