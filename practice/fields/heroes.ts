import { carriedRunes, deckAt } from '../account/decks'
import { gainHero, gainSkin, pay } from '../account/holdings'
import { amountOf } from '../amounts'
import type { Field, Host } from '../host'
import { Mode, sideOf } from '../match/Match'
import { runningIn } from '../match/Matches'
import { constants, heroes as lines, runes } from '../world'

/** Heroes with their skins and runes. */
export const heroes: Field = {
  2845: (ask, { account }) => {
    const line = lines.get(ask.heroId)
    if (!line) return { code: -1 }
    if (!line.prices.includes(ask.price)) return { code: -2 }
    if (account.heroes.has(line.id)) return { code: -3 }
    if (!pay(account, amountOf(ask.price))) return { code: -4 }
    gainHero(account, line.id)
    return { code: 1, heroId: line.id, price: ask.price }
  },

  2950: (ask, { account }) => ({
    heroId: ask.heroId,
    deck: ask.deckIndex,
    skin: account.wornSkins.get(ask.heroId) ?? '0',
    openedSkins: [...(account.skins.get(ask.heroId) ?? [])],
  }),
  2951: (ask, { account }) => {
    const { heroId, skinIndex: skin } = ask
    const price = lines.get(heroId)?.skins.get(skin)
    if (!account.heroes.has(heroId)) return { code: -1 }
    if (!price) return { code: -2 }
    if (account.skins.get(heroId)?.has(skin)) return { code: -4 }
    if (!pay(account, price)) return { code: -3 }
    gainSkin(account, heroId, skin)
    return { code: 1, heroId, skin }
  },
  2952: (ask, { account }) => {
    const { heroId, skinIndex: skin } = ask
    if (!account.heroes.has(heroId)) return { code: -1 }
    if (skin !== '0' && !account.skins.get(heroId)?.has(skin)) return { code: -2 }
    account.wornSkins.set(heroId, skin)
    return { code: 1, heroId, skin, deck: ask.deckIndex }
  },

  7403: (ask, { account }) => {
    const { heroId, runeId } = ask
    if (!lines.has(heroId)) return { code: -1 }
    if (runes.get(runeId) !== heroId) return { code: -2 }
    if (account.runes.has(runeId)) return { code: -3 }
    if (!pay(account, amountOf(constants.rune_make_cost))) return { code: -4 }
    account.runes.add(runeId)
    return { code: 1, heroId, runeId }
  },
  7404: (ask, host) => {
    if (!lines.has(ask.heroId)) return { code: -2 }
    const fight = runningIn(host.matches, Mode.adventure)
    const fighter = fight && sideOf(fight, ask.uid)
    const carried = fighter
      ? [fighter.runes.get(ask.heroId) ?? []].flat()
      : carriedRunes(deckOf(ask.uid, ask.deckIndex, host), ask.heroId)
    return { code: 1, uid: ask.uid, heroId: ask.heroId, deck: ask.deckIndex, runes: carried }
  },
  7406: (_, { account }) => ({ runes: [...account.runes] }),
}

/** A deck of the player, or the one of somebody else. */
const deckOf = (uid: number, index: number, { account, others }: Host) =>
  uid === account.uid ? deckAt(account, index) : others.find(other => other.uid === uid)?.deck
