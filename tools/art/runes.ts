/*
 * Builds stones from two outlines in shades of a single colour, with a glyph or other content laid
 * on top.
 */
import { C, circle, each, INK, line, path, RACE, shade, stroke } from './svg'

/**
 * Indexed by `glyph`, 0 to 4. The strokes are centred on 0, 0 and stay within 16 across and 24 up
 * or down, inside the stone's face.
 */
const GLYPHS = [
  'M0 -24 L0 24 M0 -10 L16 -24 M0 6 L-16 -8',
  'M-14 22 L0 -24 L14 22 M-9 6 L9 6',
  'M-14 -22 L14 0 L-14 22 M-14 -22 L-14 22',
  'M0 -24 L16 0 L0 24 L-16 0 Z',
  'M-14 -22 L14 22 M14 -22 L-14 22 M-16 0 L16 0',
]
const stone = (colour: string, inside: string) =>
  path('M-30 -44 L30 -44 L46 -10 L38 34 L0 50 L-38 34 L-46 -10 Z', shade(colour, -0.45), stroke(INK, 6)) +
  path('M-25 -36 L25 -36 L37 -8 L31 28 L0 41 L-31 28 L-37 -8 Z', shade(colour, -0.15), '') +
  inside

/** Seven-sided stone in the owner's colour, one glyph, a dot for each of three levels; some 100 x 116 around 0, 0. */
export function rune(race: number, glyph: number, level: number): string {
  const { accent } = RACE[race]
  // Level 2 turns the dots at -22 and 0 gold and leaves the one at 22 dark.
  const dots = each(3, i => circle((i - 1) * 22, 58, 9, i < level ? C.gold : '#36448F'))
  return stone(accent, line(GLYPHS[glyph], shade(accent, 0.65), 8)) + dots
}
export const blankRune = (colour: string, inside = '') => stone(colour, inside)
