import { scene } from '../framework/BaseScene'

/** The wait mark over everything while a request is on its way. */
export class FrameWait extends scene('panel/FrameWait', { layer: 'panel_np' }) {
  override onEnable() {
    this.waitAni.play(0, true)
  }

  override onDisable() {
    this.waitAni.stop()
  }
}
