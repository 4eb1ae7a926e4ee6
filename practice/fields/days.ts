import { dayOf, freshCounts } from '../account/days'
import { BOX_VIDEOS } from '../account/winBoxes'
import type { Host } from '../host'
import { adFree, watched } from './ads'
import { boxList } from './boxes'
import { giftStates, LOGIN_DAYS, pushLoginRewards } from './rewards'
import { dailyOffers, refreshesLeft } from './shop'
import { dailyTasks, taskList } from './tasks'

/** Renews counts, tasks and offers at the first request of a day; true when it has done so. */
export function beginDay({ account, now, random }: Host) {
  const day = dayOf(now())
  if (account.day === day) return false
  account.day = day
  account.today = freshCounts()
  account.loginDayOpen = account.loginDays < LOGIN_DAYS
  account.gift.today = false
  account.tasks = dailyTasks(random)
  account.boxVideos = BOX_VIDEOS
  account.offers = dailyOffers(account, random)
  return true
}

/** Tells a player who is already signed in what the new day has brought. */
export function tellDay(host: Host) {
  const { account, push } = host
  pushLoginRewards(host)
  push(2500, taskList(account))
  push(7201, { claimsToday: account.today.tickets })
  push(2070, refreshesLeft(account))
  push(7502, giftStates(account))
  push(6701, adFree(account))
  push(6102, watched(account))
  push(6301, boxList(account))
  push(2076, {})
}
