/*
 * Calls the function that addParam was given when its button is clicked; before that a click does
 * nothing.
 */
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'

const MARGIN = 35

/** The back button in the corner of a full-screen scene. */
export class SceneBack extends scene('script/SceneBack', {
  layer: 'icon',
  left: true,
  top: true,
  offy: MARGIN,
  safeArea: true,
}) {
  #back?: () => void

  constructor() {
    super()
    // The scale is read as each instance is made, not once as the class is defined.
    this.params.offx = MARGIN * game.scale
  }

  override addParam(back: () => void) {
    if (!back) throw new Error("SceneBack's params must be not null!")
    this.#back = back
  }

  override onEnable() {
    this.btn_close.on('click', this.#goBack, this)
  }

  override onDisable() {
    this.btn_close.off('click', this.#goBack, this)
  }

  #goBack() {
    this.#back?.()
  }
}
