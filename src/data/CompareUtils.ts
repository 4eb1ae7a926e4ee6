import { Data } from './Data'
import type { Id } from './ids'

/** Ownership tests that several screens share. Ids count as equal whether they are numbers or texts. */
export const CompareUtils = {
  /** Whether the account gets the newer seven-day login reward. */
  get isNewPlayer(): boolean {
    return Data.user.createTimeStamp >= Data.user.anotherLoginTimeStamp
  },

  /** Whether the player owns every card of the list, given as ids or records. Ids that are no cards are ignored. */
  card(list?: readonly (Id | { id: Id })[]): boolean {
    const ids = (list ?? []).map(card => (typeof card === 'object' ? card.id : card))
    return ids.every(id => !Data.cardBaseData[id] || CompareUtils.includes(Data.illUsedArr, id))
  },

  /** Whether the player owns every rune of the list, at whatever level. Ids that are no runes are ignored. */
  rune(list?: readonly Id[]): boolean {
    const { excal_data, have_list } = Data.runeData
    return (list ?? []).every(
      id => !excal_data[id] || CompareUtils.includes(have_list, Data.runeData._getLowRuneId(id)),
    )
  },

  includes(list: readonly Id[], element: Id): boolean {
    return list.some(entry => String(entry) === String(element))
  },
}
