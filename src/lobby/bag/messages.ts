import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { bagUseResult, putInBag } from '../../data/proxy/bag'
import { calcuGold } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

export const bag: ReaderGroup = {
  /** All that lies in the bag; it comes unasked. */
  read_2050() {
    Data.bag = {}
    this.readList(this.readInt(), () => putInBag(this.readInt(), this.readInt()))
    eventUtils.event(EventName.BAG_UPDATE)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  /** An item was used; the result is its id, or a refusal, which is no item's id. */
  read_2041() {
    Control.removeWait()
    const itemId = this.readInt()
    if (Data.prop[itemId]) bagUseResult(itemId)
  },
  /** Gold has opened a box; what was in it comes by itself. */
  read_2043() {
    calcuGold(-Data.user.openGold, true)
  },
}
