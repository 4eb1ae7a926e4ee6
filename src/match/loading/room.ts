import { Data } from '../../data/Data'
import { isPlayer } from '../../data/proxy/decks'
import { readRoomPlayer } from '../../fight/readers/roomSnapshot'
import { meetOpponent } from '../../fight/readers/waitingRoom'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'
import { askForRunes, fieldLineups, readLineup } from './lineups'

/** A room before its fight. */
export const room: ReaderGroup = {
  /** Its players with their lineups: of a match that was found or picked, and of a friend's room at every change. */
  read_3200() {
    const { room, user } = Data
    room.roomID = this.readInt()
    room.model = this.readByte()
    room.status = this.readByte()
    this.readByte() // of the tutorial, which the room knows already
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
