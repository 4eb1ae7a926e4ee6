import { type DisplayNode, type Point, stage } from '../engine'
import { game } from '../framework/game'

/** Keeps the copy of something in a panel under the finger, above everything, held where the original was gripped. */
export function followFinger(copy: DisplayNode, grip: Point) {
  const { x, y } = stage.pointer()
  stage.add(copy)
  copy.scaleX = copy.scaleY = game.scale
  copy.x = x - grip.x * game.scale
  copy.y = y - grip.y * game.scale
}
