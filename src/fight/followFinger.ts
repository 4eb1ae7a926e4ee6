import { type DisplayNode, type Point, stage } from '../engine'
import { game } from '../framework/game'

/** Where each copy is held. */
const grips = new WeakMap<DisplayNode, Point>()

/**
 * Keeps the copy of something in a panel under the finger, above everything, held where the original was gripped: the
 * first call tells where.
 */
export function followFinger(copy: DisplayNode, grip = grips.get(copy)) {
  if (!grip) return
  grips.set(copy, grip)
  const { x, y } = stage.pointer()
  stage.add(copy)
  copy.scaleX = copy.scaleY = game.scale
  copy.x = x - grip.x * game.scale
  copy.y = y - grip.y * game.scale
}
