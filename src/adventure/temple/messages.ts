import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'
/** The temple and its crystals. */
export const temple: ReaderGroup = {
  read_8001() {
    Data.user.crystal = this.readInt()
    eventUtils.event(EventName.UPDATE_CRYSTAL_RES)
  },
  read_8002() {
    Data.adventureUtils.templeUnlockNumber = this.readInt()
  },
}
