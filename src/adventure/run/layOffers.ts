import type { List } from '../../engine'
import { config } from '../../framework/config'

/** A row may be this wide. */
const ROOM = 1008

/**
 * Shows offers in the middle of the screen, at this size or, if a row would be too wide, smaller. They stand in one row,
 * unless the number of columns is limited.
 */
export function layOffers(list: List, offers: readonly unknown[], size = 1, columns = offers.length) {
  list.repeatX = Math.min(offers.length, columns)
  list.scaleX = list.scaleY = Math.min(size, ROOM / list.width)
  list.x = (config.gameW - list.width * list.scaleX) / 2
  list.array = offers
}
