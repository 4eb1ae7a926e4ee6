/*
 * Draws weather, fire, sea and plant pictograms as SVG strings that index.ts merges into ICON.
 * Repeated parts come from each, which hands an index to a callback that turns or shifts one copy:
 * the sun's rays stand at i * 45 degrees, and the grain's leaf pairs at y -6, 6 and 18. Painting
 * order matters most in snow. Its dark strokes, 11 and 10 wide, are all laid down before the light
 * ones, 5 and 4 wide, leaving a dark edge of 3; drawing arm by arm would let a later dark stroke
 * cut across an earlier light one.
 */
import { at, C, circle, each, ellipse, INK, line, path, shaped, star, stroke, tube, turn } from '../svg'

/**
 * Shared by bolt, wave, dew, drop and spark, so a new value recolours parts of all five. The other
 * pale tones here are literals and stay as they are. The constant is local to the module: signs.ts
 * declares its own, and money.ts writes the colour out, so a change of tone across the whole set
 * has to be made in each place.
 */
const white = '#FFFFFF'

/** Weather, fire, sea and plants. */
export const nature = {
  flame:
    path(
      'M-2 -30 C6 -16 24 -8 22 10 C20 26 8 29 0 29 C-10 29 -22 24 -22 8 C-22 -2 -14 -6 -12 -16 C-6 -14 -4 -10 -3 -6 C2 -14 2 -22 -2 -30 Z',
      '#FF7A3D',
    ) + path('M0 -2 C6 6 12 10 10 17 C9 24 4 26 0 26 C-5 26 -10 23 -10 16 C-10 10 -4 6 0 -2 Z', '#FFE07A', ''),
  bolt: path('M6 -31 L-20 4 L-4 4 L-10 31 L20 -8 L4 -8 Z', '#FFE26B') + path('M4 -22 L-10 -2 L0 -2 Z', white, ''),
  cloud:
    path('M-18 12 C-32 12 -32 -8 -18 -8 C-16 -24 6 -26 10 -12 C22 -16 32 -2 24 8 C22 12 18 12 14 12 Z', '#7481BE') +
    path('M-16 4 C-12 -10 4 -14 10 -4', 'none', stroke('#A9B5E4', 4)) +
    line('M-12 19 L-16 28 M2 19 L-2 28 M16 19 L12 28', C.energy, 5),
  snow:
    each(3, i => turn(i * 60, line('M0 -28 L0 28', INK, 11))) +
    each(6, i => turn(i * 60, line('M-8 -22 L0 -14 L8 -22', INK, 10))) +
    each(3, i => turn(i * 60, line('M0 -28 L0 28', '#C9F0FF', 5))) +
    each(6, i => turn(i * 60, line('M-8 -22 L0 -14 L8 -22', '#C9F0FF', 4))),
  wind:
    tube('M-28 -8 L8 -8 C24 -8 22 -28 8 -26 C2 -25 2 -18 8 -17', '#D6F3FF', 5) +
    tube('M-22 6 L16 6 C32 6 30 26 16 25 C9 24 9 17 15 16', '#9FE0F6', 5),
  sun: each(8, i => turn(i * 45, path('M-6 -18 L0 -31 L6 -18 Z', C.coin))) + circle(0, 0, 16, '#FFF0B0'),
  moon: shaped(
    'M10 -29 C-38 -26 -38 27 10 29 C28 28 30 18 27 12 C8 20 -8 4 0 -14 C4 -22 12 -26 10 -29 Z',
    '#FFF0B0',
    circle(-14, 4, 5, '#E9C97C', '') + circle(-4, 18, 4, '#E9C97C', ''),
  ),
  wave:
    path(
      'M-29 24 C-30 -10 -8 -28 14 -24 C28 -20 28 -4 16 -4 C10 -4 8 -10 12 -13 C0 -14 -6 0 4 10 C12 18 22 18 29 24 Z',
      '#3E9BE8',
    ) +
    path('M-22 18 C-22 -6 -8 -18 4 -19 C-8 -8 -12 6 -4 18 Z', '#8FD4FF', '') +
    circle(22, -24, 4, white, stroke(INK, 3)),
  dew:
    path('M-28 22 C-22 0 -2 -8 24 -4 C24 12 2 26 -28 22 Z', C.leaf) +
    line('M-24 20 C-10 14 4 8 16 2', '#1F6B48', 3) +
    path('M8 -31 C16 -18 22 -12 22 -4 C22 6 14 10 8 10 C2 10 -6 6 -6 -4 C-6 -12 0 -18 8 -31 Z', '#8FE3FF') +
    ellipse(4, -2, 3, 5, white),
  leaf:
    tube('M-24 28 C-18 14 -8 4 6 -8', '#2F8A55', 4, 6) +
    path('M-14 12 C-26 -12 0 -30 28 -29 C30 -4 14 22 -14 12 Z', C.good) +
    line('M-12 12 L16 -18 M-2 2 L12 2 M4 -5 L4 -17', '#2F8A55', 4) +
    path('M-18 14 C-30 8 -30 -2 -28 -6 C-18 -6 -14 4 -18 14 Z', C.leaf),
  grain:
    tube('M0 30 L0 -4', '#C98A2B', 4, 6) +
    each(3, i =>
      at(
        0,
        i * 12 - 6,
        path('M2 4 C2 -8 10 -14 17 -14 C18 -4 12 4 2 6 Z', C.coin) +
          path('M-2 4 C-2 -8 -10 -14 -17 -14 C-18 -4 -12 4 -2 6 Z', C.coin),
      ),
    ) +
    path('M0 -10 C-9 -18 -5 -28 0 -32 C5 -28 9 -18 0 -10 Z', C.coin),
  feather:
    path('M-22 28 C-26 2 -4 -28 26 -30 C30 -6 10 14 -10 16 Z', C.light) +
    line('M-22 28 C-10 8 4 -8 18 -22', C.steelLow, 4) +
    line('M6 -8 L16 -6 M-2 2 L8 5', C.steelLow, 4),
  coral:
    tube(
      'M0 28 L0 -10 M0 14 C-16 10 -18 0 -18 -12 M-18 -2 L-27 -10 M0 6 C14 2 16 -8 16 -18 M16 -6 L26 -12 M0 -6 L-7 -24 M0 -8 L7 -26',
      '#FF6F7D',
      7,
    ) + circle(-18, -14, 2, '#FFD0D0', ''),
  shell: shaped(
    'M-28 16 C-30 -14 -8 -28 10 -24 C28 -18 32 6 20 20 C10 30 -20 28 -28 16 Z',
    '#FFC9A8',
    line('M18 14 C24 -6 8 -18 -4 -12 C-16 -6 -12 12 0 10 C8 8 6 -2 0 -1', '#C9703F', 5),
  ),
  coal:
    path('M-24 10 L-20 -14 L-2 -26 L18 -18 L27 4 L16 24 L-12 26 Z', '#3B3A5C') +
    path('M-12 4 L-4 -12 L6 -6 L14 6 L4 16 L-6 14 Z', '#FF7A3D', '') +
    path('M-4 4 L0 -5 L6 3 L2 10 Z', '#FFE07A', ''),
  heart:
    path('M0 26 C-34 2 -28 -24 -12 -24 C-4 -24 0 -18 0 -13 C0 -18 4 -24 12 -24 C28 -24 34 2 0 26 Z', C.bad) +
    circle(-12, -10, 5, '#FFC0B8', ''),
  drop:
    path('M0 -30 C10 -14 22 -4 22 10 C22 22 12 29 0 29 C-12 29 -22 22 -22 10 C-22 -4 -10 -14 0 -30 Z', C.energy) +
    path('M-11 8 C-11 18 -4 22 2 22 C-2 18 -6 14 -6 6 Z', white, ''),
  spark: path(star(30, 0.35, 4), '#FFF0B0') + circle(0, 0, 5, white, ''),
}
