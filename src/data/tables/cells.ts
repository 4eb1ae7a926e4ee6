import { ints } from '../ids'
import type { Cell } from '../rows'

/** The items of a list cell; an empty cell has none. */
export const listOf = (cell: Cell): string[] => (cell === '' ? [] : String(cell).split('|'))

/** An id and a count, or a currency and an amount; nothing for an empty cell or "0". */
export function pairOf(cell: Cell): [id: number, count: number] | [] {
  const [id, count = 0] = ints(cell)
  return id ? [id, count] : []
}
