import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'

const STAGE_PROPS = 5
const RUNNING = 1

export const run: ReaderGroup = {
  /** The state of the player's run. Who has none begins at the map. */
  read_20001() {
    if (this.readInt() === RUNNING) return
    Control.savePreScene(() => Control.showMain())
    Control.showAdventureMap()
  },
}

export const stageProps: ReaderGroup = {
  /** How often each help for a stage was bought; the first time it is free. */
  read_20054() {
    Data.adventureMapPointTempData.propsUseTime = this.readList(STAGE_PROPS, () => this.readInt())
  },
  /** Queries about lineups that are left, and those that a video adds. */
  read_20014() {
    Data.adventureUtils.autoQueryTime = this.readByte()
    Data.adventureUtils.videoAddQueryTime = this.readByte()
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
  },
  read_20015() {},
  /** The highest difficulty that may be tried. */
  read_20022() {
    Data.adventureUtils.changeManIndex = this.readByte()
  },
}
