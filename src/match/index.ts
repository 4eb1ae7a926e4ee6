import type { ReaderGroup } from '../net'
import { readers as bounty } from './bounty'
import { readers as friends } from './friends'
import { readers as loading } from './loading'
import { readers as pick } from './pick'
import { readers as queue } from './queue'

/**
 * Readers of the messages on the way into a match, which leads from "对战" to the first round:
 *
 *     4050                is there a room already? (`loading/playerRoom.ts`)
 *     3001, 3003          if not, the player joins the queue, and it is on screen (`queue`)
 *     3200, 3170 to 3172  the players; in a ranked match they pick their heroes (`pick`)
 *     3200, 3130, 3140    both lineups; the match is loaded, and is ready (`loading`)
 *     3001                the opponent; the fight opens (`loading/startMatch.ts`)
 *     7301, 4008          "I am there"; the opening hand is dealt, and round 1 begins (`src/fight/readers`)
 */
export const readers: ReaderGroup[] = [...bounty, ...friends, ...loading, ...pick, ...queue]
