/*
 * Registers the views and the list rows of the lineup screens as soon as it is imported, and
 * exports the readers for the server's messages about them.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { AddHeroGroupPanel, ItemPayment } from './AddHeroGroupPanel'
import { ItemTalentGroupH } from './ItemTalentGroupH'
import { MatchScene } from './MatchScene'
import { lineups } from './messages'
import { deckProps } from './propMessages'
import { SetHeroGroupNamePanel } from './SetHeroGroupNamePanel'
import { HeroGroupSuggestPanel } from './shared/HeroGroupSuggestPanel'
import { ItemHeroGroupSuggest } from './shared/ItemHeroGroupSuggest'
import { sharedDecks } from './shared/messages'
import { QueryHeroGroupPanel } from './shared/QueryHeroGroupPanel'

export const readers: ReaderGroup[] = [lineups, deckProps, sharedDecks]

// The shorthand makes the class name the key. Scenes are shown and removed by that name, so
// renaming a class changes the key too.
registerViews({
  MatchScene,
  AddHeroGroupPanel,
  SetHeroGroupNamePanel,
  HeroGroupSuggestPanel,
  QueryHeroGroupPanel,
})
registerRows(ItemTalentGroupH, ItemPayment, ItemHeroGroupSuggest)
