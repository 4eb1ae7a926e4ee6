import { at, circle, line, path } from '../art/svg'
import { assemble, ease, type Piece, paling, pose, run } from './effects/piece'
import type { Model } from './model'

/** Clouds that hide the opponent's half: place from the point where the fog is laid, size, which of two. */
const CLOUDS: [x: number, y: number, size: number, kind: 0 | 1][] = [
  [-330, -390, 2.4, 0],
  [90, -410, 2.6, 1],
  [430, -370, 2.3, 0],
  [-440, -250, 2.5, 1],
  [-60, -260, 2.8, 0],
  [330, -240, 2.6, 1],
  [-300, -110, 2.7, 0],
  [120, -100, 2.9, 1],
  [470, -110, 2.4, 0],
  [-450, 20, 2.4, 1],
  [-60, 30, 2.6, 0],
  [330, 30, 2.6, 1],
]

const SHAPE =
  'M-110 44 C-150 44 -152 -4 -112 -8 C-112 -52 -52 -64 -30 -34 C-6 -74 62 -66 66 -22 C104 -32 140 2 112 30 C104 42 92 44 80 44 Z'
const cloud = (colour: string, light: string) =>
  path(SHAPE, colour, '') +
  line('M-92 8 C-88 -20 -56 -28 -40 -14 M-14 -32 C2 -48 34 -46 44 -26', light, 6) +
  circle(-20, 20, 7, light, 'opacity=".5"') +
  circle(52, 14, 5, light, 'opacity=".5"')
const DRAWINGS = [cloud('#4A50A8', '#7F88D8'), cloud('#5A61BC', '#98A2EA')]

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

/** An arrow that points down at a hero, over and over. */
export function pointer(): Model {
  const arrow = at(
    0,
    -46,
    path('M-17 -34 H17 V0 H36 L0 40 L-36 0 H-17 Z', '#FFC23D') + line('M-7 -24 V6', '#FFF0B0', 6),
  )
  return assemble({
    point: {
      ms: 800,
      pieces: [{ shown: [[0, arrow]], way: run(0, 800, t => ({ y: -Math.abs(Math.sin(t * Math.PI)) * 26 })) }],
    },
  })
}
