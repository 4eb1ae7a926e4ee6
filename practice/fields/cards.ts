import { cardSlots, deckAt, filledSlots, sixSlots } from '../account/decks'
import { gain, pay, START_CARDS } from '../account/holdings'
import { amountOf } from '../amounts'
import type { Field } from '../host'
import { blessings, constants, heroes } from '../world'

const ownDecks = 0

/** The card collection and the cards that heroes carry. */
export const cards: Field = {
  2811: (ask, { account }) => {
    const { heroId, deck: index, cards } = ask
    const deck = deckAt(account, index)
    if (!deck) return { code: -1 }
    if (!account.heroes.has(heroId)) return { code: -2 }
    if (ask.type !== ownDecks) return { code: -5 }
    if (cards.some(({ slot }) => slot > 5)) return { code: -4 }
    const slots = sixSlots(cards)
    deck.cards.set(heroId, slots)
    return { code: 1, heroId, deck: index, cards: slots.map((cardId, slot) => ({ slot, cardId })) }
  },
  2820: (ask, { account }) => ({
    heroId: ask.heroId,
    cards: filledSlots(cardSlots(deckAt(account, ask.deckIndex), ask.heroId, account.cards)),
  }),
  2821: (ask, { account }) => ({
    heroId: ask.heroId,
    cards: (heroes.get(ask.heroId)?.cards ?? []).filter(card => account.cards.has(card)),
  }),
  2822: (_, { account }) => ({ cards: [...account.cards] }),
  2826: (ask, { account }) => {
    const { heroId, cardId } = ask
    const line = heroes.get(heroId)
    if (account.cards.has(cardId)) return { code: -1 }
    if (!line) return { code: -3 }
    if (!line.cards.includes(cardId)) return { code: -4 }
    if (!pay(account, amountOf(constants.talentCard_make_cost))) return { code: -2 }
    account.cards.add(cardId)
    return { code: 1, heroId, cardId }
  },
  2827: (ask, { account }) => {
    const { heroId, cardId } = ask
    const line = heroes.get(heroId)
    const place = line?.cards.indexOf(cardId) ?? -1
    if (!account.cards.has(cardId)) return { code: -1 }
    if (!line) return { code: -3 }
    if (place < 0) return { code: -4 }
    if (place < START_CARDS) return { code: -2 }
    account.cards.delete(cardId)
    for (const deck of account.decks) {
      const slots = deck.cards.get(heroId)
      if (slots)
        deck.cards.set(
          heroId,
          slots.map(card => (card === cardId ? 0 : card)),
        )
    }
    gain(account, amountOf(constants.talentCard_destory_getReward))
    return { code: 1, heroId, cardId }
  },
  // blessings and pacts are known to everybody
  7100: () => ({ blessings: [...blessings] }),
  7101: ask => ({ code: blessings.has(ask.blessingId) ? -2 : -3 }),
}
