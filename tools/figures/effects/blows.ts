/*
 * Turns a look into the timed pieces of hits, cuts, scratches and impacts on the floor. The
 * function effect lays a description over the usual values of a family before it calls draw, so
 * draw finds each field filled except thing and half. Pieces are listed from the lowest to the
 * topmost: the flash lies over the blades of a slash but under the claws. A positive up becomes a
 * negative y.
 */
import { claw, crescent, ring, thing } from './bits'
import { ease, type Piece, paling, pose } from './piece'
import { type Family, flash, floor, jump, spray, swelling } from './shape'

/** Effects of blows, and of things that fall. */
export const BLOWS = {
  /** A hit: a flash, a ring and bits that fly off. */
  burst: {
    usual: { bit: 'streak', count: 7, size: 1.6, ms: 420, up: 0 },
    // The bits leave at 0.08 of the time, the moment at which the flash reaches its full size.
    draw: look => [
      swelling(ring(look.tone), 0, look.ms * 0.75, -look.up, 0.3 * look.size, 1.35 * look.size),
      flash(look.ms, -look.up, look.size * 0.7),
      ...spray(look, look.ms * 0.08),
    ],
  },
  /** Blades drawn through the target. */
  slash: {
    usual: { bit: 'diamond', count: 1, size: 1.6, ms: 420, up: 0 },
    draw: look => [
      ...Array.from({ length: look.count }, (_, i): Piece => {
        // Blades follow each other by a fifth of the time. With the usual 420 ms the third starts
        // at 168 and is gone at 399; a fourth would last until 483, past the end of the effect.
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
      flash(look.ms, -look.up, look.size * 0.5),
      ...spray({ ...look, count: 5, size: look.size * 0.8 }, look.ms * 0.2),
    ],
  },
  /** Parallel scratches. */
  claws: {
    usual: { bit: 'diamond', count: 3, size: 1.6, ms: 420, up: 0 },
    draw: look => [
      flash(look.ms, -look.up, look.size * 0.5),
      ...Array.from({ length: look.count }, (_, i): Piece => {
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
    ],
  },
  /** The floor shakes: a ring runs over it and pieces jump. */
  quake: {
    usual: { bit: 'rock', count: 6, size: 1, ms: 600, up: 0 },
    draw: look => [floor(look.tone, 0, look.ms, look.size), ...jump(look, 40)],
  },
  /** Something strikes from above, and the floor shakes. */
  strike: {
    usual: { bit: 'spark', count: 5, size: 1, ms: 700, up: 0 },
    // Fall and impact share the moment of landing, 175 ms of the usual 700: the ring and the
    // jumping bits start there, while the thing is squashed for 60 ms and back in shape after 130.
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
} satisfies Record<string, Family>
