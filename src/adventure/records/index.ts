/*
 * Gathers the message readers of the records and registers their panels and rows. The registration
 * happens as soon as the module is imported.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureCrossRecordInfoPanel } from './AdventureCrossRecordInfoPanel'
import { AdventureCrossRecordPanel } from './AdventureCrossRecordPanel'
import { AdventureRookieComponent } from './AdventureRookieComponent'
import { AdventureRookiePanel } from './AdventureRookiePanel'
import { ItemAdventureCross } from './ItemAdventureCross'
import { ItemAdventureCrossRecordBless } from './ItemAdventureCrossRecordBless'
import { ItemAdventureCrossRecordHeroCard, ItemCircleCard, ItemCrossEquip } from './ItemAdventureCrossRecordHeroCard'
import { ItemAdventureCrossRecordInfo } from './ItemAdventureCrossRecordInfo'
import { ItemAdventureRookie } from './ItemAdventureRookie'
import { ItemAdventureRookieComponent } from './ItemAdventureRookieComponent'
import { records } from './messages'

export const readers: ReaderGroup[] = [records]

// The class names become the keys, and panels are opened by such names, as in
// `sceneLayer.add('AdventureRookiePanel')`. Renaming a class therefore changes the name that
// callers need.
registerViews({ AdventureCrossRecordInfoPanel, AdventureCrossRecordPanel, AdventureRookiePanel })
// The cells of the hero card are listed as well, though they share a module with it.
registerRows(
  AdventureRookieComponent,
  ItemAdventureCross,
  ItemAdventureCrossRecordBless,
  ItemAdventureCrossRecordHeroCard,
  ItemAdventureCrossRecordInfo,
  ItemAdventureRookie,
  ItemAdventureRookieComponent,
  ItemCircleCard,
  ItemCrossEquip,
)
