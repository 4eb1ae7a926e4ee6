import type { DisplayNode } from '../engine'
import { game } from '../framework/game'
import { UIAdapter } from './bars/UIAdapter'

/**
 * Lets the background of a scene cover the stage without being distorted, on phones of all shapes: it stays aligned to
 * the top, and its sides may be cut off. To be called in `adapterUI`, when the scene has its final place.
 */
export function coverStage(ground: DisplayNode) {
  const { parent } = ground
  if (!parent) return
  const { x, y } = parent.toLocal({ x: (game.width - ground.width) / 2, y: 0 })
  Object.assign(ground, { x, y, scaleX: 1 / parent.scaleX, scaleY: 1 / parent.scaleY })
}

/**
 * Lets a background cover the stage when other nodes stand on fixed places of it: it keeps the scene's scale, and its
 * nine-slice margins fill the rest of the stage.
 */
export function stretchOverStage(ground: DisplayNode) {
  const { parent } = ground
  if (!parent) return
  const { x, y } = parent.toLocal({ x: 0, y: 0 })
  Object.assign(ground, { x, y, width: UIAdapter.getw(), height: UIAdapter.geth() })
}
