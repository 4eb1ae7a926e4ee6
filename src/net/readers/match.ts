import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { ReaderGroup } from '../MsgRead'

/** Small messages of the queue and of the bounty mode. */
export const match: ReaderGroup = {
  /** The queue has taken the player in. The first match of the tutorial comes without a queue. */
  read_3003() {
    if (Data.guide.step !== 0) Control.showMatchPanel()
  },

  /** The room was closed; 2: leave it. */
  read_4012() {
    if (this.readByte() === 2) Control.showMain()
  },

  /** Percentage of the players who have fewer bounty wins. */
  read_3581() {
    Control.removeWait()
    Data.bountyRoom.overstep = this.readByte()
    eventUtils.event(EventName.BOUNTY_OVERSTEP)
  },

  /** All bounty heroes and cards were chosen at once; the wait goes on until their list is there. */
  read_3587() {
    Control.removeWait()
    if (this.readInt() !== 1) return
    Control.wait()
    game.server.send(3500)
  },

  // Nothing to do: loading progress, the end of the hero choice, a new order of the bounty lineup
  read_3140() {},
  read_3530() {},
  read_3540() {},
}
