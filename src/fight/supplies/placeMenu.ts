import type { DisplayNode, Point } from '../../engine'
import type { BaseScene } from '../../framework/BaseScene'
import { game } from '../../framework/game'

const ABOVE = 30
/** Least distance from the sides of the screen. */
const MARGIN = 24

/** Puts a menu above a point of the stage and inside the screen. Its arrow points down at that point. */
export function placeMenu(menu: BaseScene & { down: DisplayNode }, { x, y }: Point) {
  const half = (menu.width * game.scale) / 2
  const least = half + MARGIN * game.scale
  menu.x = Math.min(Math.max(x, least), game.width - least) - half
  menu.y = y - menu.height * game.scale - ABOVE
  menu.down.x = menu.toLocal({ x, y }).x
}
