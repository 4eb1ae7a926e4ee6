import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { ReaderGroup } from '../MsgRead'

/** Small messages of the adventure. */
export const adventure: ReaderGroup = {
  read_8001() {
    Data.user.crystal = this.readInt()
    eventUtils.event(EventName.UPDATE_CRYSTAL_RES)
  },
  read_8002() {
    Data.adventureUtils.templeUnlockNumber = this.readInt()
  },

  /** Queries about lineups that are left, and those that a video adds. */
  read_20014() {
    Data.adventureUtils.autoQueryTime = this.readByte()
    Data.adventureUtils.videoAddQueryTime = this.readByte()
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
  },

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

  /** The highest difficulty that may be tried. */
  read_20022() {
    Data.adventureUtils.changeManIndex = this.readByte()
  },

  /** Developers: the run was finished at once. */
  read_20041() {
    if (this.readInt() !== 1) return
    Data.adventureUtils.haveResultReward = 1
    game.server.send(20011)
  },

  /** What every piece of equipment sells for on top of its price. */
  read_20044() {
    Data.adventureUtils.extraPrice = this.readInt()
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

  // Nothing to do: a video has added lineup queries
  read_20015() {},
}
