import { Data } from '../data/Data'
import type { ReaderGroup } from '../net'

const STAGE_PROPS = 5

export const stageProps: ReaderGroup = {
  /** How often each help for a stage was bought; the first time it is free. */
  read_20054() {
    Data.adventureMapPointTempData.propsUseTime = this.readList(STAGE_PROPS, () => this.readInt())
  },
}
