import type { DisplayNode } from '../engine'
import { game } from '../framework/game'
import { UIAdapter } from './bars/UIAdapter'

/**
 * Lets the ground of a scene cover the stage in its own proportions, on phones of all shapes: what it shows stays at the
 * top, and its sides may be cut off. For `adapterUI`, when the scene stands where it belongs.
 */
export function coverStage(ground: DisplayNode) {
  const { parent } = ground
  if (!parent) return
  const { x, y } = parent.toLocal({ x: (game.width - ground.width) / 2, y: 0 })
  Object.assign(ground, { x, y, scaleX: 1 / parent.scaleX, scaleY: 1 / parent.scaleY })
}

/**
 * The same for a ground on whose places something stands: it keeps the scene's scale, and its nine-slice margins fill
 * the rest of the stage.
 */
export function stretchOverStage(ground: DisplayNode) {
  const { parent } = ground
  if (!parent) return
  const { x, y } = parent.toLocal({ x: 0, y: 0 })
  Object.assign(ground, { x, y, width: UIAdapter.getw(), height: UIAdapter.geth() })
}
