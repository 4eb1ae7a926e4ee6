import { Component, doubleTap } from '../engine'
import type { BaseScene } from './BaseScene'
import { game } from './game'

/**
 * Places its view whenever it is enabled and hands it the arguments of its showing. A view that comes or goes changes
 * what lies under the finger.
 */
export class PositionBaseScript extends Component {
  declare owner: BaseScene

  override onEnable() {
    if (this.owner.mouseEnabled) doubleTap.changed(this.owner)
    this.updatePosition()
    this.owner.adapterUI()
    this.owner.addParam(...(this.owner.addedParams ?? []))
  }

  override onDisable() {
    if (this.owner.mouseEnabled) doubleTap.changed(this.owner)
  }

  /** Places the view by its corner, wherever the pivot is: a scale-in leaves it in the middle. */
  updatePosition() {
    const view = this.owner
    const { params, pivotX, pivotY } = view
    const freeX = game.width - view.width * params.scaleX
    const freeY = game.height - view.height * params.scaleY
    const x = params.right ? freeX : params.left ? 0 : params.centerx ? freeX / 2 : 0
    const y = params.bottom ? freeY : params.top ? 0 : params.centery ? freeY / 2 : 0
    view.x = x + params.offx + pivotX * params.scaleX
    view.y = y + params.offy + pivotY * params.scaleY
  }
}
