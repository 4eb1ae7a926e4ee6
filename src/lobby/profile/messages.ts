import { Data } from '../../data/Data'
import { UserData } from '../../data/records/UserData'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup } from '../../net'

/** The player's name and record. */
export const profile: ReaderGroup = {
  /** What everybody may know of another player. */
  read_2013() {
    if (this.readInt() <= 0) return
    const uid = this.readInt()
    const user = Data.userArr[uid] ?? new UserData()
    Data.userArr[uid] = Object.assign(user, {
      uid,
      nickName: this.readString(),
      headUrl: this.readString(),
      sex: this.readByte(),
      star_number: this.readInt(),
      pvpBestLevel: this.readInt(),
    })
    eventUtils.event(EventName.UPDATE_USER_DATA, [uid])
  },
  /** How often the name was changed. */
  read_6501() {
    Data.user.nameChangeTime = this.readInt()
  },
  /** The player has another profile picture. */
  read_6503() {
    const { temporary, user } = Data
    if (!accepted(this, { '-1': 'TIPUTILS_TXBCZ', '-2': 'TIPUTILS_YHBCZ' })) return
    // a second tap may have been answered, too
    user.headUrl = temporary.useTempHead || user.headUrl
    temporary.useTempHead = ''
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
  },
  /** Wins in the ranked mode with hero pick. */
  read_7950() {
    Data.user.rankWinNumber = this.readInt()
  },
}
