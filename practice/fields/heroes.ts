/*
 * Sells heroes and skins and records which skin each hero wears. Purchases check the request
 * against the world's tables and the account first and pay last, so a refused one costs nothing.
 */
import { gainHero, gainSkin, pay } from '../account/holdings'
import { amountOf } from '../amounts'
import type { Field } from '../host'
import { heroes as lines } from '../world'

/** Heroes with their skins. */
export const heroes: Field = {
  2845: (ask, { account }) => {
    const line = lines.get(ask.heroId)
    if (!line) return { code: -1 }
    // The player names the price he wants to pay, so it must be one of those listed for the hero.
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
    // A skin can be bought only for a hero the player already has.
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
    // Skin '0' is the default and needs no purchase; any other must be among the hero's skins.
    if (skin !== '0' && !account.skins.get(heroId)?.has(skin)) return { code: -2 }
    account.wornSkins.set(heroId, skin)
    return { code: 1, heroId, skin, deck: ask.deckIndex }
  },
}
