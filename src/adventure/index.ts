import { registerViews } from '../framework/views'
import type { ReaderGroup } from '../net'
import { AdventureBottom } from './AdventureBottom'
import { run, stageProps } from './readers'

/** What the adventure understands of the server. */
export const readers: ReaderGroup[] = [run, stageProps]

registerViews({ AdventureBottom })
