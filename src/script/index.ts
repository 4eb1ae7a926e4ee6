/*
 * Makes the shared views, rows and behaviours known to the framework and the engine. It exports
 * nothing: importing it does the work, so it has to be loaded before anything asks for one of
 * these by name. `rankBadge` is likewise imported only for what it does on loading.
 */
import { register } from '../engine'
import { registerRows, registerViews } from '../framework/views'
import { ItemActiveFetters } from './badges/ItemActiveFetters'
import { ItemRuneStar } from './badges/ItemRuneStar'
import { ItemStar$1 } from './badges/ItemStar'
import { ResIcon } from './bars/ResIcon'
import { SceneBack } from './bars/SceneBack'
import { Btn_Scale } from './buttons/Btn_Scale'
import { CommonProgress } from './CommonProgress'
import { ItemGetProp } from './gains/ItemGetProp'
import { ItemNewCard, ItemNewCardTarget } from './gains/ItemNewCard'
import { HandAni } from './HandAni'
import { ItemAdventureChoiceHeroHead } from './ItemAdventureChoiceHeroHead'
import { FrameWait } from './popups/FrameWait'
import { GetProp } from './popups/GetProp'
import { GetPropList } from './popups/GetPropList'
import { GoldShortTips } from './popups/GoldShortTips'
import { KnowTips } from './popups/KnowTips'
import { PanelFrame } from './popups/PanelFrame'
import { ShareGetTips } from './popups/ShareGetTips'
import { ShortTips } from './popups/ShortTips'
import { SocketTipsPanel } from './popups/SocketTipsPanel'
import { TipsPanel } from './popups/TipsPanel'
import { WarnTips } from './popups/WarnTips'
import { AutoTextContainer } from './texts/AutoTextContainer'
import { Text_Scroll } from './texts/Text_Scroll'
import './badges/rankBadge'

// The shorthand makes each key the local name of its class, and code asks for views by such names,
// as in `sceneLayer.add('GetProp', …)`. Renaming an import here therefore renames the view.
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
// These paths are plain strings: they must match the layouts letter for letter and don't follow
// when a class is renamed.
register('script/CommonProgress', CommonProgress)
register('script/Text_Scroll', Text_Scroll)
register('script/AutoTextContainer', AutoTextContainer)
