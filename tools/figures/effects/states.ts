/*
 * Each entry pairs usual values with a `draw` that turns a look into pieces: `shown` says which
 * drawing appears from which millisecond, and `way` holds the poses over time. Times are shares of
 * `look.ms` and sizes grow with `look.size`, so a look can be slowed or enlarged without touching
 * the keys. `look.up` is subtracted from y, since y grows downwards. Pieces for a burst end within
 * the effect, while those of a lasting effect finish in the pose they began with, so that a repeat
 * shows no jump.
 */
import { dice } from '../../art/svg'
import { bit, dome, floorRing, halo, thing } from './bits'
import { ease, endless, type Piece, paling, pose, run } from './piece'
import { around, degrees, type Family, floor, jump, POINTED, rising, spray, swelling } from './shape'

/** Effects on a hero, short ones and lasting ones. */
export const STATES = {
  /** A column of light falls on the hero. */
  pillar: {
    usual: { bit: 'diamond', count: 6, size: 1, ms: 900, up: 0 },
    // The beam opens sideways at its full height, holds, and narrows again while it pales. With
    // 900 ms it is fully open from 180 to 540 ms and gone at 765 ms.
    draw: look => [
      floor(look.tone, 0, look.ms * 0.8, look.size),
      {
        shown: paling(thing('beam', look.tone), 0, look.ms * 0.85, 0.6),
        way: [
          [0, { scaleX: 0.1, scaleY: look.size }],
          [look.ms * 0.2, pose(0, 0, look.size)],
          [look.ms * 0.6, pose(0, 0, look.size)],
          [look.ms * 0.85, { scaleX: 0.2, scaleY: look.size }],
        ],
      },
      ...rising(look),
    ],
  },
  /** Bits rise around the hero, good or bad ones. */
  rise: {
    usual: { bit: 'plus', count: 7, size: 1, ms: 900, up: 0 },
    draw: look => [floor(look.tone, 0, look.ms * 0.8, look.size), ...rising(look)],
  },
  /** Bits fall on the hero, cold or heavy ones. */
  fall: {
    usual: { bit: 'down', count: 7, size: 1, ms: 900, up: 0 },
    draw: look => [floor(look.tone, 0, look.ms * 0.8, look.size), ...rising(look, true)],
  },
  /** Small bits hop on both sides of the hero's feet. */
  stir: {
    usual: { bit: 'plus', count: 2, size: 0.6, ms: 560, up: 0 },
    draw: look => jump(look, 0, 44),
  },
  /** Bits rise around the hero without end. The ring lies within the one that tells whose hero he is. */
  aura: {
    usual: { bit: 'diamond', count: 5, size: 0.6, ms: 1200, up: 0 },
    // The first and the last key of the ring are equal, so its breathing goes on smoothly when the
    // motion starts again.
    draw: look => [
      {
        shown: [[0, floorRing(look.tone)]],
        way: [
          [0, pose(0, 0, look.size * 0.85)],
          [look.ms / 2, pose(0, 0, look.size * 0.95)],
          [look.ms, pose(0, 0, look.size * 0.85)],
        ],
      },
      ...Array.from({ length: look.count }, (_, i): Piece => {
        // Steps of two keep bits that follow each other apart: five bits stand at -0.5, 0, 0.5,
        // -0.25 and 0.25. The `|| 1` prevents a division by zero when there is a single bit.
        const x = ((i * 2) % look.count) / (look.count - 1 || 1) - 0.5
        // The sine makes the size 0 at both ends of the climb, which hides the leap from the top
        // back to the ground.
        const on = (t: number) => pose(x * 110 * look.size, -t * 110 * look.size, Math.sin(t * Math.PI) * look.size)
        return { shown: [[0, bit(look.bit, look.tone)]], way: endless(look.ms, i / look.count, on) }
      }),
    ],
  },
  /** A cover closes around the hero. */
  dome: {
    usual: { bit: 'diamond', count: 4, size: 1, ms: 900, up: 82 },
    // The cover shoots past its size, to 1.08 at 18% of the time, settles at 1 by 28% and then
    // swells slowly. The spray starts at 15%, just before the widest point.
    draw: look => [
      {
        shown: paling(dome(look.tone), 0, look.ms, 0.7),
        way: [
          [0, pose(0, -look.up, 0.4 * look.size)],
          [look.ms * 0.18, pose(0, -look.up, 1.08 * look.size)],
          [look.ms * 0.28, pose(0, -look.up, look.size)],
          [look.ms, pose(0, -look.up, 1.04 * look.size)],
        ],
      },
      ...spray({ ...look, size: look.size * 1.1 }, look.ms * 0.15),
    ],
  },
  /** Bits circle around the hero. */
  orbit: {
    usual: { bit: 'leaf', count: 4, size: 1, ms: 1000, up: 70 },
    draw: look =>
      Array.from({ length: look.count }, (_, i): Piece => {
        const drawing = bit(look.bit, look.tone)
        // One full turn in `look.ms` brings each bit back to where it began.
        const angle = (t: number) => around(i, look.count) + t * Math.PI * 2
        const way = run(
          0,
          look.ms,
          t => {
            const a = angle(t)
            // Three heights in turn: four bits get -26, 0, 26 and -26.
            const level = ((i % 3) - 1) * 26
            // The circle is seen at a slant, 74 wide and 22 high. A positive sine lies lower, thus
            // nearer, so the bit grows to 1.2 there and shrinks to 0.8 at the back.
            return pose(
              Math.cos(a) * 74 * look.size,
              Math.sin(a) * 22 * look.size - look.up + level,
              (1 + Math.sin(a) * 0.2) * look.size,
              Math.cos(a) * 30,
            )
          },
          12,
        )
        if (!look.half) return { shown: [[0, drawing]], way }
        // Any half other than 'front' counts as the back, so the two halves complement each other.
        const seen = (t: number) => Math.sin(angle(t)) >= 0 === (look.half === 'front')
        // Visibility is sampled at 25 moments, from 0 to `look.ms`.
        const shown = Array.from({ length: 25 }, (_, k): [number, string | undefined] => [
          (k * look.ms) / 24,
          seen(k / 24) ? drawing : undefined,
        ])
        // Keeps only the moments when visibility changes. The first one stays even if it is
        // undefined, so that a bit can start hidden.
        return { shown: shown.filter(([, now], k) => k === 0 || now !== shown[k - 1][1]), way }
      }),
  },
  /** A sign rises over the hero, stays for a moment and disappears. */
  sign: {
    usual: { bit: 'star', count: 0, size: 1, ms: 900, up: 110 },
    // The sign pops up to 1.9, settles at 1.6 and drifts upwards as it leaves. A `thing` wins over
    // the bit, and the spray uses diamonds whatever the look's bit is.
    draw: look => {
      const end = look.ms
      return [
        swelling(halo(look.tone), 0, end, -look.up, 0.6 * look.size, 1.6 * look.size),
        {
          shown: paling(look.thing ? thing(look.thing, look.tone) : bit(look.bit, look.tone), 0, end, 0.8),
          way: [
            [0, pose(0, -look.up + 20, 0.2)],
            [end * 0.15, pose(0, -look.up, 1.9 * look.size)],
            [end * 0.25, pose(0, -look.up, 1.6 * look.size)],
            [end * 0.8, pose(0, -look.up - 6, 1.6 * look.size)],
            [end, pose(0, -look.up - 16, 1.2 * look.size)],
          ],
        },
        ...spray({ ...look, bit: 'diamond', size: look.size * 0.8 }, end * 0.1),
      ]
    },
  },
  /** Light gathers from all sides in one point. */
  gather: {
    usual: { bit: 'streak', count: 8, size: 1, ms: 600, up: 0 },
    draw: look => [
      {
        shown: [
          [0, halo(look.tone)],
          [look.ms, undefined],
        ],
        way: [
          [0, pose(0, -look.up, 0.1)],
          [look.ms * 0.8, pose(0, -look.up, 1.1 * look.size)],
          [look.ms, pose(0, -look.up, 0.1)],
        ],
      },
      ...Array.from({ length: look.count }, (_, i): Piece => {
        const angle = around(i, look.count, 0.3)
        // Bits leave in four waves. With 600 ms they start at 0, 60, 120 and 180 and arrive by 540
        // at the latest, before the halo vanishes at 600.
        const from = (i % 4) * look.ms * 0.1
        const end = from + look.ms * 0.6
        // Pointed bits lie along their path, and others just get differing turns.
        const lean = POINTED.includes(look.bit) ? degrees(angle) : i * 40
        return {
          shown: [
            [from, bit(look.bit, look.tone)],
            [end, undefined],
          ],
          way: run(
            from,
            end,
            t => {
              // Squaring the time makes bits speed up inwards: halfway through, the radius is
              // still 72 of 96.
              const r = 96 * look.size * (1 - t * t)
              return pose(Math.cos(angle) * r, Math.sin(angle) * r - look.up, look.size * (1.1 - t * 0.7), lean)
            },
            4,
          ),
        }
      }),
    ],
  },
  /** Smoke, mist or spores roll over a place. */
  cloud: {
    usual: { bit: 'puff', count: 7, size: 1, ms: 900, up: 40 },
    draw: look => {
      // The puffs take their numbers from one source in turn, so an added or moved call to
      // `random` changes those after it.
      const random = dice(look.count * 7)
      return Array.from({ length: look.count }, (_, i): Piece => {
        const angle = around(i, look.count, random())
        // The first puff stays in the middle and takes no number for its reach.
        const reach = (i ? 20 + random() * 56 : 0) * look.size
        const from = random() * look.ms * 0.15
        return {
          shown: paling(bit(look.bit, look.tone), from, look.ms, 0.4),
          way: ease(from, look.ms, t =>
            pose(
              Math.cos(angle) * reach * (0.3 + t),
              Math.sin(angle) * reach * 0.6 * (0.3 + t) - look.up - t * 14,
              (0.5 + t) * look.size * (0.8 + random() * 0.02),
            ),
          ),
        }
      })
    },
  },
  /** Rays of light turn without end behind something round. */
  glow: {
    usual: { bit: 'spark', count: 6, size: 1, ms: 1000, up: 0 },
    draw: look => [
      {
        shown: [[0, halo(look.tone)]],
        way: [
          [0, pose(0, 0, 1.5 * look.size)],
          [look.ms / 2, pose(0, 0, 1.8 * look.size)],
          [look.ms, pose(0, 0, 1.5 * look.size)],
        ],
      },
      ...Array.from({ length: look.count }, (_, i): Piece => {
        const angle = around(i, look.count)
        // Large and small rays alternate, and `1.7 - far` swaps them at half time: 0.7 becomes 1,
        // and 1 becomes 0.7.
        const far = i % 2 ? 0.7 : 1
        const on = (r: number, scale: number) => pose(Math.cos(angle) * r, Math.sin(angle) * r, scale * look.size)
        return {
          shown: [[0, bit(look.bit, look.tone)]],
          way: [
            [0, on(50 * look.size, far)],
            [look.ms / 2, on(54 * look.size, 1.7 - far)],
            [look.ms, on(50 * look.size, far)],
          ],
        }
      }),
    ],
  },
} satisfies Record<string, Family>
