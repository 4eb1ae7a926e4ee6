import { HiddenGesture } from '../../fight/developer/gestures'
import { game } from '../../framework/game'

/** On the event board: ends the run at once, with success. */
export class QuickAdventureComplete extends HiddenGesture {
  override onRightClick() {
    if (this.isAllowed) super.onRightClick()
  }

  protected act() {
    game.server.send(20041)
  }
}
