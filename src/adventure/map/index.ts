import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureBottom } from './AdventureBottom'
import { run, stageProps } from './messages'

export const readers: ReaderGroup[] = [run, stageProps]

registerViews({ AdventureBottom })
