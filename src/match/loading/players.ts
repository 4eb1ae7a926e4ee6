import { Data } from '../../data/Data'
import { isPlayer } from '../../data/proxy/decks'
import type { RoomPlayer } from '../../fight/MatchState'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { MsgRead, ReaderGroup } from '../../net'
import { askForRunes, fieldLineups, readLineup } from './lineups'

/** The players of a room before its fight. */
export const players: ReaderGroup = {
  /** The players with their lineups, sent before a match is loaded and at every change in a friend's room. */
  read_3200() {
    const { room, user } = Data
    room.roomID = this.readInt()
    room.model = this.readByte()
    room.status = this.readByte()
    this.readByte() // whether it is a room of the tutorial, which the client knows already
    const sides = this.readList(this.readByte(), () => {
      const player = readRoomPlayer(this)
      return { player, uid: player.id, lineup: readLineup(this) }
    })
    room.playerArr = sides.map(({ player }) => player)
    meetOpponent(room.playerArr)
    fieldLineups(sides)
    for (const side of sides) askForRunes(side, isPlayer(side.uid) ? user.battleIndex : 0)
    eventUtils.event(EventName.UPDATE_USER_DATA)
  },
}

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

/** Finds the opponent of the match among the players of a room. */
export function meetOpponent(players: readonly RoomPlayer[]) {
  const opponent = players.findLast(({ id }) => !isPlayer(id))
  if (!opponent) return
  const { id: uid, nickName, headUrl, star_number, towerIndex: towerNumber, headIndex: headNumber } = opponent
  Object.assign(Data.enemy, { uid, nickName, headUrl, star_number, towerNumber, headNumber })
}
