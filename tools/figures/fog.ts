import { at, grad, line, path } from '../art/svg'
import { assemble, ease, type Piece, paling, pose, run } from './effects/piece'
import type { Model } from './model'

/** Clouds that hide the opponent's half, also on a tablet: place around the middle of the fog, size, and number of the drawing. */
const CLOUDS: [x: number, y: number, size: number, kind: 0 | 1][] = [
  [-640, -300, 1.3, 1],
  [640, -300, 1.3, 0],
  [-350, -330, 1.2, 0],
  [-70, -370, 1.2, 1],
  [300, -278, 1.2, 0],
  [400, -278, 1.15, 1],
  [-440, -220, 1.25, 1],
  [-60, -230, 1.4, 0],
  [330, -210, 1.3, 1],
  [-660, -130, 1.3, 0],
  [680, -150, 1.3, 1],
  [-300, -100, 1.35, 0],
  [120, -90, 1.45, 1],
  [470, -100, 1.2, 0],
  [-690, 10, 1.2, 0],
  [660, 10, 1.3, 0],
  [-450, 0, 1.2, 1],
  [-60, 10, 1.3, 0],
  [330, 0, 1.3, 1],
]

const SHAPE =
  'M-108 34 C-146 36 -150 -8 -112 -14 C-108 -54 -52 -62 -30 -34 C-6 -72 60 -64 66 -24 C106 -32 138 4 108 26 C104 50 66 56 48 40 C30 60 -14 60 -30 42 C-52 60 -96 56 -108 34 Z'
/** A cloud at twice the size of its shape, since it is shown that large. */
const cloud = (from: string, to: string, light: string) =>
  at(
    0,
    0,
    path(SHAPE, grad(from, to), '') + line('M-88 -16 C-80 -34 -58 -38 -46 -28 M4 -44 C18 -50 34 -46 42 -34', light, 4),
    2,
  )
const DRAWINGS = [cloud('#5F68C6', '#333A8C', '#8C95E4'), cloud('#6D77D4', '#3B439A', '#A3ACF2')]

const drift = (i: number, t: number) => Math.sin((t + i / 5) * Math.PI * 2) * 26

function move(ms: number, way: (x: number, y: number, size: number, i: number) => Piece['way'], leave = false) {
  return {
    ms,
    pieces: CLOUDS.map(([x, y, size, kind], i): Piece => {
      const drawing = DRAWINGS[kind]
      return { shown: leave ? paling(drawing, 0, ms, 0.3) : [[0, drawing]], way: way(x, y, size, i) }
    }),
  }
}

/** Fog comes in from both sides, stays, and parts again. */
export function fog(): Model {
  const aside = (x: number) => (x < 0 ? -700 : 700)
  return assemble({
    出现: move(800, (x, y, size, i) =>
      ease(0, 800, t => pose(x + drift(i, 0) + aside(x) * (1 - t), y, size * (0.5 + t / 2))),
    ),
    循环: move(6000, (x, y, size, i) => run(0, 6000, t => pose(x + drift(i, t), y, size), 16)),
    退散: move(
      900,
      (x, y, size, i) => ease(0, 900, t => pose(x + drift(i, 0) + aside(x) * t, y - t * 40, size * (1 + t * 0.2))),
      true,
    ),
  })
}
