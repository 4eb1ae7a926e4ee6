export interface Point {
  x: number
  y: number
}

export interface Rect extends Point {
  width: number
  height: number
}

interface Circle extends Point {
  radius: number
}

export type Shape = Rect | Circle

export const inRect = (rect: Rect, x: number, y: number) =>
  x >= rect.x && y >= rect.y && x < rect.x + rect.width && y < rect.y + rect.height

export const inShape = (shape: Shape, x: number, y: number) =>
  'radius' in shape ? (x - shape.x) ** 2 + (y - shape.y) ** 2 < shape.radius ** 2 : inRect(shape, x, y)

/** The upright rectangle around some points. */
export function around(points: readonly Point[]): Rect {
  if (!points.length) return { x: 0, y: 0, width: 0, height: 0 }
  const xs = points.map(point => point.x)
  const ys = points.map(point => point.y)
  const [x, y] = [Math.min(...xs), Math.min(...ys)]
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y }
}

export const corners = ({ x, y, width, height }: Rect): Point[] => [
  { x, y },
  { x: x + width, y },
  { x, y: y + height },
  { x: x + width, y: y + height },
]

export function aroundShapes(shapes: readonly Shape[]): Rect {
  return around(
    shapes.flatMap(shape =>
      'radius' in shape
        ? [
            { x: shape.x - shape.radius, y: shape.y - shape.radius },
            { x: shape.x + shape.radius, y: shape.y + shape.radius },
          ]
        : corners(shape),
    ),
  )
}

const NONE = [0, 0, 0, 0] as const

/** Margins "20,20,20,50": top, right, bottom, left; a missing one is 0. */
export function margins(text: string | undefined): readonly [number, number, number, number] {
  if (!text) return NONE
  const [top = 0, right = 0, bottom = 0, left = 0] = text.split(',').map(Number)
  return [top, right, bottom, left]
}

/** x' = a x + c y + tx, y' = b x + d y + ty */
export interface Matrix {
  a: number
  b: number
  c: number
  d: number
  tx: number
  ty: number
}

export const makeMatrix = (): Matrix => ({ a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 })

/** Writes into `out` the matrix of something at (x, y), turned by an angle in degrees and scaled, inside `outer`. */
export function placeIn(out: Matrix, outer: Matrix, x: number, y: number, angle: number, scaleX = 1, scaleY = 1) {
  const radians = (angle * Math.PI) / 180
  const cos = Math.cos(radians)
  const sin = Math.sin(radians)
  const { a, b, c, d, tx, ty } = outer
  out.a = (a * cos + c * sin) * scaleX
  out.b = (b * cos + d * sin) * scaleX
  out.c = (c * cos - a * sin) * scaleY
  out.d = (d * cos - b * sin) * scaleY
  out.tx = a * x + c * y + tx
  out.ty = b * x + d * y + ty
}
