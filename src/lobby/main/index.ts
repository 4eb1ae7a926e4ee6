/*
 * Importing this module is what makes the views and row classes of the lobby's main screen known
 * to the view framework; it exports nothing and works by that side effect alone.
 */
import { registerRows, registerViews } from '../../framework/views'
import { BottomIcon } from './BottomIcon'
import { HeadIcon } from './HeadIcon'
import { ItemIcon } from './ItemIcon'
import { ItemRankIcon } from './ItemRankIcon'
import { ItemTaskProgress } from './ItemTaskProgress'
import { ItemWinBox } from './ItemWinBox'
import { LeftIcon } from './LeftIcon'
import { MainBottom } from './MainBottom'
import { MainScene } from './MainScene'
import { RightIcon } from './RightIcon'

registerViews({ MainBottom, MainScene, LeftIcon, RightIcon, BottomIcon, HeadIcon })
registerRows(ItemWinBox, ItemTaskProgress, ItemIcon, ItemRankIcon)
