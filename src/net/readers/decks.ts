import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { bagUseResult } from '../../data/proxy/bag'
import { calcuGold } from '../../data/proxy/currency'
import { game } from '../../framework/game'
import type { MsgRead, ReaderGroup } from '../MsgRead'
import { codeTip } from '../reply'

/** A deck was shared, or is no longer: ask how it stands now. */
function sharingChanged(message: MsgRead) {
  if (message.readInt() === 1) game.server.send(2846, message.readInt())
}

/** Small messages about decks, cards and the bag. */
export const decks: ReaderGroup = {
  /** The commander skill was changed. */
  read_2064() {
    Control.removeWait()
    codeTip(this.readInt(), { '-1': 'TIPUTILS_2064_1' })
  },

  /** Cards that the player owns. */
  read_2822() {
    for (const id of this.readList(this.readInt(), () => this.readInt())) {
      if (!Data.illUsedArr.includes(id)) Data.illUsedArr.push(id)
    }
  },

  read_2838() {
    sharingChanged(this)
  },
  read_2840() {
    sharingChanged(this)
  },
  read_2846() {
    const index = this.readInt()
    Data.heroGroupState.add(index, { index, state: this.readInt(), hot: this.readInt() })
  },

  /** An item was used; the result is its id, or a refusal, which is no item's id. */
  read_2041() {
    Control.removeWait()
    const itemId = this.readInt()
    if (Data.prop[itemId]) bagUseResult(itemId)
  },

  /** Gold has opened a box; what was in it comes by itself. */
  read_2043() {
    calcuGold(-Data.user.openGold, true)
  },

  // Nothing to do: tables and attributes that the client has of its own
  read_2006() {},
  read_2007() {},
  read_2060() {},
  read_2061() {},
  read_2362() {},
  read_2430() {},
}
