/*
 * Makes the bounty run known to the framework: importing it registers the views and list rows as a
 * side effect, and `readers` offers the group that handles the run's messages. A new view or row
 * has to be added to these calls.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { BountyAlivePanel } from './BountyAlivePanel'
import { BountyGetReward } from './BountyGetReward'
import { BountyScene } from './BountyScene'
import { BountyStart } from './BountyStart'
import { ItemBountyHero } from './ItemBountyHero'
import { ItemTalentGroup } from './ItemTalentGroup'
import { bounty } from './messages'
import { ItemBountyOptionalHero, ItemBountyOptionalTalent } from './offers'
import { ItemBountyOverReward, ItemBountyReward } from './rewards'

export const readers: ReaderGroup[] = [bounty]

registerViews({ BountyStart, BountyScene, BountyAlivePanel, BountyGetReward })
registerRows(
  ItemBountyOptionalHero,
  ItemBountyOptionalTalent,
  ItemBountyHero,
  ItemTalentGroup,
  ItemBountyReward,
  ItemBountyOverReward,
)
