/*
 * Fills in a caption and an amount, then passes its content to `riseAndFade` with its own removal
 * as the callback.
 */
import { Words } from '../../data/LanguageUtils'
import { tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { keepOffTitle, riseAndFade } from './toast'

/** Tells of gold that the player was given. */
export class GoldShortTips extends scene('script/GoldShortTips', { layer: 'tips', ani: 2 }) {
  override addParam(amount: number | string) {
    this.txt_des.text = Words.TIPUTILS_TEXT_HDJB
    this.txt_tips.text = `×${amount}`
    keepOffTitle(this, this.bg)
    riseAndFade(this.c, this.height, () => sceneLayer.remove(this))
  }

  override onDisable() {
    // The panel may go before the movement has ended, and no tween should keep working on its
    // content.
    tweens.clear(this.c)
  }
}
