import { Data } from '../../data/Data'
import { Component, clock, type Point, Sprite, type StageEvent, stage, type Texture } from '../../engine'
import { followFinger } from '../followFinger'

/** A shorter press is a tap. */
const TAP_MS = 200

interface Callbacks {
  down(): void
  /** Dropped, after the targets have had their turn. */
  up(): void
  click(): void
}

/** Lets a picture of its owner be dragged. */
export class CommonDrag extends Component {
  static readonly COMMONDRAGDOWN = 'common_drag_down'
  static readonly COMMONDRAGUP = 'common_drag_up'

  #callbacks?: Callbacks
  #press?: { time: number; grip: Point; copy: Sprite; picture: Texture }

  init(callbacks: Callbacks) {
    this.#callbacks = callbacks
  }

  override onMouseDown(event?: StageEvent) {
    this.#end()
    this.#callbacks?.down()
    event?.stop()
    const { width, height } = this.owner
    const picture = this.owner.snapshot(width, height)
    const copy = Object.assign(new Sprite(), { texture: picture, width, height, mouseEnabled: false })
    this.#press = { time: clock.wall, grip: this.owner.pointer(), copy, picture }
    Data.temporary.supplyDragView = copy
    followFinger(copy, this.#press.grip)
  }

  override onUpdate() {
    if (!this.#press) return
    followFinger(this.#press.copy, this.#press.grip)
    if (!stage.pressed) this.#release()
  }

  /** The board hears of the release before: it was enabled earlier. */
  override onStageMouseUp() {
    this.#release()
  }

  override onDisable() {
    this.#end()
  }

  #release() {
    if (!this.#press) return
    if (clock.wall - this.#press.time < TAP_MS) this.#callbacks?.click()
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
