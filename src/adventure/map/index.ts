import { registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureBottom } from './AdventureBottom'
import { AdventureMapLeftIcon } from './AdventureMapLeftIcon'
import { AdventureMapRightIcon } from './AdventureMapRightIcon'
import { AdventureMapScene } from './AdventureMapScene'
import { AdventureMapTopIcon } from './AdventureMapTopIcon'
import { progress, stage, stageLineup, stageProps } from './messages'

export const readers: ReaderGroup[] = [progress, stage, stageLineup, stageProps]

registerViews({
  AdventureBottom,
  AdventureMapLeftIcon,
  AdventureMapRightIcon,
  AdventureMapScene,
  AdventureMapTopIcon,
})
