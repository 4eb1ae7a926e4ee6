import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'
/** The mailbox. */
export const mail: ReaderGroup = {
  /** New mail has come. */
  read_2700() {
    Data.email.newEmail = 1
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  read_2711() {
    Data.email.allPage = this.readInt()
    eventUtils.event(EventName.UPDATE_EMAIL_MAX_PAGE)
  },
  read_2740() {
    Data.email.newEmail = this.readInt()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  read_2720() {},
}
