import type { DisplayNode, Point } from '../engine'

export const pointDistance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y)

/** The direction from a to b. Unless they are in one column, it is left or right. */
export function direction(a: Point, b: Point): 'left' | 'right' | 'up' | 'down' | undefined {
  if (a.x !== b.x) return b.x > a.x ? 'right' : 'left'
  return a.y === b.y ? undefined : b.y > a.y ? 'down' : 'up'
}

/** The control point of a curve from a to b that leaves the straight way by an angle in degrees, clockwise. */
export function beziarPoint(a: Point, b: Point, angle: number): Point {
  const bend = Math.tan((angle * Math.PI) / 180) / 2
  return {
    x: (a.x + b.x) / 2 - (b.y - a.y) * bend,
    y: (a.y + b.y) / 2 + (b.x - a.x) * bend,
  }
}

/** The lower edge of a node, in its parent's coordinates. */
export const endOf = ({ y, height, scaleY }: DisplayNode) => y + height * scaleY
