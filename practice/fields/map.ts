import type { Field } from '../host'

/** The adventure's map. */
export const map: Field = {
  // nobody is on the way yet
  20032: ask => ({ stage: 0, type: ask.difficulty }),
  20036: ask => ({ stages: [], type: ask.difficulty }),

  20022: (_, { account }) => ({ difficulty: account.adventureDifficulty }),
  20054: (_, { account }) => {
    const [used1, used2, used3, used4, used5] = account.stagePropUses
    return { used1, used2, used3, used4, used5 }
  },
}
