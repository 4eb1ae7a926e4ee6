import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { ReaderGroup } from '../../net'
/** The run that is under way. */
export const run: ReaderGroup = {
  /** Silver coins of the run. */
  read_20018() {
    Data.adventureUtils.money = this.readInt()
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
  },
  /** A video has revived the lineup. */
  read_20020() {
    Control.removeWait()
    if (this.readInt() === 1) Data.adventureUtils.alive = this.readByte()
  },
  /** Developers: the run was finished at once. */
  read_20041() {
    if (this.readInt() !== 1) return
    Data.adventureUtils.haveResultReward = 1
    game.server.send(20011)
  },
  /** No shared strategy is followed any more. */
  read_20053() {
    if (this.readInt() !== 1) return
    Data.adventureUtils.rookieId = ''
    Data.adventureUtils.suggestData = undefined
    eventUtils.event(EventName.ADVENTURE_ROOKIE_STOP_USE)
  },
  /** One more card is drawn from now on: the level-up is over. */
  read_20060() {
    if (this.readInt() === 1) Control.removeAdventureUplv()
  },
}
