import { HiddenGesture } from '../../fight/developer/gestures'
import { game } from '../../framework/game'

/** A gesture for testers on the event board, which ends the run at once with success. */
export class QuickAdventureComplete extends HiddenGesture {
  override onRightClick() {
    if (this.isAllowed) super.onRightClick()
  }

  protected act() {
    game.server.send(20041)
  }
}
