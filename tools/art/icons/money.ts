/*
 * Builds pictograms as strings of SVG markup, one per key, for things such as coins, medals and
 * stars. The values are worked out once, when the module loads, and index.ts spreads this object
 * first into ICON, so the same key in a later set would replace the one here. Pieces are joined
 * from back to front, because SVG paints later elements over earlier ones. The cup relies on that:
 * its handles are stroked dark at width 11, then again at width 4, which leaves a dark edge of 3.5
 * on either side.
 */
import { C, circle, diamond, grad, line, path, rect, shaped, star, turn } from '../svg'

/**
 * Gold and silver share this drawing and differ only in three colours, so a change of shape
 * reaches both. The mark comes last because the disc of 17 would cover it.
 */
const coin = (light: string, low: string, mark: string) =>
  circle(0, 0, 26, light) + circle(0, 0, 17, low, '') + path(diamond(9, 12), mark, '')
/**
 * Mirrored about x = 0, with a neck from -8 to 8. In dust the stopper runs from y -30 to -22, so
 * it hides the rim at -26; move both together.
 */
const flask = 'M-8 -26 L8 -26 L8 -12 C26 -4 26 26 0 26 C-26 26 -26 -4 -8 -12 Z'

/** Currencies and other things that are counted. */
export const money = {
  gold: coin(C.coin, C.coinLow, '#FFF0B0'),
  silver: coin('#DCE6F7', '#9FB0CE', '#FFFFFF'),
  dust:
    path(flask, '#EAE4FF') +
    path('M-17 6 C-10 0 8 12 17 4 C20 16 12 22 0 22 C-12 22 -20 16 -17 6 Z', C.violet, '') +
    rect(-11, -30, 22, 8, 3, C.wood) +
    circle(-5, 10, 3, '#FFFFFF', '') +
    circle(6, 14, 2.4, '#FFFFFF', ''),
  medal:
    path('M-18 -28 L-4 -28 L4 -4 L-8 -2 Z', C.bad) +
    path('M18 -28 L4 -28 L-4 -4 L8 -2 Z', C.energy) +
    circle(0, 10, 18, C.steel) +
    path(star(11, 0.45, 5, 0, 10), C.coin, ''),
  ticket: turn(
    -14,
    path('M-28 -16 L28 -16 L28 -6 C20 -4 20 4 28 6 L28 16 L-28 16 L-28 6 C-20 4 -20 -4 -28 -6 Z', '#FFB35C') +
      line('M8 -10 L8 10', C.goldEdge, 3) +
      path(star(9, 0.45, 5, -8), '#FFF3CF', ''),
  ),
  energy: shaped(
    'M0 -30 L24 -8 L0 30 L-24 -8 Z',
    C.energy,
    path('M0 -30 L24 -8 L0 -2 Z', '#A9E8FF', '') + path('M-24 -8 L0 -2 L0 30 Z', '#2E93D6', ''),
  ),
  crystal:
    path('M-8 26 L-30 -2 L-18 -22 L0 8 Z', grad('#C9A0FF', '#7A4CE0')) +
    path('M8 26 L30 0 L20 -16 L0 8 Z', grad('#8FD4FF', '#3A7BE0')) +
    path('M-15 18 L-15 -14 L0 -30 L15 -14 L15 18 L0 30 Z', grad('#F4E9FF', '#A56BF0')) +
    path('M0 -22 L0 20 L-9 14 L-9 -12 Z', '#FFFFFF', 'fill-opacity=".7"'),
  exp: path('M0 -28 L9 -9 L28 0 L9 9 L0 28 L-9 9 L-28 0 L-9 -9 Z', '#FFE26B') + circle(0, 0, 6, '#FFFFFF', ''),
  cup:
    line('M-18 -16 C-34 -16 -30 4 -14 4 M18 -16 C34 -16 30 4 14 4', '#1A1440', 11) +
    line('M-18 -16 C-34 -16 -30 4 -14 4 M18 -16 C34 -16 30 4 14 4', C.coinLow, 4) +
    path('M-20 -26 L20 -26 C20 0 14 10 0 12 C-14 10 -20 0 -20 -26 Z', C.coin) +
    rect(-4, 10, 8, 10, 0, C.coinLow) +
    rect(-15, 18, 30, 9, 4, C.coin),
  star: path(star(29, 0.5), C.coin) + path('M0 -22 L5 -8 L-5 -4 Z', '#FFF0B0', ''),
  silverStar: path(star(29, 0.5), C.steel) + path('M0 -22 L5 -8 L-5 -4 Z', '#FFFFFF', ''),
  starOff: path(star(29, 0.5), '#36448F'),
  /** A laurel around a small lighthouse flame. */
  glory:
    path('M-6 26 C-30 18 -34 -8 -18 -26 C-20 -10 -16 8 0 18 Z', C.leaf) +
    path('M6 26 C30 18 34 -8 18 -26 C20 -10 16 8 0 18 Z', C.leaf) +
    path(star(17, 0.5, 5, 0, -4), C.coin),
  privilege:
    path('M-27 -12 L-15 2 L0 -20 L15 2 L27 -12 L22 22 L-22 22 Z', C.coin) +
    path(diamond(6, 8, 0, 10), C.bad) +
    circle(-27, -14, 4, '#FFF0B0') +
    circle(27, -14, 4, '#FFF0B0') +
    circle(0, -23, 4, '#FFF0B0'),
}
