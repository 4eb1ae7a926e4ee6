/*
 * Registers the loading scene on import and gathers the four reader groups that lead from room
 * state to loaded match.
 */
import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { MatchLoading } from './MatchLoading'
import { loading } from './messages'
import { playerRoom } from './playerRoom'
import { players } from './players'
import { runningMatch } from './runningMatch'

export const readers: ReaderGroup[] = [players, runningMatch, playerRoom, loading]

registerViews({ MatchLoading })
