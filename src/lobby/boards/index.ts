/*
 * Offers the readers of the boards' messages and registers panel and row on import.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemListRank } from './ItemListRank'
import { boards } from './messages'
import { RankPanel } from './RankPanel'

export const readers: ReaderGroup[] = [boards]

registerViews({ RankPanel })
registerRows(ItemListRank)
