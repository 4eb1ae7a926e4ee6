import { Data } from '../../data/Data'
import { UserData } from '../../data/UserData'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

/** The player’s name and record. */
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
  /** Wins in the ranked mode with hero pick. */
  read_7950() {
    Data.user.rankWinNumber = this.readInt()
  },
}
