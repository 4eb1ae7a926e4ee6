import { registerViews } from '../framework/views'
import type { ReaderGroup } from '../net'
import { AdventureBottom } from './AdventureBottom'
import { stageProps } from './readers'

/** What the adventure understands of the server. */
export const readers: ReaderGroup[] = [stageProps]

registerViews({ AdventureBottom })
