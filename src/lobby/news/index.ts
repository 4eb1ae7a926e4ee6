import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemNews } from './ItemNews'
import { Horn, News } from './marquees'
import { headlines } from './messages'
import { NewsExplainPanel } from './NewsExplainPanel'
import { NewsScene } from './NewsScene'

export const readers: ReaderGroup[] = [headlines]

registerViews({ Horn, News, NewsScene, NewsExplainPanel })
registerRows(ItemNews)
