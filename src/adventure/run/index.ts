/*
 * Makes the views and rows of the run known to the framework and gathers its message readers.
 * Registration happens as a side effect of importing the module, so it has to be imported before
 * one of these views is opened by name. A new view or row needs its entry here as well as its
 * class.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AdventureGiveup } from './AdventureGiveup'
import { AdventureTrainRecordPanel, ItemAdventureTrainRecord } from './AdventureTrainRecordPanel'
import { AdventureHeroPanel } from './heroes/AdventureHeroPanel'
import { EquipTrash } from './heroes/EquipTrash'
import { ItemAdventureHero } from './heroes/ItemAdventureHero'
import { CardOperationPanel } from './levelUp/CardOperationPanel'
import { FightAdventureUplv } from './levelUp/FightAdventureUplv'
import { ItemAdventureUplv } from './levelUp/ItemAdventureUplv'
import { run } from './messages'
import { NightSea } from './NightSea'
import { AdventureResult } from './result/AdventureResult'
import { AdventureRevive } from './result/AdventureRevive'
import { FightAdventureResult } from './result/FightAdventureResult'
import { ItemAdventureResult } from './result/ItemAdventureResult'
import { ItemAdventureResultCard } from './result/ItemAdventureResultCard'
import { AdventureRunePanel, ItemAdventureRune } from './runes/AdventureRunePanel'
import { AdventureSelectRunePanel } from './runes/AdventureSelectRunePanel'
import { ItemAdventureHeroRuneInfo } from './runes/ItemAdventureHeroInfo'
import { ItemAdventureRuneSelect } from './runes/ItemAdventureRuneSelect'
import { fightRewards, settlement } from './settlement'
import { TicketLine } from './TicketLine'

/**
 * Unlike the views, the readers are only exported, and whoever imports them has to put them to
 * use.
 */
export const readers: ReaderGroup[] = [run, settlement, fightRewards]

// The shorthand makes each class name the key by which a view is opened, as in
// sceneLayer.add('AdventureHeroPanel'). Renaming a class therefore changes its key.
registerViews({
  AdventureGiveup,
  AdventureHeroPanel,
  AdventureResult,
  AdventureRevive,
  AdventureRunePanel,
  AdventureSelectRunePanel,
  AdventureTrainRecordPanel,
  CardOperationPanel,
  FightAdventureResult,
  FightAdventureUplv,
})
// Rows are passed as bare classes without keys.
registerRows(
  EquipTrash,
  ItemAdventureHero,
  ItemAdventureHeroRuneInfo,
  ItemAdventureResult,
  ItemAdventureResultCard,
  ItemAdventureRune,
  ItemAdventureRuneSelect,
  ItemAdventureTrainRecord,
  ItemAdventureUplv,
  NightSea,
  TicketLine,
)
