import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup } from '../../net'

/** The temple and its crystals. */
export const temple: ReaderGroup = {
  /** All crystals that the player has ever earned. */
  read_8001() {
    Data.user.crystal = this.readInt()
    eventUtils.event(EventName.UPDATE_CRYSTAL_RES)
  },
  /** The number of unlocked blessings. It comes with every login, while the temple may be open. */
  read_8002() {
    Data.adventureUtils.templeUnlockNumber = this.readInt()
    eventUtils.event(EventName.UPDATE_CRYSTAL_RES)
    eventUtils.event(EventName.ADVENTURE_UPDATE_TEMPLE)
  },
  /** One more blessing is unlocked. */
  read_8003() {
    if (!accepted(this)) {
      Control.sTips(Words.TIPUTILS_COMMON_LACK_YJ)
      return
    }
    Control.sTips(Words.TIPUTILS_JSCG)
    Data.adventureUtils.templeUnlockNumber++
    eventUtils.event(EventName.UPDATE_CRYSTAL_RES)
    eventUtils.event(EventName.ADVENTURE_UPDATE_TEMPLE)
    eventUtils.event(EventName.UPDATE_CRYSTAL_RES, [true])
  },
}
