import { CompareUtils } from '../CompareUtils'
import { Data } from '../Data'
import { type Id, int } from '../ids'
import type { DayLoginData } from '../player'
import type { InviteRow } from '../rows'

/** States of a login reward and of a task. */
const CLAIMABLE = 1
const CLAIMED = 2

/** Invite rewards number their states differently. */
const INVITE_CLAIMED = 1

/** Newer accounts have a seven-day reward of their own. */
const loginRewards = (): DayLoginData[] => (CompareUtils.isNewPlayer ? Data.loginReward : Data.oldloginReward)

const claimable = () => loginRewards().find(({ state }) => state === CLAIMABLE)

/** A day of the login reward was claimed. */
export function setLoginReward(rewardId: Id): void {
  const day = loginRewards().find(({ rid }) => rid === int(rewardId))
  if (day) day.state = CLAIMED
}

/** The first day that can be claimed; 0 without one. */
export const getLoginReward = (): number => claimable()?.rid ?? 0

export const getLoginRewardOrigin = (): boolean => claimable() !== undefined

/** Counts an invited player for the first reward that still needs one, once the list of invited players is known. */
export function pushInvitePlayer(uid: Id, headUrl: string): void {
  const row = Data.inviteArr.find(({ invitedArr, need }) => invitedArr && invitedArr.length < need)
  row?.invitedArr?.push(int(uid))
  row?.headUrlArr?.push(headUrl)
}

/** An invite reward was claimed. */
export function setInviteRewardState(id: Id): void {
  const row = getInviteReward(id)
  if (row) row.state = INVITE_CLAIMED
}

export const getInviteReward = (id: Id): InviteRow | undefined => Data.inviteArr.find(row => row.id === int(id))

/** The items of all invite rewards together. */
export function getInviteRewardAll(): Pick<InviteRow, 'pid' | 'num'>[] {
  const sums = new Map<number, number>()
  for (const { pid, num } of Data.inviteArr) sums.set(pid, (sums.get(pid) ?? 0) + num)
  return Array.from(sums, ([pid, num]) => ({ pid, num }))
}

/** Universal tickets for a video, and the number of such videos left today. Holders of the privilege get more. */
export function ticketClaims(): { tickets: number; left: number } {
  const { us, user } = Data
  const [tickets, times] = user.gloryRoadVip ? [us.vipGetNumber, us.vipGetAllTime] : [us.getNumber, us.getAllTime]
  return { tickets, left: Math.max(times - us.getTime, 0) }
}

// Red dots

/** Reminds a player without tickets of those that he can still claim today. */
export const getTicketOrigin = (): boolean => !Data.user.us && ticketClaims().left > 0

export const getInviteOrigin = (): boolean =>
  Data.inviteArr.some(({ invitedArr, need, state }) => invitedArr?.length === need && state !== INVITE_CLAIMED)

export const getTaskOrigin = (): boolean => Data.task.task_data.some(({ task_state }) => task_state === CLAIMABLE)

/** Enough videos were watched for their reward. */
export const getAdvOrigin = (): boolean => Data.adv.surpGetTime > 0 && Data.adv.curVideoTime >= Data.adv.allVideoTime

/** The activities button needs a red dot. */
export const getActoveOrigin = (): boolean => getInviteOrigin()
