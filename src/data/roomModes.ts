/** Room modes, as nearly every message of a match carries them; 0 before the first room. */
export const RANK_CRAZY_MODEL = 1
/** Free matches, and the fights of the tutorial. */
export const FREE_MODEL = 2
export const FRIEND_CRAZY_MODEL = 3
export const BOUNTY_MODEL = 4
export const LEGEND_MODEL = 5
export const ADVENTURE_MODEL = 6
/** Ranked matches, whose heroes are picked first. */
export const RANK_MODEL = 7
export const FRIEND_MODEL = 8

export const isFriendMode = (model: number) => model === FRIEND_MODEL || model === FRIEND_CRAZY_MODEL
