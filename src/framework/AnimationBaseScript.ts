import { Component, type Ease, tweens } from '../engine'
import type { BaseScene } from './BaseScene'

const SLIDE_MS = 200
const SCALE_MS = 300

/** Opens its view with the animation of its settings and puts everything back when the view leaves. */
export class AnimationBaseScript extends Component {
  declare owner: BaseScene

  /** The view's place when it was enabled, and its scale, which a layout may have given it. */
  #init_x = 0
  #init_y = 0
  #scale = { scaleX: 1, scaleY: 1 }

  override onEnable() {
    const view = this.owner
    this.#init_x = view.x
    this.#init_y = view.y
    this.#scale = { scaleX: view.scaleX, scaleY: view.scaleY }
    switch (view.params.ani) {
      case 2:
        return this.#scaleIn()
      case 'top':
        return this.#slide('y', -view.height)
      case 'bottom':
        return this.#slide('y', view.y + view.height)
      case 'left':
        return this.#slide('x', -view.width)
      case 'right':
        return this.#slide('x', view.x + view.width)
    }
  }

  override onDisable() {
    this.clear()
  }

  clear() {
    const view = this.owner
    tweens.clear(view)
    view.pivotX = 0
    view.pivotY = 0
    // a row stays where its list has put it meanwhile
    if (view.params.rp || view.params.ani !== 1) {
      view.x = this.#init_x
      view.y = this.#init_y
    }
    Object.assign(view, this.#scale)
  }

  #scaleIn() {
    const view = this.owner
    const { scaleX, scaleY } = view.params
    view.pivotX = view.width / 2
    view.pivotY = view.height / 2
    view.x += view.pivotX * scaleX
    view.y += view.pivotY * scaleY
    view.scaleX = 0
    view.scaleY = 0
    this.#open({ scaleX, scaleY }, SCALE_MS, 'backOut')
  }

  #slide(axis: 'x' | 'y', from: number) {
    const placed = this.owner[axis]
    this.owner[axis] = from
    this.#open({ [axis]: placed }, SLIDE_MS, 'quartOut')
  }

  #open(values: Record<string, number>, ms: number, ease: Ease) {
    tweens.to(this.owner, values, ms, { ease, done: () => this.owner.onAniComplete() })
  }
}
