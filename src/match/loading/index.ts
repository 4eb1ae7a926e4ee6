import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { MatchLoading } from './MatchLoading'
import { loading } from './messages'
import { playerRoom } from './playerRoom'
import { room } from './room'
import { roomCheck } from './roomCheck'

export const readers: ReaderGroup[] = [room, roomCheck, playerRoom, loading]

registerViews({ MatchLoading })
