import type { BoardCell } from '../data/battle'
import type { Point } from '../engine'

/** The board: 14 rows of hexagons, the even ones half a cell further right. A row has 7 cells, 6 of them on it. */
const COLUMNS = 6
const ROWS = 14
const CELL_WIDTH = (1080 * 2) / 13
const GAP = 1
const ROW_HEIGHT = CELL_WIDTH / 2
const TOP = 1920 / 5.5

const centre = (column: number, row: number): Point => ({
  x: CELL_WIDTH - (row % 2) * (CELL_WIDTH / 2) + column * (CELL_WIDTH + GAP),
  y: TOP + row * ROW_HEIGHT,
})

const chance = (count: number) => Math.floor(Math.random() * count)

/** The centre of a cell on the board; a missing column or row is drawn at random. */
export function mesh(x = -1, y = -1): Point | undefined {
  const column = x < 0 ? chance(COLUMNS + 1) : x
  const row = y < 0 ? chance(ROWS) : y
  return column <= COLUMNS && row < ROWS ? centre(column, row) : undefined
}

/** The cell as the player on the other side sees it. */
export const transformPosition = (x: number, y: number): BoardCell => ({ x: COLUMNS - 1 - x, y: ROWS - 1 - y })
