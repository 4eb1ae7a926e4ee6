import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { Horn, News } from './marquees'
import { headlines } from './messages'
import { NewsExplainPanel } from './NewsExplainPanel'

export const readers: ReaderGroup[] = [headlines]

registerViews({ Horn, News, NewsExplainPanel })
