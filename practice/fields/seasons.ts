/*
 * Sends the account's seasons with the first listed end still ahead, or 0.
 */
import type { Field } from '../host'
import { seasons as ends } from '../world'

/** Seasons and their results. */
export const seasons: Field = {
  2345: (_, { account, now }) => ({
    seasons: account.seasons,
    seasonEnd: ends.find(end => end > now()) ?? 0,
  }),
  6901: () => ({}),
}
