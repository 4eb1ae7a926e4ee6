/*
 * Importing this module runs its registrations as a side effect: the screens of a match go to
 * registerViews in objects keyed by class name, and the cells of lists go to registerRows as bare
 * classes. Imports are evaluated ahead of the body, so the classes exist by the time the first
 * call hands them over. The module also passes readers on, and an importer that wants nothing else
 * still triggers the registrations.
 */
import { registerRows, registerViews } from '../framework/views'
import { CircleControl } from './developer/CircleControl'
import { FightFUIDTestIcon } from './developer/FightFUIDTestIcon'
import { ItemTest } from './developer/ItemTest'
import { EquipTips } from './equipment/EquipTips'
import { FightBag } from './equipment/FightBag'
import { ItemAdventureGridEquip, ItemFightBag } from './equipment/ItemAdventureGridEquip'
import { ItemEquipAttrDes, ItemEquipFusePlan, ItemEquipGroup } from './equipment/tipRows'
import { ItemCard } from './hand/ItemCard'
import { ItemCardDes } from './hand/ItemCardDes'
import { LookRecordCardPanel } from './hand/LookRecordCardPanel'
import { LookTalentCardPanel } from './hand/LookTalentCardPanel'
import { ItemBuff } from './hud/buffs/ItemBuff'
import { ItemDrawBuff } from './hud/buffs/ItemDrawBuff'
import { ItemFetters } from './hud/buffs/ItemFetters'
import { BuildChat } from './hud/chat/BuildChat'
import { FightChatPanel } from './hud/chat/FightChatPanel'
import { FightUserInfo } from './hud/chat/FightUserInfo'
import { HeadChat } from './hud/chat/HeadChat'
import { ItemChatFace } from './hud/chat/ItemChatFace'
import { ItemChatWord } from './hud/chat/ItemChatWord'
import { FightCardChoose } from './hud/choice/FightCardChoose'
import { FightChoiceCardPanel } from './hud/choice/FightChoiceCardPanel'
import { FightTakeCardPanel } from './hud/choice/FightTakeCardPanel'
import { ItemCardChoose } from './hud/choice/ItemCardChoose'
import { ItemChoiceCard } from './hud/choice/ItemChoiceCard'
import { Clock, Clock2 } from './hud/clock/Clock'
import { FightDelay } from './hud/FightDelay'
import { FightSet } from './hud/FightSet'
import { CardHeapPanel } from './hud/heaps/CardHeapPanel'
import { DiscardHeapPanel } from './hud/heaps/DiscardHeapPanel'
import { OutCardHeapPanel } from './hud/heaps/OutCardHeapPanel'
import { ThrowCardHeapPanel } from './hud/heaps/ThrowCardHeapPanel'
import { ItemRecordCard } from './hud/log/ItemRecordCard'
import { ItemEveHead } from './hud/opponent/ItemEveHead'
import { ResultBanner } from './hud/ResultBanner'
import { FightFettersPanel, ItemFettersExplain, ItemHeroHead } from './info/FightFettersPanel'
import { FightHeroInfoPanel } from './info/FightHeroInfoPanel'
import { FightRuneInfoPanel } from './info/FightRuneInfoPanel'
import { GrowCombatPrompt } from './info/GrowCombatPrompt'
import { ItemHeroInfoRune } from './info/ItemHeroInfoRune'
import { ItemHeroSkill } from './info/ItemHeroSkill'
import { FightBountyResult } from './results/FightBountyResult'
import { FightCommonResult } from './results/FightCommonResult'
import { FightGuideResult, ItemGuideResultHero } from './results/FightGuideResult'
import { FightRankResult } from './results/FightRankResult'
import { FightStatisticalPanel, ItemStatistical } from './results/FightStatisticalPanel'
import { ItemStar } from './results/ItemStar'
import { FightScene } from './scene/FightScene'
import { ExchangeMenu, ItemExchangeMenuHero } from './supplies/ExchangeMenu'
import { FightSupply } from './supplies/FightSupply'
import { ItemSupply } from './supplies/ItemSupply'
import { ItemSelectRuneMenu, SelectRuneMenu } from './supplies/SelectRuneMenu'
import { ItemFightHeroEquip } from './units/bar/ItemFightHeroEquip'
import { ItemFightHeroRune } from './units/bar/ItemFightHeroRune'

/** The screens of a match, and the rows of their lists. */
export { readers } from './readers'

// Shorthand properties make each key the imported name, as if { FightScene: FightScene } were
// written. Renaming an import here therefore changes the key under which the view is handed over.
registerViews({ FightScene, ResultBanner, CircleControl, FightFUIDTestIcon })
// The views are spread over several calls by subject. TypeScript rejects a name given twice in one
// object literal but does not notice the same name in two calls, so look through the other groups
// before adding a view.
registerViews({ LookRecordCardPanel, LookTalentCardPanel })
registerViews({ FightDelay, FightSet, FightChatPanel, FightUserInfo })
registerViews({ FightCardChoose, FightChoiceCardPanel, FightTakeCardPanel })
registerViews({ FightBag, FightSupply, FightStatisticalPanel, EquipTips, ExchangeMenu, SelectRuneMenu })
// FightFettersPanel shares its module with ItemHeroHead and ItemFettersExplain. Those two are
// cells, so they go to registerRows below instead.
registerViews({ FightHeroInfoPanel, FightFettersPanel, FightRuneInfoPanel, GrowCombatPrompt, HeadChat, BuildChat })
registerViews({ FightCommonResult, FightBountyResult, FightGuideResult, FightRankResult })
registerViews({ CardHeapPanel, DiscardHeapPanel, ThrowCardHeapPanel, OutCardHeapPanel })

// Panels cast the cells of their lists to some of these classes, as RecordCardPanel does with
// ItemRecordCard and FightHeroInfoPanel with ItemAdventureGridEquip and ItemHeroInfoRune. Such a
// cast is not checked at run time, so a cell of another class would be noticed only when an
// expected member is absent.
registerRows(
  ItemTest,
  ItemFightHeroEquip,
  ItemFightHeroRune,
  Clock,
  Clock2,
  ItemBuff,
  ItemCard,
  ItemCardChoose,
  ItemCardDes,
  ItemChatFace,
  ItemChatWord,
  ItemChoiceCard,
  ItemDrawBuff,
  ItemEveHead,
  ItemFetters,
  ItemRecordCard,
  ItemExchangeMenuHero,
  ItemFettersExplain,
  ItemFightBag,
  ItemGuideResultHero,
  ItemHeroHead,
  ItemHeroInfoRune,
  ItemHeroSkill,
  ItemSelectRuneMenu,
  ItemStatistical,
  ItemSupply,
  ItemStar,
  ItemAdventureGridEquip,
  ItemEquipAttrDes,
  ItemEquipFusePlan,
  ItemEquipGroup,
)
