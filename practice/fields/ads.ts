import type { Account } from '../account/account'
import { addMail } from '../account/mails'
import { type Field, type Host, unanswered } from '../host'
import { rankOf } from '../world'

const MEDALS = { id: 3, count: 1000 }
const VIDEOS_A_DAY = 30

/** Rewarded videos, and what spares the player from watching them. */
export const ads: Field = {
  2600: (_, host) => {
    const { gift, today } = host.account
    today.videos++
    gift.videos++
    sendMedals(host)
  },
  6102: (_, { account }) => watched(account),
  6701: (_, host) => {
    // fewer videos are needed since the player's rank has risen
    sendMedals(host)
    return adFree(host.account)
  },
  6801: unanswered,
}

/** Sends the medals for the videos of a day, once, as soon as there are enough. */
function sendMedals({ account, now, push }: Host) {
  const { today } = account
  if (today.medals || today.videos < videoRules(account).needRewardNum) return
  today.medals = true
  const text = '今天的视频已经看满，1000勋章送到了。'
  addMail(account, { title: '每日勋章', text, attachments: [MEDALS] }, now())
  push(2700, {})
}

export const watched = (account: Account) => ({
  watched: account.today.videos,
  needed: videoRules(account).needRewardNum,
  reward: '3|1000',
  videosLeft: Math.max(0, VIDEOS_A_DAY - account.today.videos),
  cooldownMs: 0,
  cooldownEnd: 0,
  claimsLeft: 0,
})

export const adFree = (account: Account) => ({
  freeLeft: Math.max(0, videoRules(account).freeAdNum - account.today.videos),
  watchedToday: account.today.videos,
  seasonFree: Number(account.adFree.season),
  permanentFree: Number(account.adFree.forever),
  tempEnd: 0,
})

/** Tells the client at once what a new privilege changes. */
export function tellPrivileges({ account, push }: Host) {
  push(2349, { active: Number(account.privilege) })
  push(6701, adFree(account))
}

/** The player's best rank in any mode decides how many videos are spared, and how many bring the daily reward. */
const videoRules = ({ scores }: Account) => rankOf(Math.max(scores.ranked, scores.crazy, scores.adventure))
