import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { ReaderGroup } from '../net'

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
}
