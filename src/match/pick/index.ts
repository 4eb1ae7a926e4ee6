/*
 * Importing this module makes the pick stage known to the rest of the program: views, rows and the
 * two icon groups are registered as side effects of the import. The one export joins the readers
 * for the picking itself with those for the suggested lineups, so that the network code can take
 * both as one list.
 */
import { register } from '../../engine'
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { FightPickExplainMenu } from './FightPickExplainMenu'
import { FightPickGiveupMenu } from './FightPickGiveupMenu'
import { FightPickEnemyGroup, FightPickSelfGroup } from './FightPickGroup'
import { FightPickScene } from './FightPickScene'
import { ItemFightPickHero } from './ItemFightPickHero'
import { pick } from './messages'
import { ItemHeroGroupProp } from './props/ItemHeroGroupProp'
import { ItemPropExplain } from './props/ItemPropExplain'
import { PropExplain } from './props/PropExplain'
import { BanPickSuggestLineup } from './suggest/BanPickSuggestLineup'
import { ItemBanPickSuggestLineup } from './suggest/ItemBanPickSuggestLineup'
import { ItemBanPickUsedSuggestLineup } from './suggest/ItemBanPickUsedSuggestLineup'
import { suggestions } from './suggest/messages'

export const readers: ReaderGroup[] = [pick, suggestions]

// The shorthand properties turn the class names into keys, so renaming a class here changes its
// key too.
registerViews({ FightPickScene, FightPickGiveupMenu, FightPickExplainMenu, BanPickSuggestLineup, PropExplain })
registerRows(
  ItemFightPickHero,
  ItemBanPickSuggestLineup,
  ItemBanPickUsedSuggestLineup,
  ItemHeroGroupProp,
  ItemPropExplain,
)
register('ui.icon.FightPickSelfGroupUI', FightPickSelfGroup)
register('ui.icon.FightPickEnemyGroupUI', FightPickEnemyGroup)
