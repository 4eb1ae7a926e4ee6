import { register } from '../engine'
import { registerViews } from '../framework/views'
import type { ReaderGroup } from '../net'
import { MatchLoading } from './loading/MatchLoading'
import { FightPickExplainMenu } from './pick/FightPickExplainMenu'
import { FightPickGiveupMenu } from './pick/FightPickGiveupMenu'
import { FightPickEnemyGroup, FightPickSelfGroup } from './pick/FightPickGroup'
import { FightPickScene } from './pick/FightPickScene'
import { ItemFightPickHero } from './pick/ItemFightPickHero'
import { ItemHeroGroupProp } from './props/ItemHeroGroupProp'
import { ItemPropExplain } from './props/ItemPropExplain'
import { PropExplain } from './props/PropExplain'
import { MatchPanel } from './queue/MatchPanel'
import { MatchTips } from './queue/MatchTips'
import { loading } from './readers/loading'
import { pick } from './readers/pick'
import { queue } from './readers/queue'
import { room } from './readers/room'
import { roomCheck } from './readers/roomCheck'
import { suggestions } from './readers/suggestions'
import { BanPickSuggestLineup } from './suggest/BanPickSuggestLineup'
import { ItemBanPickSuggestLineup } from './suggest/ItemBanPickSuggestLineup'
import { ItemBanPickUsedSuggestLineup } from './suggest/ItemBanPickUsedSuggestLineup'

/** What the way into a match understands of the server. */
export const readers: ReaderGroup[] = [roomCheck, queue, room, pick, suggestions, loading]

registerViews({
  // looking for an opponent, and loading the match
  MatchPanel,
  MatchTips,
  MatchLoading,

  // picking heroes
  FightPickScene,
  FightPickGiveupMenu,
  FightPickExplainMenu,
  BanPickSuggestLineup,
  PropExplain,
})

// parts of the pick scene, and rows of lists
register('ui.icon.FightPickSelfGroupUI', FightPickSelfGroup)
register('ui.icon.FightPickEnemyGroupUI', FightPickEnemyGroup)
register('ui.item.ItemFightPickHeroUI', ItemFightPickHero)
register('ui.item.ItemBanPickSuggestLineupUI', ItemBanPickSuggestLineup)
register('ui.item.ItemBanPickUsedSuggestLineupUI', ItemBanPickUsedSuggestLineup)
register('ui.item.ItemHeroGroupPropUI', ItemHeroGroupProp)
register('ui.item.ItemPropExplainUI', ItemPropExplain)
