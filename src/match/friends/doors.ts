import { Control } from '../../control/Control'
import { isResultOpen } from '../../control/fight'
import { game } from '../../framework/game'

export function leaveFriendRoom() {
  Control.wait()
  game.server.send(3150)
}

/** The player's room is gone. Its lineup had taken the place of his deck, which he gets back. */
export function leaveClosedRoom() {
  game.server.send(2065)
  if (!isResultOpen()) Control.showMain()
}

/** The back button of a friend's room leaves the room. */
export function enterFriendRoom() {
  Control.savePreScene(leaveFriendRoom)
  Control.showFriendScene()
}
