import { register } from '../engine'
import { registerRows, registerViews } from '../framework/views'
import { AutoTextContainer } from './AutoTextContainer'
import { Btn_Scale } from './Btn_Scale'
import { CommonProgress } from './CommonProgress'
import { FrameWait } from './FrameWait'
import { HandAni } from './HandAni'
import { ItemActiveFetters } from './ItemActiveFetters'
import { ItemAdventureChoiceHeroHead } from './ItemAdventureChoiceHeroHead'
import { ItemGetProp } from './ItemGetProp'
import { ItemNewCard, ItemNewCardTarget } from './ItemNewCard'
import { ItemRuneStar } from './ItemRuneStar'
import { ItemStar$1 } from './ItemStar'
import { PanelFrame } from './PanelFrame'
import { GetProp } from './panels/GetProp'
import { GetPropList } from './panels/GetPropList'
import { GoldShortTips } from './panels/GoldShortTips'
import { KnowTips } from './panels/KnowTips'
import { ShareGetTips } from './panels/ShareGetTips'
import { ShortTips, WarnTips } from './panels/ShortTips'
import { SocketTipsPanel, TipsPanel } from './panels/TipsPanel'
import { ResIcon } from './ResIcon'
import { SceneBack } from './SceneBack'
import './rankBadge'
import { Text_Scroll } from './Text_Scroll'

registerViews({
  // bars of the full-screen scenes
  SceneBack,
  ResIcon,

  // questions and messages
  FrameWait,
  TipsPanel,
  SocketTipsPanel,
  KnowTips,
  ShortTips,
  GoldShortTips,
  WarnTips,

  // what the player was given
  GetProp,
  GetPropList,
  ShareGetTips,
})

// embedded by layouts
registerRows(
  PanelFrame,
  HandAni,
  ItemActiveFetters,
  ItemAdventureChoiceHeroHead,
  ItemGetProp,
  ItemNewCard,
  ItemNewCardTarget,
  ItemRuneStar,
  ItemStar$1,
)

// behaviours that layouts name
register('script/Btn_Scale', Btn_Scale)
register('script/CommonProgress', CommonProgress)
register('script/Text_Scroll', Text_Scroll)
register('script/AutoTextContainer', AutoTextContainer)
