import { dayOf, freshCounts } from '../account/days'
import { BOX_VIDEOS } from '../account/winBoxes'
import type { Host } from '../host'
import { boxList } from './boxes'
import { dailyOffers } from './shop'

/** At midnight the day's counts and offers begin anew; true when that has just happened. */
export function beginDay({ account, now, random }: Host) {
  const day = dayOf(now())
  if (account.day === day) return false
  account.day = day
  account.today = freshCounts()
  account.boxVideos = BOX_VIDEOS
  account.offers = dailyOffers(account, random)
  return true
}

/** Tells the player who is signed in what the new day has brought. */
export function tellDay({ account, push }: Host) {
  push(6301, boxList(account))
  push(2076, {})
}
