/*
 * Draws what a figure holds, as strings of shapes joined with +, so that later pieces lie over
 * earlier ones. Weapon and shield first ask the outfit in the traits for a drawing of its own and
 * otherwise fall back to the usual one. The colours follow the traits: the trim, the cloth and the
 * accent of the race.
 */
import { at, C, circle, each, INK, line, path, RACE, rect, shade } from '../art/svg'
import type { Traits } from './traits'

const WOOD = '#9A6238'

export const STRING = line('M-2 -86 L-2 86', '#F4F1FF', 3)
/**
 * The string comes first, so that the wood and the grip lie over it.
 */
export const bow = (colour: string, trim: string) =>
  STRING + path('M-6 -92 C44 -56 44 56 -6 92 L-2 80 C26 46 26 -46 -2 -80 Z', colour) + rect(18, -16, 14, 32, 6, trim)

/** Weapon of a profession, upright around its grip at 0, 0, some 130 high. */
export function weapon(t: Traits): string {
  const { race, profession, cloth, level, trim } = t
  // A weapon of the outfit replaces that of the profession altogether; the cases below are then
  // never reached.
  if (t.outfit.weapon) return at(0, 0, t.outfit.weapon(t), t.outfit.weaponSize)
  const { accent } = RACE[race]
  switch (profession) {
    case 11:
      return (
        path('M-11 -16 L-13 -96 L0 -118 L13 -96 L11 -16 Z', C.steel) +
        path('M0 -16 L0 -110 L13 -96 L11 -16 Z', C.steelLow, '') +
        rect(-26, -20, 52, 12, 6, trim) +
        rect(-6, -10, 12, 30, 5, WOOD) +
        circle(0, 24, 8, trim)
      )
    case 12:
      return (
        path('M-7 -20 L-7 -100 L0 -116 L7 -100 L7 -20 Z', C.steel) +
        rect(-20, -24, 40, 10, 5, trim) +
        rect(-5, -14, 10, 26, 5, WOOD)
      )
    // At level 0 the guard has the colour of the cloth, at other levels the trim.
    case 13:
      return (
        path('M-10 -14 C-14 -50 -8 -74 14 -88 C14 -60 14 -40 10 -14 Z', C.steel) +
        path('M2 -14 C4 -46 8 -66 14 -88 C14 -60 14 -40 10 -14 Z', C.steelLow, '') +
        rect(-17, -18, 34, 10, 5, !level ? cloth : trim) +
        rect(-6, -9, 12, 28, 6, INK)
      )
    case 14:
      return bow(WOOD, trim)
    case 15:
      return (
        rect(-5, -76, 10, 150, 5, WOOD) +
        path('M-20 -84 C-28 -108 -10 -124 0 -128 C10 -124 28 -108 20 -84 L10 -76 L-10 -76 Z', trim) +
        circle(0, -100, 15, accent) +
        circle(-5, -105, 4.5, '#FFFFFF', '')
      )
    case 16:
      return (
        rect(-5, -70, 10, 144, 5, '#5B4A86') +
        path(
          'M-4 -66 C-44 -74 -46 -126 -2 -136 C-22 -114 -10 -92 26 -96 C22 -76 10 -66 -4 -66 Z',
          !level ? '#E9E3FF' : shade(trim, 0.45),
        ) +
        circle(6, -112, 7, accent)
      )
    // Takes every profession without a case above, such as 17. The six spikes start 26 from the
    // middle, just outside the disc with its radius of 25.
    default:
      return (
        rect(-5, -74, 10, 148, 5, '#E9D9B4') +
        circle(0, -100, 25, trim) +
        circle(0, -100, 13, '#FFF6D6') +
        each(6, i => at(0, -100, path('M-5 -26 L0 -37 L5 -26 Z', trim), 1, i * 60))
      )
  }
}

/** Shield around its middle, 68 x 90. */
export const shield = (t: Traits) => t.outfit.shield?.(t) ?? plainShield(t)
const plainShield = ({ race, cloth, level, trim }: Traits) =>
  path(
    'M-34 -36 C-16 -34 -8 -38 0 -44 C8 -38 16 -34 34 -36 C36 4 24 32 0 46 C-24 32 -36 4 -34 -36 Z',
    !level ? C.steel : shade(trim, 0.45),
  ) +
  path('M-24 -26 C-12 -25 -6 -28 0 -32 C6 -28 12 -25 24 -26 C25 4 16 24 0 34 C-16 24 -25 4 -24 -26 Z', cloth, '') +
  path('M0 -18 L9 0 L0 18 L-9 0 Z', RACE[race].accent, '')
