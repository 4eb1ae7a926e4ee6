import { Control } from '../../../control/Control'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import type { MsgRead, ReaderGroup } from '../../../net'
import { BanPickData, type SuggestedLineup } from '../BanPickData'
import { SUGGESTED } from '../HeroPool'

const readLineups = (message: MsgRead, count: number) => {
  let index = 0
  return message.readList(
    count,
    (): SuggestedLineup => ({
      name: message.readString(),
      name2: message.readString(),
      time: message.readLong(),
      originlist: message.readList(message.readByte(), () => message.readInt()),
      index: ++index,
    }),
  )
}

/** Lineups and heroes that help with the hero pick. */
export const suggestions: ReaderGroup = {
  read_2848() {
    BanPickData.suggestList = readLineups(this, this.readInt())
    eventUtils.event(EventName.BP_SUGGEST_LINEUP_SEARCH_RESULT, [BanPickData.suggestList])
  },

  /** The suggested lineups in use. */
  read_2849() {
    BanPickData.suggestUsedList = readLineups(this, this.readByte())
  },

  /** The player has changed the lineups in use; the server sends their names. */
  read_2850() {
    Control.removeWait()
    const names = this.readList(this.readByte(), () => this.readString())
    BanPickData.suggestUsedList = names.flatMap(used => BanPickData.suggestList.filter(({ name }) => name === used))
    eventUtils.event(EventName.UPDATE_BP_HERO_POOL, [SUGGESTED])
    Control.removeBanPickSuggestLineup()
  },

  /** Heroes that the player fields often. */
  read_2851() {
    BanPickData.commonList = this.readList(this.readByte(), () => ({ id: this.readInt() }))
    eventUtils.event(EventName.UPDATE_BP_HERO_POOL)
  },
}
