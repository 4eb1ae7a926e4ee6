import { Data } from '../../data/Data'
import type { ReaderGroup } from '../../net'
/** The player’s name and record. */
export const profile: ReaderGroup = {
  /** How often the name was changed. */
  read_6501() {
    Data.user.nameChangeTime = this.readInt()
  },
  /** Wins in the ranked mode with hero pick. */
  read_7950() {
    Data.user.rankWinNumber = this.readInt()
  },
}
