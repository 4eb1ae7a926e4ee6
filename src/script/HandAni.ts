import { row } from '../framework/BaseScene'

const CLICK = 1

/** The hand that shows where to tap or drag. */
export class HandAni extends row('script/HandAni') {
  override onEnable() {
    this.rePlay()
  }

  override onDisable() {
    this.stop()
  }

  rePlay() {
    this.handAni.play(0, true)
  }

  stop() {
    this.handAni.stop()
  }

  /** Shows the hand pointing, or with type 1 tapping. */
  play(type?: number) {
    if (type === CLICK) this.clickAni.play(0, true)
    else this.rePlay()
  }

  setScale(value = 1) {
    this.hand.scaleX = this.hand.scaleY = value < 0 ? 1 : value
  }
}
