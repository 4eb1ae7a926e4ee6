import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { receive } from '../../data/proxy/bag'
import type { MsgRead, ReaderGroup } from '../../net'

/** An item comes at once; the toast about it waits for the end of a fight. */
function gained(message: MsgRead) {
  const { prop, room, temporary } = Data
  const id = message.readInt()
  const number = message.readByte()
  temporary.shareGetArr.push({ id, number })
  if (prop[id]) receive(id, number)
  if (room.isFight) temporary.fightOverShow = true
  else Control.showShareGetTips()
}

/** Gifts that the server sends unasked. */
export const gains: ReaderGroup = {
  read_2140() {
    gained(this)
  },
  read_2160() {
    gained(this)
  },
  read_2180() {
    gained(this)
  },
  // tables that nothing in the game looks up
  read_2014() {},
  read_2360() {},
  read_2361() {},
}
