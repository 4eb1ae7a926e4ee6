/*
 * Draws a hero's upper body in two layers: a base shape in cloth or skin colour, and the clothes
 * on top of it. The clothes come from the outfit's coat if there is one, otherwise from the
 * profession, and are made richer once the hero has a level.
 */
import { at, both, C, circle, line, path, RACE, rect, shade } from '../art/svg'
import type { Traits } from './traits'

const WIDTH: Record<number, number> = { 53: 1.14, 55: 0.92 }

export const BODY = 'M-60 120 C-66 40 -60 12 -28 0 L28 0 C60 12 66 40 60 120 Z'

/** The upper body, its shoulders at 0. It is some 120 wide and as long. */
export function torso(t: Traits): string {
  const bare: Record<number, string> = { 51: shade(t.skin, -0.12), 53: t.skin }
  const body = path(BODY, bare[t.race] ?? t.cloth)
  // Stretches body and clothes together, and in width alone: 1.14 makes 120 into some 137. Coats
  // can therefore be drawn for the plain BODY shape.
  return at(0, 0, body + dress(t), [WIDTH[t.race] ?? 1, 1])
}

function dress(t: Traits): string {
  const { race, profession, cloth, level, trim } = t
  if (t.outfit.coat) return t.outfit.coat(t)
  const dark = shade(cloth, -0.28)
  const light = shade(cloth, 0.3)
  // Level 0 gets steel or cloth colours and narrower details, other levels the trim. For
  // profession 12 the middle line grows from 5 to 9.
  const plain = !level
  switch (profession) {
    case 11:
      return path('M-30 2 L-6 120 L16 120 L30 2 L0 22 Z', dark) + both(rect(30, 8, 34, 26, 12, plain ? C.steel : trim))
    case 12:
      return (
        path('M-36 6 L36 6 L42 120 L-42 120 Z', C.steel) +
        line('M0 14 L0 110', plain ? C.steelLow : trim, plain ? 5 : 9) +
        both(circle(50, 24, 20, plain ? C.steel : trim))
      )
    case 13:
      return (
        path('M-34 2 C-16 24 16 24 34 2 L44 22 C16 44 -16 44 -44 22 Z', dark) +
        line('M-34 96 L36 46', plain ? light : trim, plain ? 7 : 11)
      )
    case 14:
      return (
        line('M-40 18 L42 104', plain ? '#7A4A2A' : trim, 13) +
        path('M-34 2 C-16 18 16 18 34 2 L40 16 C16 32 -16 32 -40 16 Z', light)
      )
    case 15:
      return path('M-36 2 L0 46 L36 2 L54 18 L14 120 L-14 120 L-54 18 Z', light) + circle(0, 44, plain ? 8 : 12, trim)
    case 16:
      return (
        path('M-58 30 L-40 -14 L-16 8 L0 40 L16 8 L40 -14 L58 30 L20 46 L0 74 L-20 46 Z', dark) +
        circle(0, 44, plain ? 7 : 12, plain ? RACE[race].accent : trim)
      )
    default:
      return path('M-16 2 L16 2 L20 120 L-20 120 Z', '#FFF8EA') + path('M0 32 L10 48 L0 64 L-10 48 Z', trim)
  }
}
