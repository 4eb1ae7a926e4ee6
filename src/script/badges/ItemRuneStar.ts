import { row } from '../../framework/BaseScene'

/** A star that shows whether a rune has reached a level. */
export class ItemRuneStar extends row('script/ItemRuneStar') {
  #isReached = false

  override onDisable() {
    this.#isReached = false
    this.stop()
  }

  override set dataSource(reached: number | undefined) {
    this.#isReached = reached === 1
    this.stop()
  }

  /** Shows that the rune is about to reach this level. */
  twinkle() {
    this.star.visible = true
    this.twinkleAni.play(0, true)
  }

  stop() {
    this.star.visible = this.#isReached
    this.twinkleAni.stop(0)
  }
}
