import { constants } from '../world'

/** How the player's matches go; a test changes it at any time. All times are milliseconds. */
export interface MatchPlan {
  /** Who wins every fight, and so the match; else the stronger one. */
  outcome?: 'win' | 'lose'
  /** The last round; else the strength of the fights decides, and the fifth round at the latest. */
  rounds?: number
  /** An idle opponent picks, chooses and plays nothing; an absent one never comes into the fight. */
  opponent: 'plays' | 'idle' | 'absent'

  // What the server takes its time for
  queueMs: number
  /** Somebody comes into a friend's room for whom nobody has waited. */
  guestMs: number
  /** Whoever stays away for so long loses his seat in a friend's room. */
  awayMs: number
  /** The opponent thinks about each step. */
  thinkMs: number
  /** Both lineups are shown before the loading. */
  pickedMs: number
  /** The fight scene is built up before the first round. */
  entryMs: number
  /** The players' clocks may be late. */
  graceMs: number
  /** The length of the fight, if left out. */
  replayMs?: number

  // What the players have
  pickMs: number
  loadMs: number
  chooseMs: number
  turnMs: number
}

export const usual: MatchPlan = {
  opponent: 'plays',
  queueMs: 2000,
  guestMs: 30_000,
  awayMs: 60_000,
  thinkMs: 1500,
  pickedMs: constants.match_selectModel_selectEndAwaitTime,
  entryMs: 500,
  graceMs: 500,
  pickMs: constants.match_selectModel_selectTime,
  loadMs: 90_000,
  chooseMs: 20_000,
  turnMs: 60_000,
}

/** For tests: the server and the opponent lose no time, the player has all that he needs. */
export const quick: Partial<MatchPlan> = { queueMs: 0, thinkMs: 0, pickedMs: 0, entryMs: 0, graceMs: 0, replayMs: 0 }
