import type { Field } from '../host'
import { constants } from '../world'
/** The temple. */
export const temple: Field = {
  8001: (_, { account }) => ({
    crystals:
      account.heroes.size * constants.adv_temple_heroNumberToSourceCrystal_coe +
      account.runes.size * constants.adv_temple_runeNumberToSourceCrystal_coe +
      account.cards.size * constants.adv_temple_cardNumberToSourceCrystal_coe -
      account.spentCrystals,
  }),
  8002: (_, { account }) => ({ unlocked: account.templeLevels }),
}
