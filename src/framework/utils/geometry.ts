/** A rectangle on the stage. */
export interface ScreenRect {
  x: number
  y: number
  w: number
  h: number
}
interface Point {
  x: number
  y: number
}

interface Container extends Point {
  scaleX: number
  scaleY: number
}

/** Direction from b to a in degrees: 0 points along +y, positive angles turn towards +x. */
export const angle = (a: Point, b: Point) => (Math.atan2(a.x - b.x, a.y - b.y) * 180) / Math.PI

/** A node's place in one container, told in the coordinates of a sibling container. */
export const changeDataXY = (node: Point, from: Container, to: Container): Point => ({
  x: (node.x * from.scaleX + from.x - to.x) / to.scaleX,
  y: (node.y * from.scaleY + from.y - to.y) / to.scaleY,
})

export const getXY = changeDataXY

const overlap = (a1: number, a2: number, b1: number, b2: number) =>
  Math.max(Math.min(a1, a2), Math.min(b1, b2)) <= Math.min(Math.max(a1, a2), Math.max(b1, b2))

/** Whether two segments touch or cross. */
export function hitTestLine(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  x3: number,
  y3: number,
  x4: number,
  y4: number,
): boolean {
  if (x1 === x2 && x1 === x3 && x1 === x4) return overlap(y1, y2, y3, y4)
  if (y1 === y2 && y1 === y3 && y1 === y4) return overlap(x1, x2, x3, x4)
  const d1 = (x2 - x1) * (y3 - y1) - (x3 - x1) * (y2 - y1)
  const d2 = (x2 - x1) * (y4 - y1) - (x4 - x1) * (y2 - y1)
  const d3 = (x4 - x3) * (y1 - y3) - (x1 - x3) * (y4 - y3)
  const d4 = (x4 - x3) * (y2 - y3) - (x2 - x3) * (y4 - y3)
  return d1 * d2 <= 0 && d3 * d4 <= 0
}

type Segment = [x1: number, y1: number, x2: number, y2: number]

function edges(polygon: readonly number[], offsetX: number, offsetY: number): Segment[] {
  const moved = polygon.map((value, i) => value + (i % 2 ? offsetY : offsetX))
  const closed = [...moved, moved[0], moved[1]]
  return Array.from({ length: Math.floor(moved.length / 2) }, (_, i) => closed.slice(i * 2, i * 2 + 4) as Segment)
}

/** Whether an edge of one polygon (x0, y0, x1, y1, ...) touches one of the other. */
export function hitTestPolygon(
  polygon1: readonly number[],
  polygon2: readonly number[],
  offsetX1 = 0,
  offsetY1 = 0,
  offsetX2 = 0,
  offsetY2 = 0,
): boolean {
  if (polygon1.length < 4 || polygon2.length < 4) return false
  const others = edges(polygon2, offsetX2, offsetY2)
  return edges(polygon1, offsetX1, offsetY1).some(a => others.some(b => hitTestLine(...a, ...b)))
}
