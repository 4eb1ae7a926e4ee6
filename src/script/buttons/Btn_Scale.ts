import { Component, Picture, type StageEvent } from '../../engine'
import { sound } from '../../framework/sound'

const SCALE = 0.97

/** Makes a button react to the finger: it shrinks about its middle and sounds. Its parents don't hear the click. */
export class Btn_Scale extends Component {
  /** Factor while pressed. */
  scale_coe = SCALE
  /** Keeps the press from the owner's parents. */
  through = false
  sound = true

  #rest = { scaleX: 1, scaleY: 1 }
  #pressed = false

  override onAwake() {
    const { owner } = this
    const { width, height, scaleX, scaleY, x, y } = owner
    this.#rest = { scaleX, scaleY }
    if (owner instanceof Picture) {
      if (owner.anchorX === 0.5 || owner.anchorY === 0.5) return
      owner.anchorX = owner.anchorY = 0.5
      // a picture that comes late has no size yet; code may have placed its middle meanwhile
      if (!width) owner.on('arrived', () => owner.x === x && owner.y === y && this.#toMiddle())
    } else {
      if (owner.pivotX === width / 2 || owner.pivotY === height / 2) return
      owner.pivotX = width / 2
      owner.pivotY = height / 2
    }
    this.#toMiddle()
  }

  /** The owner stays where it is, though its place is that of its middle from now on. */
  #toMiddle() {
    const { owner } = this
    owner.x += (owner.width / 2) * this.#rest.scaleX
    owner.y += (owner.height / 2) * this.#rest.scaleY
  }

  /** A button that leaves the display under the finger comes back in its full size. */
  override onDisable() {
    this.#release()
  }

  override onMouseDown(event?: StageEvent) {
    if (event && this.through) event.stop()
    if (event && this.sound) sound.button()
    const factor = this.scale_coe || SCALE
    this.#pressed = true
    this.owner.scaleX = this.#rest.scaleX * factor
    this.owner.scaleY = this.#rest.scaleY * factor
  }

  override onMouseUp() {
    this.#release()
  }

  override onMouseOut() {
    this.#release()
  }
  /** A finger can come and go within one frame. */
  override onStageMouseUp() {
    this.#release()
  }

  override onClick(event?: StageEvent) {
    event?.stop()
  }

  #release() {
    if (this.#pressed) Object.assign(this.owner, this.#rest)
    this.#pressed = false
  }
}
