import type { Account } from '../account/account'
import { START_CARDS } from '../account/holdings'
import type { Field } from '../host'
import { constants } from '../world'

const PRICE = constants.adv_temple_buffScCost.a1

/**
 * Heroes, runes and cards bring crystals, except those that everybody begins with and those that come with a hero.
 * Spending crystals doesn't lower the number that was earned.
 */
const crystalsOf = ({ heroes, runes, cards }: Account) =>
  (heroes.size - constants.cardGroup_defaultInitHero.length) * constants.adv_temple_heroNumberToSourceCrystal_coe +
  (runes.size - heroes.size) * constants.adv_temple_runeNumberToSourceCrystal_coe +
  (cards.size - heroes.size * START_CARDS) * constants.adv_temple_cardNumberToSourceCrystal_coe

/** The temple. */
export const temple: Field = {
  8001: (_, { account }) => ({ crystals: crystalsOf(account) }),
  8002: (_, { account }) => ({ unlocked: account.templeLevels }),
  8003: (_, { account }) => {
    if (crystalsOf(account) < PRICE * (account.templeLevels + 1)) return { code: -1 }
    account.templeLevels++
    return { code: 1 }
  },
}
