import type { Account } from './account'

/** The day of a time in milliseconds since 1970, by the clock of this machine. */
export const dayOf = (time: number) => new Date(time).toDateString()

/** Counts of everything that is limited by the day, as they stand in the morning. */
export const freshCounts = (): Account['today'] => ({
  videos: 0,
  medals: false,
  tickets: 0,
  shopVideos: 3,
  emoteVideos: 3,
  freePack: true,
  likes: 5,
  doublings: 5,
  bounty: { attempts: 1, more: 3 },
})
