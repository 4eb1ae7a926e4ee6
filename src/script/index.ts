import { register } from '../engine'
import { registerViews } from '../framework/views'
import { AutoTextContainer } from './AutoTextContainer'
import { Btn_Scale } from './Btn_Scale'
import { CommonProgress } from './CommonProgress'
import { FrameWait } from './FrameWait'
import { HandAni } from './HandAni'
import { ItemNewCard, ItemNewCardTarget } from './ItemNewCard'
import { SceneBack } from './SceneBack'
import './rankBadge'
import { Text_Scroll } from './Text_Scroll'

registerViews({ FrameWait, SceneBack })

// embedded by layouts
register('ui.panel.HandAniUI', HandAni)
register('ui.item.ItemNewCardUI', ItemNewCard)
register('ui.item.ItemNewCardTargetUI', ItemNewCardTarget)

// behaviours that layouts name
register('script/Btn_Scale', Btn_Scale)
register('script/CommonProgress', CommonProgress)
register('script/Text_Scroll', Text_Scroll)
register('script/AutoTextContainer', AutoTextContainer)
