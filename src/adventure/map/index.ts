/*
 * Joins the map's parts to the rest of the game: its message readers are exported as one list,
 * while its views and rows are registered as a side effect of the import. Whoever imports the
 * readers therefore gets the registrations too, before any code of the importing module runs.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureBottom } from './AdventureBottom'
import { AdventureMapCrossBoxRewardPanel } from './islands/AdventureMapCrossBoxRewardPanel'
import { AdventureMapLeftIcon } from './islands/AdventureMapLeftIcon'
import { AdventureMapRightIcon } from './islands/AdventureMapRightIcon'
import { AdventureMapScene } from './islands/AdventureMapScene'
import { AdventureMapTopIcon } from './islands/AdventureMapTopIcon'
import { ItemAdventureMap } from './islands/ItemAdventureMap'
import { ItemAdventureMapCloud } from './islands/ItemAdventureMapCloud'
import { ItemAdventureMapGain } from './islands/ItemAdventureMapGain'
import { ItemAdventureMapPoint } from './islands/ItemAdventureMapPoint'
import { ItemAdventureMapReward } from './islands/ItemAdventureMapReward'
import { OpenAni } from './islands/OpenAni'
import { progress, stage, stageLineup, stageProps } from './messages'
import { AdventureHotLineup } from './stage/AdventureHotLineup'
import { AdventureMapPointInfo } from './stage/AdventureMapPointInfo'
import { AdventureSelectHeroPanel } from './stage/AdventureSelectHeroPanel'
import { ItemAdventureHotLineup } from './stage/ItemAdventureHotLineup'
import { ItemAdventureMapPointHeroAni } from './stage/ItemAdventureMapPointHeroAni'
import { ItemAdventurePointProp } from './stage/ItemAdventurePointProp'
import { RolledHero } from './stage/RolledHero'

/**
 * The adventure's own list spreads this one, so a further group of the map only has to be added
 * here.
 */
export const readers: ReaderGroup[] = [progress, stage, stageLineup, stageProps]

// The shorthand makes each class's identifier its key, so renaming an import here also changes the
// name under which the view is registered.
registerViews({
  AdventureBottom,
  AdventureHotLineup,
  AdventureMapCrossBoxRewardPanel,
  AdventureMapLeftIcon,
  AdventureMapPointInfo,
  AdventureMapRightIcon,
  AdventureMapScene,
  AdventureMapTopIcon,
  AdventureSelectHeroPanel,
  OpenAni,
})
// Rows are handed over as bare classes, without keys.
registerRows(
  ItemAdventureHotLineup,
  ItemAdventureMap,
  ItemAdventureMapCloud,
  ItemAdventureMapGain,
  ItemAdventureMapPoint,
  ItemAdventureMapPointHeroAni,
  ItemAdventureMapReward,
  ItemAdventurePointProp,
  RolledHero,
)
