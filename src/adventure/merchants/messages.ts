import { Data } from '../../data/Data'
import type { ReaderGroup } from '../../net'
/** What the merchants of the run buy and sell. */
export const merchants: ReaderGroup = {
  /** What every piece of equipment sells for on top of its price. */
  read_20044() {
    Data.adventureUtils.extraPrice = this.readInt()
  },
}
