import { at, grad, path, sink } from '../art/svg'
import { assemble, type Effect, type Piece, pose, run } from './effects/piece'
import type { Model, Pose } from './model'

/** A round top of a bank of fog. */
type Billow = [x: number, y: number, radius: number]

/** Depth of a bank below its billows. With less than 50, holes open between the rows while they sway. */
const FOOT = 56

/** A bank: its upper edge runs over billows that stand on the height 0, and its lower corners are round. */
function skyline(billows: Billow[]) {
  const reach = ([, y, r]: Billow) => Math.sqrt(r * r - y * y)
  const left = Math.min(...billows.map(billow => billow[0] - reach(billow)))
  const right = Math.max(...billows.map(billow => billow[0] + reach(billow)))
  const heightAt = (at: number) =>
    Math.min(0, ...billows.map(([x, y, r]) => (Math.abs(at - x) < r ? y - Math.sqrt(r * r - (at - x) ** 2) : 0)))
  const steps = Math.ceil((right - left) / 4)
  const points = Array.from({ length: steps + 1 }, (_, i) => {
    const x = left + ((right - left) * i) / steps
    return `${x.toFixed(1)} ${heightAt(x).toFixed(1)}`
  })
  return `M${left + 60} ${FOOT} Q${left} ${FOOT} ${points.join(' L')} Q${right} ${FOOT} ${right - 60} ${FOOT} Z`
}

/** Two banks: their billows, and lower ones that stand before them. */
const BANKS: [billows: Billow[], front: Billow[]][] = [
  [
    [
      [-290, 0, 60],
      [-220, -30, 84],
      [-90, -70, 130],
      [50, -30, 90],
      [150, -50, 110],
      [250, -20, 80],
      [310, 0, 50],
    ],
    [
      [-190, 0, 64],
      [-100, -25, 84],
      [-10, 0, 64],
    ],
  ],
  [
    [
      [-290, 0, 56],
      [-190, -20, 84],
      [-70, -40, 100],
      [70, -80, 124],
      [190, -30, 94],
      [290, 0, 64],
    ],
    [
      [20, 0, 60],
      [110, -30, 90],
      [210, 0, 66],
    ],
  ],
]

const DEEP = '#3D46A0'

/** A bank with the moon on its upper edges, which fades out towards the ends. */
function draw([billows, front]: (typeof BANKS)[number], top: string, moon: string) {
  const [shape, low] = [billows, front].map(skyline)
  return (
    path(shape, sink(moon), '') +
    at(0, 6, path(shape, grad(top, DEEP), ''), [1, 0.97]) +
    at(0, 20, path(low, sink(top), ''))
  )
}
const FAR = BANKS.map(shape => draw(shape, '#626DC8', '#919CE6'))
const NEAR = BANKS.map(shape => draw(shape, '#747FDA', '#B0BAF6'))

/** Below the nearest row, the fog thins out over the ground. A narrow strip is drawn wide. */
const MIST =
  path('M-16 0 H16 V105 H-16 Z', DEEP, '') +
  [160, 200].map(end => path(`M-16 104 H16 V${end} H-16 Z`, sink(DEEP), '')).join('')

/** Rows that hide the opponent's half, also on a tablet, from the farthest to the nearest. */
const ROWS: { drawings: string[]; size: number; places: [x: number, y: number][] }[] = [
  {
    drawings: FAR,
    size: 0.85,
    places: [
      [-860, -320],
      [-400, -335],
      [40, -325],
      [430, -255],
      [860, -265],
    ],
  },
  {
    drawings: FAR,
    size: 0.95,
    places: [
      [-700, -212],
      [-190, -222],
      [300, -202],
      [760, -212],
    ],
  },
  {
    drawings: NEAR,
    size: 1.1,
    places: [
      [-480, -84],
      [70, -74],
      [620, -84],
    ],
  },
  {
    drawings: NEAR,
    size: 1.25,
    places: [
      [-820, 10],
      [-250, 20],
      [350, 12],
      [900, 20],
    ],
  },
]

/** Each row sways against the one before it, and the nearer ones more. */
const sway = (row: number, i: number, t: number) =>
  (row % 2 ? -1 : 1) * (14 + row * 5) * Math.sin((t + i / 9) * Math.PI * 2)

/** How much of the mist is there: it comes after the nearest row, and goes before it. */
const comes = (share: number) => Math.max(0, share * 5 - 4)
const stays = () => 1
const goes = (share: number) => Math.max(0, 1 - share * 5)

function move(
  ms: number,
  mist: (share: number) => number,
  way: (x: number, y: number, size: number, row: number, i: number) => Piece['way'],
): Effect {
  const ground = run(0, ms, t => ({ scaleX: 60, scaleY: mist(t) }), 10)
  const banks = ROWS.flatMap(({ drawings, size, places }, row) =>
    places.map(([x, y], i): Piece => ({ shown: [[0, drawings[(row + i) % 2]]], way: way(x, y, size, row, i) })),
  )
  return { ms, pieces: [{ shown: [[0, MIST]], way: ground }, ...banks] }
}

const HALF_TABLET = 720
/** Distance from a place to where a bank is out of sight. */
const aside = (x: number, size: number) => Math.sign(x) * (HALF_TABLET + 360 * size - Math.abs(x))

/** Keys of a movement that starts and ends slowly, one row after the other. */
const glide = (ms: number, order: number, at: (share: number) => Pose) =>
  run(0, ms, t => at((1 - Math.cos(Math.min(1, Math.max(0, t * 1.3 - order * 0.1)) * Math.PI)) / 2), 10)

/** Fog rolls in from both sides, stays, and parts again. */
export function fog(): Model {
  return assemble({
    出现: move(800, comes, (x, y, size, row, i) =>
      glide(800, row, t => pose(x + sway(row, i, 0) + aside(x, size) * (1 - t), y, size * (0.8 + t * 0.2))),
    ),
    循环: move(6000, stays, (x, y, size, row, i) => run(0, 6000, t => pose(x + sway(row, i, t), y, size), 12)),
    退散: move(900, goes, (x, y, size, row, i) =>
      glide(900, ROWS.length - 1 - row, t =>
        pose(x + sway(row, i, 0) + aside(x, size * 1.1) * t, y, size * (1 + t * 0.1)),
      ),
    ),
  })
}
