import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { MsgRead, ReaderGroup } from '../../net'

/** Both editions keep the states of their three gifts in one list. */
function readStates(message: MsgRead) {
  const { limitTimeData, user } = Data
  limitTimeData.getStates = message.readList(3, () => message.readByte())
  eventUtils.event(EventName.UPDATE_LIMIT_TIME_INFO)
  limitTimeData.init(user)
}

/** The limited-time gifts for new players. */
export const gifts: ReaderGroup = {
  /** A free one for each of three days. */
  read_7502() {
    Data.limitTimeData.state = this.readByte()
    Data.limitTimeData.lookTime = this.readInt()
    readStates(this)
  },

  /** Overseas: one of three packs can be bought. */
  read_7503() {
    readStates(this)
  },
}
