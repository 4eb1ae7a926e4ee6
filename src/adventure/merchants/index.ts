/*
 * Makes the views and list rows of the merchants, boxes and decks known to the framework. Both
 * calls run while the module loads, so importing it is enough.
 */
import { registerRows, registerViews } from '../../framework/views'
import { AdventureEquipMall, ItemAdventureEquip } from './AdventureEquipMall'
import { AdventureTrainPanel, ItemAdventureTrain } from './AdventureTrainPanel'
import { AdventureWarriorMallPanel, ItemAdventureBoxRune, ItemAdventureWarriorMall } from './AdventureWarriorMallPanel'
import { AdventureWiseMallPanel, ItemAdventureWiseMall } from './AdventureWiseMallPanel'
import { AdventureEventBoxPanel } from './boxes/AdventureEventBoxPanel'
import { AdventureEventLuckBoxPanel } from './boxes/AdventureEventLuckBoxPanel'
import { ItemAdventureEventBox } from './boxes/ItemAdventureEventBox'
import { AdventureCardPanel } from './deck/AdventureCardPanel'
import { AdventureDiscardPanel } from './deck/AdventureDiscardPanel'
import { AdventureExchangePanel } from './deck/AdventureExchangePanel'
import { ItemAdventureCard } from './deck/ItemAdventureCard'

// Each class name becomes the key of its view. Panels are opened by that string, as in
// `sceneLayer.add('AdventureCardPanel')`, so renaming a class here changes the name that callers
// need.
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
// Rows are passed as bare classes, without keys.
registerRows(
  ItemAdventureBoxRune,
  ItemAdventureCard,
  ItemAdventureEquip,
  ItemAdventureEventBox,
  ItemAdventureTrain,
  ItemAdventureWarriorMall,
  ItemAdventureWiseMall,
)
