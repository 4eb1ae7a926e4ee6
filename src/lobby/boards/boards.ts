/**
 * The boards by the numbers that the requests for their pages use: title and rule, the fields of the store that hold
 * the pages and the player's place and value, and the gains that place and value already include.
 */
export const BOARDS = {
  1: {
    title: 'TIPUTILS_TITLE_KYB',
    rule: 'TIPUTILS_CRAZY_RANK_JOIN_RULE',
    pages: 'crazyData',
    place: 'crazy_rank',
    value: 'crazy_number',
    gains: ['CRAZY_STAR'],
  },
  2: {
    title: 'TIPUTILS_TITLE_MXB',
    rule: 'TIPUTILS_ADVENTURE_RANK_JOIN_RULE',
    pages: 'adventureData',
    place: 'adventure_rank',
    value: 'adventure_number',
    gains: ['ADVENTURE_STAR', 'ADVENTURE_RANK'],
  },
  3: {
    title: 'TIPUTILS_TITLE_DZB',
    rule: 'TIPUTILS_RANK_JOIN_RULE',
    pages: 'starData',
    place: 'star_rank',
    value: 'star_number',
    gains: ['STAR', 'STAR_RANK'],
  },
} as const

export type Board = keyof typeof BOARDS
