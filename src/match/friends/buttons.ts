import { Control } from '../../control/Control'
import { FRIEND_CRAZY_MODEL } from '../../data/roomModes'
import { Component, type DisplayNode } from '../../engine'
import { game } from '../../framework/game'
import { askForLineup } from '../queue/askForMatch'

/** A button that leads into a friend's room. */
abstract class FriendRoomButton extends Component {
  #view?: DisplayNode
  #first?: () => void

  /** Runs before the button does its work. */
  doSelf(callBack: () => void): this {
    this.#first = callBack
    return this
  }

  /** Leaves the display with the click. */
  close(view: DisplayNode): this {
    this.#view = view
    return this
  }

  override onClick() {
    this.#view?.detach()
    this.#first?.()
    this.enter()
  }

  protected abstract enter(): void
}

/** Opens a room of the wild mode. */
export class CreateFriendRoom extends FriendRoomButton {
  protected override enter() {
    Control.wait()
    game.server.send(3100, FRIEND_CRAZY_MODEL, 0)
  }
}

/** Asks for the number of the friend's room. */
export class JoinFriendRoom extends FriendRoomButton {
  protected override enter() {
    Control.showJoinFriendPanel()
  }
}

/** Leads to the lineup with which friends fight in the wild mode. */
export class FriendGameScript extends Component {
  override onClick() {
    askForLineup(FRIEND_CRAZY_MODEL)
  }
}
