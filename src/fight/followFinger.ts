import { type DisplayNode, type Point, stage } from '../engine'
import { game } from '../framework/game'

/** The point of each copy at which the finger holds it. */
const grips = new WeakMap<DisplayNode, Point>()

/**
 * Keeps the copy of a dragged thing under the finger, above everything else. The first call passes `grip`, the point at
 * which the original was taken.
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
