import type { Account } from './account'

/** The day of a time in milliseconds since 1970, by the clock of this machine. */
export const dayOf = (time: number) => new Date(time).toDateString()

/** What can be done again every day. */
export const freshCounts = (): Account['today'] => ({
  videos: 0,
  tickets: 0,
  shopVideos: 3,
  emoteVideos: 3,
  freePack: true,
  likes: 5,
  doublings: 5,
  bounty: { attempts: 1, more: 3 },
})
