import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { isFriendMode } from '../../data/roomModes'
import { game } from '../../framework/game'
import { accepted, codeTip, type ReaderGroup, refusalTip } from '../../net'
import { enterFriendRoom, leaveClosedRoom } from '../loading/waitingRoom'

const NO_ROOM = -1
const DISSOLVED = 1
const LEFT = 2

/** Rooms for friends. Their players are told with the state of the room, message 3200. */
export const friends: ReaderGroup = {
  /** The player's own room was opened. The wait mark stays until its state has come. */
  read_3100() {
    const code = this.readInt()
    if (code < 0) {
      Control.removeWait()
      refusalTip(3100, code)
      return
    }
    Data.room.roomID = code
    Data.room.model = this.readByte()
    game.server.send(4050)
  },

  /** A friend's room. */
  read_3110() {
    if (!accepted(this, 3110)) return
    Data.room.model = this.readByte()
    if (isFriendMode(Data.room.model)) enterFriendRoom()
  },

  /** The player is ready, or no longer ready. */
  read_3120() {
    codeTip(this.readInt(), { '-5': 'TIPUTILS_3130_5', '-6': 'TIPUTILS_3130_6' })
  },

  /** Somebody has left the room, or its owner has closed it. */
  read_3150() {
    const code = this.readInt()
    // the other player may leave while something else is waited for
    const isOther = code === LEFT && !isPlayer(this.readInt())
    if (isOther) return
    Control.removeWait()
    if (code === DISSOLVED) Control.sTips(Words.TIPUTILS_3150)
    if ([NO_ROOM, DISSOLVED, LEFT].includes(code)) leaveClosedRoom()
  },

  /** A computer player was asked for. */
  read_3160() {
    accepted(this, {
      '-1': 'TIPUTILS_QXCJHYDZFJ',
      '-2': 'TIPUTILS_QXCJHYDZFJ',
      '-3': 'TIPUTILS_NHBSFZ',
      '-4': 'TIPUTILS_FJRSYM',
    })
  },
}
