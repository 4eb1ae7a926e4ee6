import { Control } from '../../control/Control'
import { FRIEND_CRAZY_MODEL } from '../../data/roomModes'
import { Component } from '../../engine'
import { game } from '../../framework/game'
import { askForLineup } from '../queue/askForMatch'

/** Opens a room for friends in the crazy mode. */
export class CreateFriendRoom extends Component {
  override onClick() {
    Control.wait()
    game.server.send(3100, FRIEND_CRAZY_MODEL, 0)
  }
}

/** Asks for the number of the friend's room. */
export class JoinFriendRoom extends Component {
  override onClick() {
    Control.showJoinFriendPanel()
  }
}

/** Leads to the lineup with which friends fight in the crazy mode. */
export class FriendGameScript extends Component {
  override onClick() {
    askForLineup(FRIEND_CRAZY_MODEL)
  }
}
