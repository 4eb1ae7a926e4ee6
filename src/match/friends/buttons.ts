import { Control } from '../../control/Control'
import { FRIEND_CRAZY_MODEL } from '../../data/roomModes'
import { Component } from '../../engine'
import { game } from '../../framework/game'
import { EntryButton } from '../EntryButton'
import { askForLineup } from '../queue/askForMatch'

/** Opens a room for friends in the crazy mode. */
export class CreateFriendRoom extends EntryButton {
  protected override enter() {
    Control.wait()
    game.server.send(3100, FRIEND_CRAZY_MODEL, 0)
  }
}

/** Asks for the number of the friend's room. */
export class JoinFriendRoom extends EntryButton {
  protected override enter() {
    Control.showJoinFriendPanel()
  }
}

/** Leads to the lineup with which friends fight in the crazy mode. */
export class FriendGameScript extends Component {
  override onClick() {
    askForLineup(FRIEND_CRAZY_MODEL)
  }
}
