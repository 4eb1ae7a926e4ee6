import { register } from '../engine'
import { registerViews } from '../framework/views'
import { CircleControl } from './developer/CircleControl'
import { FightFUIDTestIcon } from './developer/FightFUIDTestIcon'
import { ItemTest } from './developer/ItemTest'
import { ItemCard } from './hand/ItemCard'
import { ItemCardDes } from './hand/ItemCardDes'
import { LookRecordCardPanel } from './hand/LookRecordCardPanel'
import { LookTalentCardPanel } from './hand/LookTalentCardPanel'
import { ItemBuff } from './hud/buffs/ItemBuff'
import { ItemDrawBuff } from './hud/buffs/ItemDrawBuff'
import { ItemFetters } from './hud/buffs/ItemFetters'
import { FightChat } from './hud/chat/FightChat'
import { FightChatPanel } from './hud/chat/FightChatPanel'
import { FightUserInfo } from './hud/chat/FightUserInfo'
import { ItemChatFace } from './hud/chat/ItemChatFace'
import { ItemChatWord } from './hud/chat/ItemChatWord'
import { FightChoiceCardPanel, FightTakeCardPanel } from './hud/choice/CardPrompt'
import { FightCardChoose } from './hud/choice/FightCardChoose'
import { ItemCardChoose } from './hud/choice/ItemCardChoose'
import { ItemChoiceCard } from './hud/choice/ItemChoiceCard'
import { Clock } from './hud/clock/Clock'
import { FightDelay } from './hud/FightDelay'
import { FightIcon } from './hud/FightIcon'
import { FightSet } from './hud/FightSet'
import { CardHeapPanel, DiscardHeapPanel, ThrowCardHeapPanel } from './hud/heaps/HeapPanel'
import { OutCardHeapPanel } from './hud/heaps/OutCardHeapPanel'
import { ItemRecordCard } from './hud/log/ItemRecordCard'
import { ItemEveHead } from './hud/opponent/ItemEveHead'
import { ResultBanner } from './hud/ResultBanner'
import { FightScene } from './scene/FightScene'
import { ItemFightHeroEquip } from './units/bar/ItemFightHeroEquip'
import { ItemFightHeroRune } from './units/bar/ItemFightHeroRune'

/** The screens of a match, and the rows of their lists. */
export { readers } from './readers'

registerViews({ FightScene, ResultBanner, CircleControl, FightFUIDTestIcon })
registerViews({ LookRecordCardPanel, LookTalentCardPanel })
registerViews({ FightIcon, FightDelay, FightSet, FightChat, FightChatPanel, FightUserInfo })
registerViews({ FightCardChoose, FightChoiceCardPanel, FightTakeCardPanel })
registerViews({ CardHeapPanel, DiscardHeapPanel, ThrowCardHeapPanel, OutCardHeapPanel })

register('ui.fight.test.ItemTestUI', ItemTest)
register('ui.fight.item.ItemFightHeroEquipUI', ItemFightHeroEquip)
register('ui.fight.item.ItemFightHeroRuneUI', ItemFightHeroRune)
register('ui.fight.ClockUI', Clock)
register('ui.fight.item.ItemBuffUI', ItemBuff)
register('ui.fight.item.ItemCardUI', ItemCard)
register('ui.fight.item.ItemCardChooseUI', ItemCardChoose)
register('ui.fight.item.ItemCardDesUI', ItemCardDes)
register('ui.fight.item.ItemChatFaceUI', ItemChatFace)
register('ui.fight.item.ItemChatWordUI', ItemChatWord)
register('ui.fight.item.ItemChoiceCardUI', ItemChoiceCard)
register('ui.fight.item.ItemDrawBuffUI', ItemDrawBuff)
register('ui.fight.item.ItemEveHeadUI', ItemEveHead)
register('ui.fight.item.ItemFettersUI', ItemFetters)
register('ui.fight.item.ItemRecordCardUI', ItemRecordCard)
