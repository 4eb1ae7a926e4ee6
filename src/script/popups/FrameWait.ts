import { tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'

/** The mark stays invisible for this time, since most answers come sooner. */
const PATIENCE_MS = 250
const FADE_MS = 100

/** The wait mark over everything while a request is on its way. */
export class FrameWait extends scene('script/FrameWait', { layer: 'panel_np' }) {
  override onEnable() {
    this.waitAni.play(0, true)
    this.alpha = 0
    tweens.to(this, { alpha: 1 }, FADE_MS, { delay: PATIENCE_MS })
  }

  override onDisable() {
    this.waitAni.stop()
    tweens.clear(this)
  }
}
