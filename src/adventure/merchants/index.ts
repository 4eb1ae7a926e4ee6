import { registerRows, registerViews } from '../../framework/views'
import { AdventureEventBoxPanel, AdventureEventLuckBoxPanel } from './boxes/AdventureEventBoxPanel'
import { ItemAdventureEventBox } from './boxes/ItemAdventureEventBox'
import { AdventureWiseMallPanel, ItemAdventureWiseMall } from './cards'
import { AdventureCardPanel } from './deck/AdventureCardPanel'
import { AdventureDiscardPanel } from './deck/AdventureDiscardPanel'
import { AdventureExchangePanel } from './deck/AdventureExchangePanel'
import { ItemAdventureCard } from './deck/ItemAdventureCard'
import { AdventureEquipMall, ItemAdventureEquip } from './equipment'
import { AdventureWarriorMallPanel, ItemAdventureBoxRune, ItemAdventureWarriorMall } from './runes'
import { AdventureTrainPanel, ItemAdventureTrain } from './training'

registerViews({
  AdventureCardPanel,
  AdventureDiscardPanel,
  AdventureEquipMall,
  AdventureEventBoxPanel,
  AdventureEventLuckBoxPanel,
  AdventureExchangePanel,
  AdventureTrainPanel,
  AdventureWarriorMallPanel,
  AdventureWiseMallPanel,
})
registerRows(
  ItemAdventureBoxRune,
  ItemAdventureCard,
  ItemAdventureEquip,
  ItemAdventureEventBox,
  ItemAdventureTrain,
  ItemAdventureWarriorMall,
  ItemAdventureWiseMall,
)
