import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { Horn, News } from './marquees'
import { headlines } from './messages'

export const readers: ReaderGroup[] = [headlines]

registerViews({ Horn, News })
