/*
 * Writes a message in an optional colour and leaves its layer in the callback of `riseAndFade`.
 */
import { tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { keepOffTitle, riseAndFade, write } from './toast'

/** A short message that comes and goes by itself. */
export class ShortTips extends scene('script/ShortTips', { layer: 'tips', ani: 2 }) {
  override addParam(tips: string, color?: string) {
    write(this, tips, color)
    keepOffTitle(this, this.bg)
    riseAndFade(this.c, this.height, () => sceneLayer.remove(this))
  }

  /**
   * Ends the movement too if something else removes the message early.
   */
  override onDisable() {
    tweens.clear(this.c)
  }
}
