import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/** Distance from the lower edge of the screen to the middle of a card in the hand. */
const HAND = 130

/** Shows how a card is carried from the hand to the board. */
export class PlayGuide extends row('guide/PlayGuide') {
  override onEnable() {
    this.guideAni.play(0, true)
  }

  override onDisable() {
    this.guideAni.stop(0)
  }

  /** Moves the hint over the card whose middle lies at this x; 0 leaves it where it is. */
  set offx(x: number) {
    // the hint lies in the middle of the fight, but the hand at the lower edge of the screen
    this.height = UIAdapter.geth()
    this.c.y = this.height - HAND
    if (x) this.c.x = x
  }
}
