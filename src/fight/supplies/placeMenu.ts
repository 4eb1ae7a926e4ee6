import type { DisplayNode, Point } from '../../engine'
import type { BaseScene } from '../../framework/BaseScene'
import { game } from '../../framework/game'

const ABOVE = 30

/** Puts a menu above a point of the stage and inside the screen. Its arrow points down at that point. */
export function placeMenu(menu: BaseScene & { down: DisplayNode }, { x, y }: Point) {
  const half = (menu.width * game.scale) / 2
  menu.x = Math.min(Math.max(x, half), game.width - half) - half
  menu.y = y - menu.height * game.scale - ABOVE
  menu.down.x = menu.toLocal({ x, y }).x
}
