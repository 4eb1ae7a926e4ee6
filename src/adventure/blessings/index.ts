/*
 * Registers the blessing panels and their list rows as soon as it is loaded, so that a panel can
 * be opened by its name, such as 'AdventureBlessPanel'.
 */
import { registerRows, registerViews } from '../../framework/views'
import { AdventureBlessPanel, ItemAdventureBless } from './AdventureBlessPanel'
import { AdventureChoiceBlessPanel } from './AdventureChoiceBlessPanel'
import { AdventureChoiceDemonBlessPanel } from './AdventureChoiceDemonBlessPanel'
import { ItemAdventureChoiceBless } from './ItemAdventureChoiceBless'

registerViews({ AdventureBlessPanel, AdventureChoiceBlessPanel, AdventureChoiceDemonBlessPanel })
registerRows(ItemAdventureBless, ItemAdventureChoiceBless)
