/*
 * Replaces the whole bag with what the server lists, then tells the views.
 */
import { Data } from '../../data/Data'
import { putInBag } from '../../data/proxy/bag'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

export const bag: ReaderGroup = {
  /** All that lies in the bag; it comes unasked. */
  read_2050() {
    // Emptied first, since an item missing from the new list would otherwise stay.
    Data.bag = {}
    this.readList(this.readInt(), () => putInBag(this.readInt(), this.readInt()))
    eventUtils.event(EventName.BAG_UPDATE)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
}
