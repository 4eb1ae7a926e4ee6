/** A cell of the server's board: 6 columns, 14 rows, the side called "up" on the low rows. */
export interface Cell {
  x: number
  y: number
}

/** Most steps between heroes who count as standing beside each other; lineups have no closer places. */
export const BESIDE = 2

const COLUMNS = 6
const ROWS = 14

/** Horizontal place in half cells; the even rows stand half a cell to the right. */
const column = ({ x, y }: Cell) => 2 * x - (y % 2)

/** Steps from one hexagon to another: a slanted step passes one row, a straight one two. */
export function distance(from: Cell, to: Cell): number {
  const across = Math.abs(column(from) - column(to))
  const along = Math.abs(from.y - to.y)
  return across + Math.max(0, (along - across) / 2)
}

/** Frames that a projectile needs from one row to the next. */
const FLIGHT = 4

/** Frames that a projectile needs from one cell to another. */
export const flightTime = (from: Cell, to: Cell) =>
  Math.round(Math.hypot(column(from) - column(to), from.y - to.y) * FLIGHT)

export function neighbours({ x, y }: Cell): Cell[] {
  const left = y % 2 ? x - 1 : x
  return [
    { x, y: y - 2 },
    { x, y: y + 2 },
    { x: left, y: y - 1 },
    { x: left + 1, y: y - 1 },
    { x: left, y: y + 1 },
    { x: left + 1, y: y + 1 },
  ].filter(cell => cell.x >= 0 && cell.x < COLUMNS && cell.y >= 0 && cell.y < ROWS)
}

export const same = (a: Cell, b: Cell) => a.x === b.x && a.y === b.y
