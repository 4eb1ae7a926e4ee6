/*
 * Takes in the list of past seasons, raises the player's best level in each mode, picks the result
 * still to be shown and then announces the change.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

/** Seasons and their results. */
export const seasons: ReaderGroup = {
  read_2345() {
    const { season, user } = Data
    season.sid = season.getSid()
    // Each call takes the next value from the message, so the order of these fields must stay.
    season.histroy = this.readList(this.readInt(), () => ({
      sid: this.readInt(),
      crazy_rank: this.readInt(),
      crazy_number: this.readInt(),
      adventure_rank: this.readInt(),
      adventure_number: this.readInt(),
      star_rank: this.readInt(),
      star_number: this.readInt(),
      islook: this.readInt(),
    }))
    season.lastSeason = null
    for (const { islook, ...result } of season.histroy) {
      user.crazyBestLevel = Math.max(user.crazyBestLevel, result.crazy_number)
      user.pveBestLevel = Math.max(user.pveBestLevel, result.adventure_number)
      user.pvpBestLevel = Math.max(user.pvpBestLevel, result.star_number)
      // A later unseen season replaces an earlier one, so the last in the list is shown.
      if (!islook) season.lastSeason = result
    }
    season.s_end_time = this.readLong()
    Control.seasonResult()
    eventUtils.event(EventName.UPDATE_SEASON)
  },
}
