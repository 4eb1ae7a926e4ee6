import { Control } from '../../control/Control'
import type { ReaderGroup } from '../../net'
/** Heroes that the player is given. */
export const heroes: ReaderGroup = {
  /** The tutorial gives a hero. */
  read_2091() {
    if (this.readInt() > 0) Control.showNewHeroPanel(this.readInt())
  },
  read_2092() {},
  read_2006() {},
  read_2007() {},
  read_2060() {},
  read_2061() {},
  read_2362() {},
  read_2430() {},
}
