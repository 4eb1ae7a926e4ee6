import { Data } from '../../data/Data'
import { Component, Sprite, type StageEvent, stage, type Texture } from '../../engine'
import { clamp } from '../../rules/cards/utils'
import { followFinger } from '../followFinger'

/** A shorter press is a tap. */
const TAP_MS = 200

interface Callbacks {
  down(): void
  /** Called for a drop, after its target has acted. */
  up(): void
  click(): void
}

/** Lets a picture of its owner be dragged. */
export class CommonDrag extends Component {
  static readonly COMMONDRAGDOWN = 'common_drag_down'
  static readonly COMMONDRAGUP = 'common_drag_up'

  /** Whether the latest press is too short for a drag, however far the finger has moved. */
  static get isTap() {
    return stage.pressMs < TAP_MS
  }

  #callbacks?: Callbacks
  #press?: { copy: Sprite; picture: Texture }

  init(callbacks: Callbacks) {
    this.#callbacks = callbacks
  }

  override onMouseDown(event?: StageEvent) {
    this.#end()
    this.#callbacks?.down()
    event?.keep()
    const { width, height } = this.owner
    const picture = this.owner.snapshot(width, height)
    const copy = Object.assign(new Sprite(), { texture: picture, width, height, mouseEnabled: false })
    this.#press = { copy, picture }
    Data.temporary.supplyDragView = copy
    // a finger beside the picture, such as on its price, holds it by its edge
    const { x, y } = this.owner.pointer()
    followFinger(copy, { x: clamp(x, 0, width), y: clamp(y, 0, height) })
  }

  override onUpdate() {
    if (!this.#press) return
    followFinger(this.#press.copy)
    if (!stage.pressed) this.#release()
  }

  /** The board is told of the release first, since it was enabled earlier. */
  override onStageMouseUp() {
    this.#release()
  }

  override onDisable() {
    this.#end()
  }

  #release() {
    if (!this.#press) return
    if (CommonDrag.isTap) this.#callbacks?.click()
    else this.#callbacks?.up()
    this.#end()
  }

  #end() {
    if (!this.#press) return
    this.#press.copy.destroy()
    this.#press.picture.destroy()
    this.#press = undefined
    Data.temporary.supplyDragView = undefined
  }
}
