import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureBottomIcon } from './AdventureBottomIcon'
import { AdventureChallengeScene } from './AdventureChallengeScene'
import { AdventureTitleIcon } from './AdventureTitleIcon'
import { actions, board } from './messages'

export const readers: ReaderGroup[] = [board, actions]

registerViews({ AdventureBottomIcon, AdventureChallengeScene, AdventureTitleIcon })
