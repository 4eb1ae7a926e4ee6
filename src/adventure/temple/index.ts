/*
 * Registers the temple's scene and its two row classes as soon as the module loads, and exports
 * the readers of its messages.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureTemple } from './AdventureTemple'
import { AdventureTempleExplain } from './AdventureTempleExplain'
import { ItemAdventureTemple } from './ItemAdventureTemple'
import { temple } from './messages'

export const readers: ReaderGroup[] = [temple]

registerViews({ AdventureTemple })
registerRows(AdventureTempleExplain, ItemAdventureTemple)
