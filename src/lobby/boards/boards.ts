/**
 * The boards as their pages number them: what they are called, where their pages lie, the player's place and value, and
 * the gains that are in these two.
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
