import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type ReaderGroup } from '../../net'
/** The bounty run. */
export const bounty: ReaderGroup = {
  /** Percentage of the players who have fewer bounty wins. */
  read_3581() {
    Control.removeWait()
    Data.bountyRoom.overstep = this.readByte()
    eventUtils.event(EventName.BOUNTY_OVERSTEP)
  },
  /** All bounty heroes and cards were chosen at once; the wait goes on until their list is there. */
  read_3587() {
    if (!accepted(this)) return
    Control.wait()
    game.server.send(3500)
  },
  read_3530() {},
  read_3540() {},
}
