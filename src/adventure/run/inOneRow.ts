import type { List } from '../../engine'
import { config } from '../../framework/config'

/** A row may be this wide. */
const ROOM = 1008

/** Shows offers in one row in the middle of the screen, at this size or, if it would be too wide, smaller. */
export function inOneRow(list: List, offers: readonly unknown[], size = 1) {
  list.repeatX = offers.length
  list.scaleX = list.scaleY = Math.min(size, ROOM / list.width)
  list.x = (config.gameW - list.width * list.scaleX) / 2
  list.array = offers
}
