/*
 * Makes the tutorial and explanation screens known to the framework as soon as it is imported, and
 * exports the message readers.
 */
import { registerRows, registerViews } from '../framework/views'
import type { ReaderGroup } from '../net'
import { EquipExplainPanel } from './explain/EquipExplainPanel'
import { explained } from './explain/explained'
import { GameExplainPanel } from './explain/GameExplainPanel'
import { ModelExplainPanel } from './explain/ModelExplainPanel'
import { FingerPanel } from './hints/FingerPanel'
import { GuideAssist } from './hints/GuideAssist'
import { PlayGuide } from './hints/PlayGuide'
import { RoutePanel } from './hints/RoutePanel'
import { CommonGuidePanel } from './overlay/CommonGuidePanel'
import { GuidePanel } from './overlay/GuidePanel'
import { GameGuideClassify } from './rules/GameGuideClassify'
import { GameGuidePanel } from './rules/GameGuidePanel'
import { ItemGameGuide } from './rules/ItemGameGuide'

/** Readers of the messages about the tutorial and the explanations. */
export const readers: ReaderGroup[] = [explained]

// The shorthand keys turn class names into view names, so renaming a class here also changes what
// a call such as show('GuidePanel') has to ask for.
registerViews({
  // the tutorial
  GameExplainPanel,
  GuidePanel,
  CommonGuidePanel,
  FingerPanel,
  PlayGuide,
  RoutePanel,

  // explanations
  ModelExplainPanel,
  EquipExplainPanel,
  GameGuideClassify,
  GameGuidePanel,
})

// GuideOverlay only declares its assist, and already uses it in its constructor without creating
// one there.
registerRows(GuideAssist, ItemGameGuide)
