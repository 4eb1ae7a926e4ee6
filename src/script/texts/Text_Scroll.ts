import { Component, type Label, type Point, tweens } from '../../engine'

const BACK_MS = 200

/** Lets the player drag a text that is longer than its label. */
export class Text_Scroll extends Component {
  declare owner: Label

  /** Whether a new text is shown from its top. */
  reBack = false

  /** The last point of a finger that drags the text; none while nobody does. */
  #last?: Point

  override onEnable() {
    this.owner.on('textchange', this.#changed, this)
    this.#changed()
  }

  override onDisable() {
    this.owner.off('textchange', this.#changed, this)
    this.#last = undefined
  }

  override onMouseDown() {
    tweens.clear(this.owner)
    this.#last = this.#finger()
  }

  override onMouseMove() {
    if (!this.#last) return
    const now = this.#finger()
    this.owner.scrollX += this.#last.x - now.x
    this.owner.scrollY += this.#last.y - now.y
    this.#last = now
  }

  override onMouseUp() {
    this.#last = undefined
  }
  override onMouseOut() {
    this.#last = undefined
  }

  #finger(): Point {
    const { x, y } = this.owner.pointer()
    return { x: Math.trunc(x), y: Math.trunc(y) }
  }

  #changed() {
    if (this.reBack && this.owner.scrollY > 0) tweens.to(this.owner, { scrollY: 0 }, BACK_MS, { ease: 'circIn' })
  }
}
