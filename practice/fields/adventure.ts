import { type Field, unanswered } from '../host'
import { constants } from '../world'

/** The adventure map, its runs and the temple. */
export const adventure: Field = {
  8001: (_, { account }) => ({
    crystals:
      account.heroes.size * constants.adv_temple_heroNumberToSourceCrystal_coe +
      account.runes.size * constants.adv_temple_runeNumberToSourceCrystal_coe +
      account.cards.size * constants.adv_temple_cardNumberToSourceCrystal_coe -
      account.spentCrystals,
  }),
  8002: (_, { account }) => ({ unlocked: account.templeLevels }),
  // nobody is on the way yet
  20001: () => ({ code: 0 }),
  20021: () => ({ code: 0 }),
  20032: ask => ({ stage: 0, type: ask.difficulty }),
  20036: ask => ({ stages: [], type: ask.difficulty }),

  20022: (_, { account }) => ({ difficulty: account.adventureDifficulty }),
  20030: unanswered,
  20054: (_, { account }) => {
    const [used1, used2, used3, used4, used5] = account.stagePropUses
    return { used1, used2, used3, used4, used5 }
  },
}
