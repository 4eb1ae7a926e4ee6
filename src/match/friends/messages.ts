import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { isFriendMode } from '../../data/roomModes'
import { game } from '../../framework/game'
import { accepted, codeTip, type ReaderGroup, refusalTip } from '../../net'
import { GRANTED } from '../../net/reply'
import { enterFriendRoom, leaveClosedRoom } from './doors'

const NO_ROOM = -1
const DISSOLVED = 1
const LEFT = 2

/** Refusals of a player who is in a room already, by message. */
const HAS_ROOM: Record<number, number[]> = { 3100: [-1], 3110: [-4, -5] }

/** Tells why a room doesn't open. Whoever is in another one, but doesn't see it, is led there. */
function refuse(id: number, code: number) {
  refusalTip(id, code)
  if (HAS_ROOM[id].includes(code)) game.server.send(2400)
}

/** Rooms for friends. Their players are told with the state of the room, message 3200. */
export const friends: ReaderGroup = {
  /** The player's own room was opened. The wait mark stays until its state has come. */
  read_3100() {
    const code = this.readInt()
    if (code < 0) {
      Control.removeWait()
      refuse(3100, code)
      return
    }
    Data.room.roomID = code
    Data.room.model = this.readByte()
    game.server.send(4050)
  },

  /** A friend's room. */
  read_3110() {
    Control.removeWait()
    const code = this.readInt()
    if (code !== GRANTED) {
      refuse(3110, code)
      return
    }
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
