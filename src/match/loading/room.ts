import { Data } from '../../data/Data'
import { isPlayer } from '../../data/proxy/decks'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ReaderGroup } from '../../net'
import { askForRunes, fieldLineups, readLineup } from './lineups'
import { readRoomPlayer } from './roomState'
import { meetOpponent } from './waitingRoom'

/** A room before its fight. */
export const room: ReaderGroup = {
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
