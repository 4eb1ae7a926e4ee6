/*
 * Importing this module registers the folder's views and its row as a side effect; the message
 * readers are handed out as a list of groups.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { Horn } from './Horn'
import { ItemNews } from './ItemNews'
import { headlines } from './messages'
import { News } from './News'
import { NewsExplainPanel } from './NewsExplainPanel'
import { NewsScene } from './NewsScene'

export const readers: ReaderGroup[] = [headlines]

registerViews({ Horn, News, NewsScene, NewsExplainPanel })
registerRows(ItemNews)
