/*
 * Gathers the message readers of the rewards area into one list and registers its panels and list
 * rows with the framework. Both registrations run as a side effect of importing the module,
 * whereas the readers wait until their list is used.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { EverydayMedalPanel } from './EverydayMedalPanel'
import { gifts } from './gifts'
import { InvitePanel } from './InvitePanel'
import { ItemInvite } from './ItemInvite'
import { ItemPackHero } from './ItemPackHero'
import { invitations } from './invitations'
import { LimitTimeOsPanel } from './LimitTimeOsPanel'
import { LimitTimePanel } from './LimitTimePanel'
import { LoginRewardPanel } from './LoginRewardPanel'
import { loginRewards } from './loginRewards'
import { MadPrompt } from './MadPrompt'
import { MadVipPrompt } from './MadVipPrompt'
import { OldLoginRewardPanel } from './OldLoginRewardPanel'
import { privileges } from './privileges'
import { stories } from './stories'
import { tickets } from './tickets'
import { UsPanel } from './UsPanel'
import { UsVideoGetPanel } from './UsVideoGetPanel'

/**
 * The tests feed messages through this same list, so a group left out here gets none of them.
 */
export const readers: ReaderGroup[] = [stories, loginRewards, privileges, tickets, invitations, gifts]

registerViews({
  InvitePanel,
  EverydayMedalPanel,
  LimitTimePanel,
  LimitTimeOsPanel,
  LoginRewardPanel,
  OldLoginRewardPanel,
  MadPrompt,
  MadVipPrompt,
  UsPanel,
  UsVideoGetPanel,
})
registerRows(ItemInvite, ItemPackHero)
