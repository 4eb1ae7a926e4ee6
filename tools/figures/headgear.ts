/*
 * Draws what a figure wears on its head as strings of SVG, in one layer before the head and one
 * behind it. The front layer asks the outfit for a hat first and goes by profession only if there
 * is none. The back layer also lets the outfit take over, and then leaves out both the hair and
 * the profession's own part. Strings are joined in paint order, so a later piece covers an earlier
 * one. Outfits wear the three exported outlines too.
 */
import { both, C, circle, INK, line, path, pick, RACE, shade, stroke } from '../art/svg'
import { hairBehind } from './head'
import type { Traits } from './traits'

const PLUME = ['#F0566A', '#4FB4FF', '#FFC94A', '#FFFFFF']
const FEATHER = ['#FF6B5E', '#FFE07A', '#FFFFFF', '#7FE0C0']

export const HEADBAND =
  'M-51 -8 C-50 -24 -48 -28 -45 -32 C-20 -40 20 -40 45 -32 C48 -28 50 -24 51 -8 C24 -18 -24 -18 -51 -8 Z'
/**
 * The opening for the face lies between x -38 and 38, and the tongue down to y 10 guards the nose.
 * The umbrella outfit wears this outline as well, so a change here shows there.
 */
export const HELMET =
  'M-56 30 C-62 -34 -44 -64 0 -64 C44 -64 62 -34 56 30 L40 34 C42 14 42 0 38 -12 L8 -14 L5 10 L-5 10 L-8 -14 L-38 -12 C-42 0 -42 14 -40 34 Z'
export const VEIL =
  'M-50 60 C-66 10 -58 -54 0 -60 C58 -54 66 10 50 60 L40 44 C50 0 40 -24 0 -28 C-40 -24 -50 0 -40 44 Z'

/** Headband, helmet, hood, cap, hat, horns or veil, on a head around 0, 0. */
export function headgear(t: Traits): string {
  const { race, profession, cloth, skin, level, trim } = t
  if (t.outfit.hat) return t.outfit.hat(t)
  const dark = shade(cloth, -0.28)
  switch (profession) {
    case 11:
      return path(HEADBAND, cloth) + path('M-17 -38 L17 -38 L13 -12 L0 -5 L-13 -12 Z', trim)
    case 12:
      return (
        path(HELMET, race === 54 ? skin : C.steel) +
        path('M-6 -62 L6 -62 L8 -14 L-8 -14 Z', trim) +
        both(circle(47, 8, 4, trim, ''))
      )
    // The second path covers the face from y 14 to 52, so mimic() draws no mouth for this
    // profession.
    case 13:
      return (
        path(
          'M-66 62 C-78 -14 -54 -56 10 -94 C12 -82 18 -74 30 -66 C66 -44 76 0 66 62 L40 62 C52 24 46 -18 0 -26 C-46 -18 -52 24 -40 62 Z',
          cloth,
        ) +
        path('M-46 14 C-30 22 30 22 46 14 C46 36 26 50 0 52 C-26 50 -46 36 -46 14 Z', dark) +
        line('M-26 32 L26 32', !level ? shade(cloth, 0.35) : trim, 3)
      )
    case 14:
      return (
        path(
          'M-64 -18 C-40 -30 -44 -62 0 -64 C40 -66 54 -44 50 -30 C60 -26 72 -24 82 -30 C74 -8 40 -10 0 -12 C-30 -14 -50 -10 -64 -18 Z',
          cloth,
        ) + path('M-47 -26 C-20 -36 24 -36 50 -30 L50 -22 C20 -28 -20 -26 -52 -16 Z', trim, '')
      )
    case 15:
      return (
        path('M-42 -26 C-34 -70 -8 -98 40 -112 C30 -92 40 -62 44 -26 Z', cloth) +
        path('M-78 -14 C-60 -34 60 -34 78 -14 C54 -2 -54 -2 -78 -14 Z', cloth) +
        path('M-45 -34 C-20 -42 24 -42 45 -34 L47 -24 C20 -32 -22 -32 -48 -24 Z', trim, '') +
        path(
          'M6 -88 L10 -76 L22 -76 L12 -68 L16 -56 L6 -63 L-4 -56 L0 -68 L-10 -76 L2 -76 Z',
          !level ? '#FFF0B0' : shade(trim, 0.5),
          '',
        )
      )
    case 16:
      return (
        both(
          path('M28 -40 C60 -70 96 -50 86 -10 C82 10 62 8 64 -6 C70 -26 56 -34 42 -18 Z', '#F0E3C8') +
            line('M54 -52 L58 -38 M74 -48 L68 -36 M84 -28 L72 -26', '#B79B6E', 4),
        ) +
        path('M-48 -14 L-44 -34 C-20 -44 20 -44 44 -34 L48 -14 L24 -22 L0 -6 L-24 -22 Z', !level ? dark : trim) +
        path('M0 -34 L9 -22 L0 -10 L-9 -22 Z', RACE[race].accent)
      )
    default:
      return (
        path(VEIL, '#FFF8EA') +
        path('M-46 -20 C-36 -40 36 -40 46 -20 L43 -10 C30 -26 -30 -26 -43 -10 Z', cloth) +
        circle(0, -30, 7, trim)
      )
  }
}

/** Everything behind the head. */
export const behindHead = (t: Traits) => t.outfit.behind?.(t) ?? hairBehind(t) + headgearBehind(t)

/** Parts of the headgear behind the head: knot, plume, feather, ring of light. */
function headgearBehind({ profession, cloth, order }: Traits): string {
  switch (profession) {
    // Starts at x 44, inside the end of the headband, so that no gap shows between the two.
    case 11:
      return path('M44 -22 L84 -38 L76 -20 L92 -8 L48 -6 Z', cloth)
    case 12:
      return path('M-4 -56 C-6 -88 22 -100 62 -84 C80 -74 80 -46 66 -34 C60 -54 36 -62 8 -54 Z', pick(PLUME, order))
    // Order 0 asks for entry 1 here, but for entry 0 of the plumes.
    case 14:
      return path('M30 -50 C52 -70 62 -98 92 -106 C96 -78 76 -54 44 -36 Z', pick(FEATHER, order + 1))
    case 17: {
      const ring = (colour: string, width: number) =>
        `<ellipse cx="0" cy="-34" rx="66" ry="60" fill="none" ${stroke(colour, width)}/>`
      // The wider dark ring goes first: 16 against 9 leaves an edge of 3.5 on either side of the
      // light one.
      return ring(INK, 16) + ring('#FFE07A', 9)
    }
    default:
      return ''
  }
}
