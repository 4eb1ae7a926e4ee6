import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/** From the lower edge of the screen up to the middle of a card in the hand. */
const HAND = 130

/** Shows how a card is carried from the hand to the board. */
export class PlayGuide extends row('guide/PlayGuide') {
  override onEnable() {
    this.guideAni.play(0, true)
  }

  override onDisable() {
    this.guideAni.stop(0)
  }

  /** Over the card whose middle lies at this x; 0 leaves it where it is. */
  set offx(x: number) {
    // it lies in the middle of the fight, and the hand at the lower edge of the screen
    this.height = UIAdapter.geth()
    this.c.y = this.height - HAND
    if (x) this.c.x = x
  }
}
