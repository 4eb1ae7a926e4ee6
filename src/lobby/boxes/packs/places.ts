import type { Point } from '../../../engine'
import { config } from '../../../framework/config'

const CENTRE = { x: config.gameW / 2, y: config.gameH / 2 }
const RADIUS = 320
/** Room that a hero takes, with the plate that tells what he was converted into. */
const ROOM = { width: 320, height: 480 }

/** Places by the number of things. */
export type FixedPlaces = Record<number, Point[]>

const [LEFT, MIDDLE, RIGHT] = [216, 540, 864]
const [TOP, HALF, LOW] = [480, 960, 1440]
const points = (...places: [x: number, y: number][]) => places.map(([x, y]) => ({ x, y }))

export const THREE = points([LEFT, HALF], [MIDDLE, TOP], [RIGHT, HALF])
export const FOUR = [...THREE, ...points([MIDDLE, LOW])]
export const EIGHT = points(
  [LEFT, HALF],
  [LEFT, TOP],
  [MIDDLE, TOP],
  [RIGHT, TOP],
  [RIGHT, HALF],
  [RIGHT, LOW],
  [MIDDLE, LOW],
  [LEFT, LOW],
)

/** The places of things around the pack. A number without fixed places stands in a ring, clockwise from the top. */
export const placesOf = (count: number, fixed: FixedPlaces): Point[] =>
  fixed[count] ??
  Array.from({ length: count }, (_, i) => {
    const angle = (2 * Math.PI * i) / count - Math.PI / 2
    return { x: CENTRE.x + Math.cos(angle) * RADIUS, y: CENTRE.y + Math.sin(angle) * RADIUS }
  })

/** The largest size, up to 1, at which nothing lies on its neighbour. */
export const sizeAt = (places: Point[]): number =>
  Math.min(
    1,
    ...places.flatMap((a, i) =>
      places.slice(i + 1).map(b => Math.max(Math.abs(a.x - b.x) / ROOM.width, Math.abs(a.y - b.y) / ROOM.height)),
    ),
  )
