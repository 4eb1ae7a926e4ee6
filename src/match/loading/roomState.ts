import type { RoomPlayer } from '../../fight/MatchState'
import { readCards } from '../../fight/readers/cards'
import type { MsgRead } from '../../net'

/** The status of a room in which heroes are being picked. */
const PICKING = 1

export const readRoomPlayer = (message: MsgRead): RoomPlayer => ({
  id: message.readInt(),
  nickName: message.readString(),
  headUrl: message.readString(),
  star_number: message.readInt(),
  headIndex: message.readInt(),
  towerIndex: message.readInt(),
  readyState: message.readByte(),
  loadProgress: message.readByte(),
})

/** A room whose match has not begun. */
export type RoomSnapshot = ReturnType<typeof readRoom>

export function readRoom(message: MsgRead) {
  const lineup = () => ({ uid: message.readInt(), heroes: readCards(message) })

  const roomID = message.readInt()
  const status = message.readByte()
  message.readByte() // whether it is a tutorial match, which is known already
  return {
    roomID,
    status,
    players: message.readList(message.readByte(), () => readRoomPlayer(message)),
    pick: status === PICKING ? readPick(message, [lineup(), lineup()]) : undefined,
  }
}

const readPick = (message: MsgRead, lineups: { uid: number; heroes: number[] }[]) => ({
  lineups,
  player: message.readInt(), // whose turn it is
  count: message.readByte(), // number of heroes to be picked in it
  start: message.readLong(), // start of the turn, in ms since 1970
})
