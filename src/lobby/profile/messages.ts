import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup } from '../../net'

/** The player’s name and record. */
export const profile: ReaderGroup = {
  /** How often the name was changed. */
  read_6501() {
    Data.user.nameChangeTime = this.readInt()
  },
  /** The player wears the head that was asked for. */
  read_6503() {
    const { temporary, user } = Data
    if (!accepted(this, { '-1': 'TIPUTILS_TXBCZ', '-2': 'TIPUTILS_YHBCZ' })) return
    user.headUrl = temporary.useTempHead
    temporary.useTempHead = ''
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
  },
  /** Wins in the ranked mode with hero pick. */
  read_7950() {
    Data.user.rankWinNumber = this.readInt()
  },
}
