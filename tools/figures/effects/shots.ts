import { bit, core, halo, thing } from './bits'
import { endless, type Piece, pose, run } from './piece'
import type { Family } from './shape'

/** Shots, which fly to the left until the game removes them, and things that point at something. */
export const SHOTS = {
  /** A ball of light with a tail. */
  orb: {
    usual: { bit: 'dot', count: 4, size: 1, ms: 400, up: 0 },
    draw: look => [
      ...Array.from({ length: look.count }, (_, i): Piece => {
        const y = [0, -9, 8, -3, 5][i % 5]
        const on = (t: number) => pose((16 + t * 58) * look.size, y * (1 - t), (0.9 - t * 0.8) * look.size, t * 90)
        return { shown: [[0, bit(look.bit, look.tone)]], way: endless(look.ms, i / look.count, on) }
      }),
      {
        shown: [[0, halo(look.tone)]],
        way: [
          [0, pose(0, 0, 0.8 * look.size)],
          [look.ms / 2, pose(0, 0, look.size)],
          [look.ms, pose(0, 0, 0.8 * look.size)],
        ],
      },
      { shown: [[0, core()]], way: [[0, pose(0, 0, 0.4 * look.size)]] },
    ],
  },
  /** An arrow, or another thing that flies straight. */
  missile: {
    usual: { bit: 'streak', count: 0, size: 1, ms: 300, up: 0 },
    draw: look => [
      {
        shown: [[0, thing(look.thing ?? 'arrow', look.tone)]],
        way: [
          [0, pose(0, 0, look.size)],
          [look.ms / 2, { scaleX: look.size * 1.06, scaleY: look.size * 0.96 }],
          [look.ms, pose(0, 0, look.size)],
        ],
      },
    ],
  },
  /** A thing that bobs up and down over its place. */
  hover: {
    usual: { bit: 'diamond', count: 0, size: 1, ms: 800, up: 0 },
    draw: look => [
      {
        shown: [[0, thing(look.thing ?? 'pointer', look.tone)]],
        way: run(0, look.ms, t => pose(0, -look.up - Math.sin(t * Math.PI) * 26, look.size)),
      },
    ],
  },
  /** A thing that turns over as it flies. */
  spin: {
    usual: { bit: 'streak', count: 0, size: 1, ms: 360, up: 0 },
    draw: look => [
      { shown: [[0, halo(look.tone)]], way: [[0, pose(0, 0, 1.2 * look.size)]] },
      {
        shown: [[0, thing(look.thing ?? 'axe', look.tone)]],
        way: [
          [0, pose(0, 0, look.size)],
          [look.ms, pose(0, 0, look.size, -360)],
        ],
      },
    ],
  },
} satisfies Record<string, Family>
