/*
 * Holds the signs of races and professions as SVG strings around 0, 0, built once on loading.
 * Races take their main colour from `RACE`, while two professions reuse drawings from `gear` and
 * `nature`, so a change there shows here too.
 */
import { both, C, circle, diamond, INK, path, RACE, rect, shaped, star, stroke } from '../svg'
import { gear } from './gear'
import { nature } from './nature'

const accent = (race: number) => RACE[race].accent
/** A toothed wheel. */
const cog = (radius: number, colour: string, teeth = 8) => {
  const corner = (i: number, turned: number, reach: number) => {
    // Angle 0 points up and grows clockwise, because y is the negative cosine.
    const angle = (2 * Math.PI * i) / teeth + turned
    return `${(Math.sin(angle) * radius * reach).toFixed(1)} ${(-Math.cos(angle) * radius * reach).toFixed(1)}`
  }
  // Foot, tip, tip, foot. For radius 31 the first tooth's right tip is at 4.6 -30.7. The angles
  // are fixed, and a tooth spans 0.52 radians, so more than 12 teeth would overlap.
  const tooth = (i: number) =>
    [corner(i, -0.26, 0.76), corner(i, -0.15, 1), corner(i, 0.15, 1), corner(i, 0.26, 0.76)].join(' L')
  return path(`M${Array.from({ length: teeth }, (_, i) => tooth(i)).join(' L')} Z`, colour)
}
/**
 * The darker right half in `p12` repeats the right-hand curves of this outline, so both must
 * change together.
 */
const crest = 'M-24 -24 C-12 -24 -6 -27 0 -31 C6 -27 12 -24 24 -24 C26 4 16 22 0 30 C-16 22 -26 4 -24 -24 Z'

/** Races 51 to 55 and professions 11 to 17. */
export const classes = {
  r51:
    path('M0 -30 C10 -14 22 -4 22 10 C22 22 12 29 0 29 C-12 29 -22 22 -22 10 C-22 -4 -10 -14 0 -30 Z', accent(51)) +
    path('M-11 8 C-11 18 -4 22 2 22 C-2 18 -6 14 -6 6 Z', '#FFFFFF', ''),
  r52:
    path('M-27 -16 L-14 0 L0 -24 L14 0 L27 -16 L22 20 L-22 20 Z', accent(52)) +
    circle(0, 9, 5, '#FFFFFF', '') +
    rect(-23, 18, 46, 8, 3, '#FFC0CC'),
  r53:
    both(path('M-26 -22 C-30 4 -12 16 -4 28 C-2 14 -8 -2 -26 -22 Z', '#FFF3D9')) +
    path('M-16 -28 L16 -28 L10 -8 L0 2 L-10 -8 Z', accent(53)),
  r54: cog(31, accent(54)) + circle(0, 0, 10, '#F4FFE0'),
  r55:
    path('M-24 -29 C-8 -24 -4 -18 0 -14 C4 -18 8 -24 24 -29 C30 -6 24 20 0 29 C-24 20 -30 -6 -24 -29 Z', accent(55)) +
    both(path('M-15 2 C-11 -4 -6 -2 -4 4 C-8 7 -12 6 -15 2 Z', '#2A1E5C', '')),
  p11:
    shaped('M-9 10 L-9 -20 L0 -31 L9 -20 L9 10 Z', C.steel, path('M0 10 L0 -31 L9 -20 L9 10 Z', C.steelLow, '')) +
    rect(-19, 7, 38, 9, 4, C.coin) +
    rect(-5, 14, 10, 15, 4, C.wood),
  p12: shaped(
    crest,
    '#7FA2FF',
    path('M0 -31 C6 -27 12 -24 24 -24 C26 4 16 22 0 30 Z', '#5B7FE8', '') + path(diamond(11, 15), '#FFFFFF', ''),
  ),
  p13: both(
    `<g transform="rotate(34) translate(3 0)">${path('M-6 8 C-8 -8 -4 -22 8 -31 C10 -16 9 -2 6 8 Z', C.steel)}${rect(-10, 5, 20, 7, 3, C.coin)}${rect(-5, 11, 10, 17, 5, '#A56BE0')}</g>`,
  ),
  p14: gear.bow,
  p15:
    path(star(30, 0.42, 4), '#6FD3FF') +
    circle(0, 0, 7, '#FFFFFF', '') +
    circle(20, -20, 5, C.coin, stroke(INK, 3)) +
    circle(-20, 20, 5, C.coin, stroke(INK, 3)),
  p16: path('M8 -30 C-40 -26 -38 28 8 30 C-10 18 -10 -16 8 -30 Z', '#C69BFF') + path(star(14, 0.4, 4, 14), C.coin),
  p17: nature.sun,
  set: cog(31, C.steel) + circle(0, 0, 10, '#3A4AA0'),
}
