/*
 * Combines the two reader groups of the events into one list for the message layer and, as a side
 * effect of being imported, registers their views and row.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureBottomIcon } from './AdventureBottomIcon'
import { AdventureChallengeScene } from './AdventureChallengeScene'
import { AdventureTitleIcon } from './AdventureTitleIcon'
import { ItemAdventureEvent } from './ItemAdventureEvent'
import { actions, board } from './messages'

export const readers: ReaderGroup[] = [board, actions]

registerViews({ AdventureBottomIcon, AdventureChallengeScene, AdventureTitleIcon })
registerRows(ItemAdventureEvent)
