/*
 * Hands out login rewards, invitation rewards and the gifts of the first days. Each claim follows
 * the same course: look up the reward, test the account, note the claim, and then `gain` the
 * items. The notes on the account are what stops a second claim, and the lists sent to the client
 * are worked out from them. Gift days and login days both have to be taken in order.
 */
import type { Account } from '../account/account'
import { gain, pay } from '../account/holdings'
import { type Amount, amountOf } from '../amounts'
import type { Field, Host } from '../host'
import { constants, invitations, items } from '../world'

/** Login rewards, invitations, the gift of the first days, and stories. */
export const rewards: Field = {
  2381: claimLoginDay,
  2383: claimLoginDay,

  2351: (_, { account }) => ({
    invited: account.invited.map(({ uid, head }) => ({ uid, headUrl: head })),
    rewards: [...invitations.keys()].map(rewardId => ({ rewardId, state: Number(account.inviteClaims.has(rewardId)) })),
  }),
  2352: (ask, { account }) => {
    const row = invitations.get(ask.rewardId)
    if (!row) return { state: -3 }
    if (account.inviteClaims.has(ask.rewardId)) return { state: -1 }
    // The number of invited players has to reach the row's threshold; it is not used up, so the
    // same invitations count for further rewards.
    if (account.invited.length < row.needed) return { state: -2 }
    account.inviteClaims.add(ask.rewardId)
    gain(account, row.reward)
    return { state: ask.rewardId }
  },

  7501: (ask, { account }) => {
    const item = giftItem(constants.newPlayerLimitTimeReward_giftBag_cn, ask.day)
    // A day without an item in the table is refused with the same code as one that is closed or
    // already claimed.
    if (!item || giftState(account, ask.day) !== GiftState.open) return { code: -1 }
    account.gift.claimed.push(ask.day)
    // While this is set, `giftState` keeps the next day closed, which limits the gifts to one a
    // day.
    account.gift.today = true
    gain(account, { id: item, count: 1 })
    return { code: 1, day: ask.day }
  },
  7502: (_, { account }) => giftStates(account),
  7503: (_, { account }) => {
    const [pack1, pack2, pack3] = [1, 2, 3].map(pack => Number(account.giftPacks.has(pack)))
    return { pack1, pack2, pack3 }
  },
  7504: (ask, { account }) => {
    const item = giftItem(constants.newPlayerLimitTimeReward_giftBag_tc, ask.giftNumber)
    const price = items.get(item)?.price
    // a player can buy one of the packs
    if (!price || account.giftPacks.size) return { code: -2 }
    // Payment comes before the pack is noted, so a player who cannot pay gets -1 and may still buy
    // a pack later.
    if (!pay(account, amountOf(price))) return { code: -1 }
    account.giftPacks.add(ask.giftNumber)
    gain(account, { id: item, count: 1 })
    return { code: 1, pack: ask.giftNumber }
  },

  // the story chapters found so far
  6601: () => ({ chapters: [] }),
  6603: () => ({
    chapters: [
      { storyId: 1, chapterId: 1 },
      { storyId: 1, chapterId: 2 },
    ],
  }),
  6605: () => ({ cooldownEnd: 0 }),
  6606: () => ({ chapters: [{ storyId: 1, chapterId: 1, clues: 2 }] }),
}
/** The login rewards, one for each of the first seven days. */
const loginDays: Amount[] = ['1|500', '2|300', '100301|1', '7|30', '3|100', '100401|1', '104105|1'].map(amountOf)

/** Accounts made since then get the newer rewards of the first seven days. */
export const loginRewardSplit = Date.UTC(2025, 0, 1)

export const LOGIN_DAYS = loginDays.length

export function pushLoginRewards({ account, push }: Host) {
  // An account made exactly at the split already takes 2382.
  push(account.createdAt >= loginRewardSplit ? 2382 : 2380, loginRewards(account))
}

/**
 * With 2 days claimed and the next one open, days 1 and 2 have state 2, day 3 has 1 and the rest
 * have 0. If it is not open, day 3 has 0 as well.
 */
const loginRewards = ({ loginDays: claimed, loginDayOpen }: Account) => ({
  rewards: loginDays.map((reward, day) => ({
    rewardId: day + 1,
    amount: reward.count,
    itemId: reward.id,
    state: day < claimed ? 2 : Number(loginDayOpen && day === claimed),
  })),
})

/**
 * Reward ids count from 1 and must name the next day: with 2 days claimed only 3 is accepted.
 * Closing the day at once makes a repeated request fail with -1.
 */
function claimLoginDay({ rewardId }: { rewardId: number }, { account }: Host) {
  if (!account.loginDayOpen || rewardId !== account.loginDays + 1) return { state: -1, rewardId }
  account.loginDays++
  account.loginDayOpen = false
  gain(account, loginDays[rewardId - 1])
  return { state: 1, rewardId }
}

const GiftState = { closed: 0, open: 1, claimed: 2 } as const

/** Gifts can be claimed in their order, one a day, once enough videos were watched. */
function giftState({ gift }: Account, day: number) {
  if (gift.claimed.includes(day)) return GiftState.claimed
  // With days 1 and 2 claimed, the length is 2 and day 3 is next, unless a gift was already taken
  // today.
  const isNext = day === gift.claimed.length + 1 && !gift.today
  return isNext && gift.videos >= constants.newPlayerLimitTimeReward_count ? GiftState.open : GiftState.closed
}

export function giftStates(account: Account) {
  const [day1, day2, day3] = [1, 2, 3].map(day => giftState(account, day))
  // Capped at the number needed, so that further videos do not show as more than complete.
  const watched = Math.min(account.gift.videos, constants.newPlayerLimitTimeReward_count)
  return { today: Number(account.gift.today), watched, day1, day2, day3 }
}

const giftItem = (gifts: Record<string, number>, number: number) => gifts[number]
