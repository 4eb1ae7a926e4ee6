/** What a new level brings beside cards, and what can be done with a card of the run. */
export const AdventureResultType = {
  YB: 'YB', // silver coins
  ADDCARD: 'ADDCARD', // each round brings one more card
  DELETE: 'DELETE', // a card leaves the run
  REPLACE: 'REPLACE', // a card leaves for a new one
} as const

export type Operation = (typeof AdventureResultType)[keyof typeof AdventureResultType]

/** The id of a card, or something else that the level brings. */
export type LevelOption = number | { id: Operation; number?: number }
