import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ADVENTURE_MODEL, BOUNTY_MODEL, FREE_MODEL, isFriendMode } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type ReaderGroup, refusalTip } from '../../net'
import { leaveClosedRoom } from '../friends/doors'
import { startMatch } from '../loading/startMatch'

/** The player is in a room already. */
const IN_ROOM = -4
/** Refusals because the player is already in a room or in the queue, whose screen stays open. */
const GOING_ON = [IN_ROOM, -5]

/** Somebody has not loaded the match in time. */
const TIMED_OUT = -1

const showLobby = () => Control.showMain()

/** The queue for a match. */
export const queue: ReaderGroup = {
  /** The opponent of a match that both players have loaded, or the reason why there is no match. */
  read_3001() {
    const opponent = this.readInt()
    Control.removeWait()
    if (!GOING_ON.includes(opponent)) Data.enemy.uid = opponent
    if (opponent > 0) startMatch(this)
    else if (opponent < 0) leaveQueue(opponent)
    eventUtils.event(EventName.MATCH_RIVAL)
  },

  /** The player has left the queue. */
  read_3002() {
    if (!accepted(this, 3002)) return
    const { room } = Data
    room.clear()
    if (room.model === BOUNTY_MODEL) Control.showBountyScene()
    else showLobby()
    if (room.model === FREE_MODEL) eventUtils.event(EventName.DO_GUIDE)
  },

  /** Nothing to do: the device itself remembers whether only real players are wanted. */
  read_3005() {},

  /** The queue has taken the player in. The first match of the tutorial comes without a queue. */
  read_3003() {
    Control.removeWait()
    if (Data.guide.step !== 0) Control.showMatchPanel()
  },
  /** The room was closed; code 2 sends the player to the lobby. */
  read_4012() {
    if (this.readByte() === 2) leaveClosedRoom()
  },
}

/** Leads back to where the match was asked for. */
function leaveQueue(code: number) {
  refusalTip(3001, code)
  // whoever doesn't see his room is led there
  if (code === IN_ROOM) game.server.send(2400)
  if (GOING_ON.includes(code)) return
  const { model } = Data.room
  Data.temporary.matchesOver++
  Data.temporary.readAdventureInfo = false
  // the lineup of the room has taken the place of the player's own deck
  game.server.send(2065)
  if (isFriendMode(model)) game.server.send(4050)
  else if (model === BOUNTY_MODEL) Control.showBountyScene()
  else if (model === ADVENTURE_MODEL) Data.adventureUtils.queryRoom()
  else if (model === FREE_MODEL && code === TIMED_OUT) Data.guide.toScene(false)
  else {
    Control.savePreScene(showLobby)
    Control.showMatchScene()
  }
}
