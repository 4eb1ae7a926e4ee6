/*
 * Sells runes, puts them into decks and tells which ones a hero carries. A request is checked
 * against the world's tables and the account before anything is added or set, and a failed check
 * answers with a negative code. Only runes in the account's set can go into a deck.
 */
import { carriedRunes, deckAt } from '../account/decks'
import { pay } from '../account/holdings'
import { amountOf } from '../amounts'
import type { Field, Host } from '../host'
import { Mode, sideOf } from '../match/Match'
import { runningIn } from '../match/Matches'
import { constants, heroes, runes as owners } from '../world'

/** The rune collection and the runes that heroes carry. */
export const runes: Field = {
  7403: (ask, { account }) => {
    const { heroId, runeId } = ask
    if (!heroes.has(heroId)) return { code: -1 }
    if (owners.get(runeId) !== heroId) return { code: -2 }
    if (account.runes.has(runeId)) return { code: -3 }
    // Payment comes after the other checks, so a rune that is already owned isn't paid for again.
    if (!pay(account, amountOf(constants.rune_make_cost))) return { code: -4 }
    account.runes.add(runeId)
    return { code: 1, heroId, runeId }
  },
  7404: (ask, host) => {
    if (!heroes.has(ask.heroId)) return { code: -2 }
    const fight = runningIn(host.matches, Mode.adventure)
    const fighter = fight && sideOf(fight, ask.uid)
    // In an adventure the match decides, not the deck. Its map holds one rune or none for a hero,
    // and wrapping and flattening makes a list of one or zero from that.
    const carried = fighter
      ? [fighter.runes.get(ask.heroId) ?? []].flat()
      : carriedRunes(deckOf(ask.uid, ask.deckIndex, host), ask.heroId)
    return { code: 1, uid: ask.uid, heroId: ask.heroId, deck: ask.deckIndex, runes: carried }
  },
  7405: (ask, { account }) => {
    const { heroId, runeId, deckIndex } = ask
    const deck = deckAt(account, deckIndex)
    if (owners.get(runeId) !== heroId || !account.runes.has(runeId) || !deck) return { code: -2 }
    // The map has one entry per hero, so this replaces the rune set before.
    deck.runes.set(heroId, runeId)
    return { code: 1, heroId, runeId, deck: deckIndex }
  },
  7406: (_, { account }) => ({ runes: [...account.runes] }),
}

/** A deck of the player, or the only deck of somebody else. */
const deckOf = (uid: number, index: number, { account, others }: Host) =>
  uid === account.uid ? deckAt(account, index) : others.find(other => other.uid === uid)?.deck
