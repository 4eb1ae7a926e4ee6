import type { Account } from '../account/account'
import { START_CARDS } from '../account/holdings'
import type { Field } from '../host'
import { cardTable } from '../match/rules/tables'
import { constants, heroes, runes } from '../world'

const PRICE = constants.adv_temple_buffScCost.a1

const crystalsFor = (heroes: number, runes: number, cards: number) =>
  (heroes - constants.cardGroup_defaultInitHero.length) * constants.adv_temple_heroNumberToSourceCrystal_coe +
  runes * constants.adv_temple_runeNumberToSourceCrystal_coe +
  cards * constants.adv_temple_cardNumberToSourceCrystal_coe

/**
 * Heroes, runes and cards bring crystals, except those that everybody begins with and those that come with a hero.
 * Spending crystals doesn't lower the number that was earned.
 */
const crystalsOf = ({ heroes, runes, cards }: Account) =>
  crystalsFor(heroes.size, runes.size - heroes.size, cards.size - heroes.size * START_CARDS)

/** Runes and cards of each hero that don't lengthen the temple's path. */
const [OWN_RUNES, OWN_CARDS] = [2, 12]
/** Number of blessings on the path, as the client works it out. */
export const BLESSINGS = Math.ceil(
  crystalsFor(heroes.size, runes.size - OWN_RUNES * heroes.size, cardTable.size - OWN_CARDS * heroes.size) / PRICE,
)

/** The temple. */
export const temple: Field = {
  8001: (_, { account }) => ({ crystals: crystalsOf(account) }),
  8002: (_, { account }) => ({ unlocked: account.templeLevels }),
  8003: (_, { account }) => {
    const { templeLevels } = account
    if (templeLevels >= BLESSINGS || crystalsOf(account) < PRICE * (templeLevels + 1)) return { code: -1 }
    account.templeLevels++
    return { code: 1 }
  },
}
