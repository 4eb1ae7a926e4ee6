import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'

const STAY_MS = 1000

/** Announces that the fight becomes harder the longer it takes. */
export class GrowCombatPrompt extends row('fight/GrowCombatPrompt') {
  constructor() {
    super()
    this.mouseEnabled = false
    this.showAni.on('complete', () => timers.once(STAY_MS, this, this.#close))
    this.closeAni.on('complete', () => this.detach())
  }

  /** Starts anew if it is already shown. */
  show() {
    timers.clear(this, this.#close)
    this.closeAni.stop(0)
    this.showAni.play()
  }

  #close() {
    this.closeAni.play()
  }
}
