import type { Field } from '../host'
import { seasons as ends } from '../world'

/** Seasons and their results. */
export const seasons: Field = {
  2345: (_, { account, now }) => ({
    seasons: account.fights ? [lastSeason] : [],
    seasonEnd: ends.find(end => end > now()) ?? 0,
  }),
  6901: () => ({}),
}

/** The last season's result of a player who has played before, and has seen it already. */
const lastSeason = {
  sid: 1,
  crazyRank: 28,
  crazyLevel: 236,
  adventureRank: 41,
  adventureLevel: 88,
  starRank: 35,
  starLevel: 512,
  looked: 1,
}
