import { dice } from '../../art/svg'
import { type Bit, bit, claw, core, crescent, dome, floorRing, halo, ring, type Thing, type Tone, thing } from './bits'
import { type Effect, ease, type Piece, paling, pose, run } from './piece'

export interface Look {
  tone: Tone
  /** What flies, rises or falls. */
  bit?: Bit
  /** What strikes, is thrown or shows above. */
  thing?: Thing
  count?: number
  size?: number
  ms?: number
  /** Height of the middle above the point where the effect is placed. */
  up?: number
  /** Which half of a circle around the hero shows, for effects in two layers. */
  half?: 'back' | 'front'
}
type Shape = Required<Omit<Look, 'thing' | 'half'>> & Pick<Look, 'thing' | 'half'>
interface Family {
  usual: Omit<Shape, 'tone'>
  draw: (look: Shape) => Piece[]
}

const around = (i: number, count: number, shift = 0) => ((i + shift) / count) * Math.PI * 2
const degrees = (radians: number) => (radians * 180) / Math.PI
/** These lie in the direction of their flight; others keep upright. */
const POINTED: Bit[] = ['streak', 'feather', 'leaf']

/** A white core that flashes up and is gone. */
const flash = (ms: number, y: number, size: number): Piece => ({
  shown: [
    [0, core()],
    [ms * 0.5, undefined],
  ],
  way: [
    [0, pose(0, y, 0.3 * size)],
    [ms * 0.15, pose(0, y, size)],
    [ms * 0.5, pose(0, y, 0.05)],
  ],
})
const swelling = (drawing: string, from: number, to: number, y: number, small: number, large: number): Piece => ({
  shown: paling(drawing, from, to, 0.35),
  way: ease(from, to, t => pose(0, y, small + (large - small) * t)),
})
/** Bits that fly apart, slow down and shrink away. */
function spray({ tone, bit: kind, count, size, up, ms }: Shape, from = 0): Piece[] {
  const random = dice(count * 31 + kind.length)
  return Array.from({ length: count }, (_, i) => {
    const angle = around(i, count, random() * 0.6)
    const reach = (46 + random() * 62) * size
    const large = size * (0.65 + random() * 0.5)
    const lean = POINTED.includes(kind) ? degrees(angle) + 180 : (random() - 0.5) * 60
    const drawing = bit(kind, tone)
    const end = from + (ms - from) * (0.8 + random() * 0.2)
    return {
      shown: [
        [from, drawing],
        [end, undefined],
      ],
      way: ease(from, end, t =>
        pose(Math.cos(angle) * reach * t, Math.sin(angle) * reach * t - up, large * Math.min(1, (1 - t) * 16), lean),
      ),
    }
  })
}
/** Bits that jump up from the floor and fall back. */
function jump({ tone, bit: kind, count, size, ms }: Shape, from: number): Piece[] {
  const random = dice(count * 17 + kind.length)
  return Array.from({ length: count }, (_, i) => {
    const x = ((i + 0.5) / count - 0.5) * 130 * size
    const height = (50 + random() * 50) * size
    const spin = (random() - 0.5) * 160
    const end = from + (ms - from) * (0.75 + random() * 0.25)
    return {
      shown: [
        [from, bit(kind, tone)],
        [end, undefined],
      ],
      way: run(from, end, t => pose(x * (0.4 + t * 0.8), -8 - height * 4 * t * (1 - t), size, spin * t), 6),
    }
  })
}
const floor = (tone: Tone, from: number, to: number, size: number) =>
  swelling(floorRing(tone), from, to, 0, 0.3 * size, 1.5 * size)

const FAMILIES = {
  /** A hit: flash, ring and what flies off it. */
  burst: {
    usual: { bit: 'streak', count: 7, size: 1, ms: 420, up: 0 },
    draw: look => [
      swelling(ring(look.tone), 0, look.ms * 0.75, -look.up, 0.3 * look.size, 1.35 * look.size),
      flash(look.ms, -look.up, look.size),
      ...spray(look, look.ms * 0.08),
    ],
  },
  /** Blades drawn through the target. */
  slash: {
    usual: { bit: 'diamond', count: 1, size: 1, ms: 420, up: 0 },
    draw: look => [
      ...Array.from({ length: look.count }, (_, i): Piece => {
        const from = (i * look.ms) / 5
        const lean = look.count === 1 ? -24 : [-32, 28, -4][i % 3]
        return {
          shown: paling(crescent(look.tone), from, from + look.ms * 0.55, 0.45),
          way: ease(from, from + look.ms * 0.4, t => ({
            x: (t - 0.6) * 24,
            y: -look.up,
            rotation: lean,
            scaleX: (0.3 + t * 0.8) * look.size,
            scaleY: (0.7 + t * 0.3) * look.size * (i % 2 ? -1 : 1),
          })),
        }
      }),
      ...spray({ ...look, count: 5, size: look.size * 0.8 }, look.ms * 0.2),
    ],
  },
  /** Parallel scratches. */
  claws: {
    usual: { bit: 'diamond', count: 3, size: 1, ms: 420, up: 0 },
    draw: look =>
      Array.from({ length: look.count }, (_, i): Piece => {
        const from = i * 45
        return {
          shown: paling(claw(look.tone), from, look.ms, 0.5),
          way: ease(from, look.ms * 0.6, t => ({
            x: (i - (look.count - 1) / 2) * 6,
            y: (i - (look.count - 1) / 2) * 30 * look.size - look.up,
            rotation: -28,
            scaleX: (0.2 + t * 0.9) * look.size,
            scaleY: look.size,
          })),
        }
      }),
  },
  /** The floor shakes: a ring runs over it and pieces jump. */
  quake: {
    usual: { bit: 'rock', count: 6, size: 1, ms: 600, up: 0 },
    draw: look => [floor(look.tone, 0, look.ms, look.size), ...jump(look, 40)],
  },
  /** Something comes down from above, and the floor answers. */
  strike: {
    usual: { bit: 'spark', count: 5, size: 1, ms: 700, up: 0 },
    draw: look => {
      const landing = look.ms * 0.25
      const drawing = thing(look.thing ?? 'bolt', look.tone)
      return [
        floor(look.tone, landing, look.ms, look.size),
        {
          shown: paling(drawing, 0, look.ms * 0.75, 0.7),
          way: [
            [0, { ...pose(0, -260 * look.size), scaleX: look.size * 0.5, scaleY: look.size }],
            [landing, pose(0, 0, look.size)],
            [landing + 60, { ...pose(0, 0), scaleX: look.size * 1.1, scaleY: look.size * 0.92 }],
            [landing + 130, pose(0, 0, look.size)],
          ],
        },
        ...jump(look, landing),
      ]
    },
  },
  /** A light from above stands on the hero. */
  pillar: {
    usual: { bit: 'diamond', count: 6, size: 1, ms: 900, up: 0 },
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
  /** Something good, or bad, goes up around the hero. */
  rise: {
    usual: { bit: 'plus', count: 7, size: 1, ms: 900, up: 0 },
    draw: look => [floor(look.tone, 0, look.ms * 0.8, look.size), ...rising(look)],
  },
  /** Something cold or heavy comes down on the hero. */
  fall: {
    usual: { bit: 'down', count: 7, size: 1, ms: 900, up: 0 },
    draw: look => [floor(look.tone, 0, look.ms * 0.8, look.size), ...rising(look, true)],
  },
  /** Rising pieces without an end. */
  aura: {
    usual: { bit: 'diamond', count: 5, size: 1, ms: 1200, up: 0 },
    draw: look => [
      {
        shown: [[0, floorRing(look.tone)]],
        way: [
          [0, pose(0, 0, look.size)],
          [look.ms / 2, pose(0, 0, look.size * 1.12)],
          [look.ms, pose(0, 0, look.size)],
        ],
      },
      ...Array.from({ length: look.count }, (_, i): Piece => {
        const x = ((i * 2) % look.count) / (look.count - 1 || 1) - 0.5
        const start = 1 - i / look.count
        const drawing = bit(look.bit, look.tone)
        const on = (t: number) => pose(x * 110 * look.size, -t * 110 * look.size, Math.sin(t * Math.PI) * look.size)
        const turn = Math.round(look.ms * (1 - start))
        const before: Piece['way'] = run(0, turn, t => on(start + (1 - start) * t), 4)
        const after: Piece['way'] = run(turn + 1, look.ms, t => on(start * t), 6)
        return { shown: [[0, drawing]], way: turn > 0 ? [...before, ...after] : after }
      }),
    ],
  },
  /** A cover closes around the hero. */
  dome: {
    usual: { bit: 'diamond', count: 4, size: 1, ms: 900, up: 82 },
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
        const angle = (t: number) => around(i, look.count) + t * Math.PI * 2
        const way = run(
          0,
          look.ms,
          t => {
            const a = angle(t)
            const level = ((i % 3) - 1) * 26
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
        const seen = (t: number) => Math.sin(angle(t)) >= 0 === (look.half === 'front')
        const shown = Array.from({ length: 25 }, (_, k): [number, string | undefined] => [
          (k * look.ms) / 24,
          seen(k / 24) ? drawing : undefined,
        ])
        return { shown: shown.filter(([, now], k) => k === 0 || now !== shown[k - 1][1]), way }
      }),
  },
  /** A sign comes up over the hero, stands and goes. */
  sign: {
    usual: { bit: 'star', count: 0, size: 1, ms: 900, up: 110 },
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
  /** Rays of light behind something round, without an end. */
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
  /** Light gathers from all sides. */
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
        const from = (i % 4) * look.ms * 0.1
        const end = from + look.ms * 0.6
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
      const random = dice(look.count * 7)
      return Array.from({ length: look.count }, (_, i): Piece => {
        const angle = around(i, look.count, random())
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
  /** A shot of light with its tail, flying to the left until it is taken away. */
  orb: {
    usual: { bit: 'dot', count: 4, size: 1, ms: 400, up: 0 },
    draw: look => [
      ...Array.from({ length: look.count }, (_, i): Piece => {
        const y = [0, -9, 8, -3, 5][i % 5]
        const start = i / look.count
        const on = (t: number) => pose((16 + t * 58) * look.size, y * (1 - t), (0.9 - t * 0.8) * look.size, t * 90)
        const turn = Math.round(look.ms * (1 - start))
        const before: Piece['way'] = run(0, turn, t => on(start + (1 - start) * t), 2)
        const after: Piece['way'] = run(turn + 1, look.ms, t => on(start * t), 2)
        return { shown: [[0, bit(look.bit, look.tone)]], way: turn < look.ms ? [...before, ...after] : before }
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
  /** Something thrown or shot, flying to the left until it is taken away. */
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
  /** It bobs up and down over its place. */
  hover: {
    usual: { bit: 'diamond', count: 0, size: 1, ms: 800, up: 0 },
    draw: look => [
      {
        shown: [[0, thing(look.thing ?? 'pointer', look.tone)]],
        way: run(0, look.ms, t => pose(0, -look.up - Math.sin(t * Math.PI) * 26, look.size)),
      },
    ],
  },
  /** Thrown, turning over as it flies. */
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
export type FamilyName = keyof typeof FAMILIES

function rising({ tone, bit: kind, count, size, ms }: Shape, falling = false): Piece[] {
  const random = dice(count * 13 + kind.length)
  return Array.from({ length: count }, (_, i) => {
    const x = (((i * 3) % count) / (count - 1 || 1) - 0.5) * 124 * size
    const from = (i / count) * ms * 0.4
    const end = from + ms * 0.6
    const height = (110 + random() * 50) * size
    return {
      shown: paling(bit(kind, tone), from, end, 0.65),
      way: ease(from, end, t => pose(x, -(falling ? 1.1 - t : t) * height, (0.5 + Math.min(t * 2, 0.6)) * size)),
    }
  })
}

/** Animation to family, colour and what differs from the family's usual look. */
export type Descriptions = Record<string, [family: FamilyName, tone: Tone, look?: Omit<Look, 'tone'>]>

/** Draws an effect from its description. */
export function effect(family: FamilyName, look: Look): Effect {
  const { usual, draw }: Family = FAMILIES[family]
  const shape: Shape = { ...usual, ...look }
  return { ms: shape.ms, pieces: draw(shape) }
}
