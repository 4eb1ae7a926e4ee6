import { constants } from '../world'

/** How the player's matches go; a test changes it at any time. All times are milliseconds. */
export interface MatchPlan {
  /** Whether the player wins or loses every fight; if left out, the stronger side wins. */
  outcome?: 'win' | 'lose'
  /** Number of rounds; if left out, the match lasts until a side has no tower, but five rounds at most. */
  rounds?: number
  /** An idle opponent picks, chooses and plays nothing; an absent one never comes into the fight. */
  opponent: 'plays' | 'idle' | 'absent'

  // Delays of the server and of opponents whom it plays
  queueMs: number
  /** Until a player who has lost the line loses his seat in a friends' room. */
  awayMs: number
  /** For each step of the opponent. */
  thinkMs: number
  /** For which both lineups are shown before the loading. */
  pickedMs: number
  /** For which a player who has loaded the match waits for one who doesn't open it. */
  enterMs: number
  /** From the opening of the fight scene to the first round. */
  entryMs: number
  /** On top of each time limit, since the players' clocks may be late. */
  graceMs: number
  /** For the replay; if left out, the length of the fight. */
  replayMs?: number

  // Time limits of the players
  pickMs: number
  loadMs: number
  chooseMs: number
  turnMs: number
}

export const usual: MatchPlan = {
  opponent: 'plays',
  queueMs: 2000,
  awayMs: 60_000,
  thinkMs: 1500,
  pickedMs: constants.match_selectModel_selectEndAwaitTime,
  enterMs: 10_000,
  entryMs: 500,
  graceMs: 500,
  pickMs: constants.match_selectModel_selectTime,
  loadMs: 90_000,
  chooseMs: 20_000,
  turnMs: 60_000,
}

/** For tests: no delays, but the player keeps his time limits. */
export const quick: Partial<MatchPlan> = { queueMs: 0, thinkMs: 0, pickedMs: 0, entryMs: 0, graceMs: 0, replayMs: 0 }
