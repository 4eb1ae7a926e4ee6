/*
 * Describes outfits as records of small drawing functions, which take the traits of a figure and
 * return SVG for one part of it. headgear() calls hat in place of the profession's headgear, and
 * behindHead() calls behind in place of the hair and the profession's own back part. Cloth and
 * trim follow the figure, while leather, stone and the dyes stay fixed. Within a function the
 * pieces are joined from the lowest to the topmost.
 */
import { at, both, C, circle, each, INK, line, path, rect, shade, tube } from '../../art/svg'
import { hairBehind } from '../head'
import { BODY } from '../torso'
import { bow } from '../weapons'
import { DYE, type Outfit } from './outfit'

const LEATHER = '#A5683A'
const STONE = '#B9BFCC'

/** A leather apron with tools, goggles, and a hammer of stone. */
export const mason: Outfit = {
  hat: ({ cloth, trim }) =>
    path('M-50 -8 C-56 -58 -26 -66 0 -66 C26 -66 56 -58 50 -8 C24 -22 -24 -22 -50 -8 Z', cloth) +
    path('M-53 -14 L-51 -32 C-20 -44 20 -44 51 -32 L53 -14 C20 -28 -20 -28 -53 -14 Z', LEATHER) +
    both(circle(21, -32, 17, trim) + circle(21, -32, 10, DYE.ice) + line('M16 -34 L21 -38', DYE.white, 4)),
  coat: ({ cloth, trim }) =>
    both(path('M30 1 C60 12 66 40 62 90 L42 90 L34 30 Z', cloth)) +
    both(line('M22 0 L30 40', INK, 15) + line('M22 0 L30 40', shade(LEATHER, -0.25), 8)) +
    path('M-34 18 L34 18 L38 50 L58 68 L62 146 L-62 146 L-58 68 L-38 50 Z', LEATHER) +
    both(circle(29, 26, 6, trim)) +
    line('M-12 44 L-12 26', C.coin, 8) +
    line('M4 44 L4 22', C.steel, 6) +
    path('M-26 46 L26 46 L24 76 L-24 76 Z', shade(LEATHER, -0.22)),
  weapon: ({ trim }) =>
    rect(-6, -84, 12, 112, 5, DYE.wood) +
    path('M-46 -114 L-38 -122 L20 -122 L26 -114 L24 -74 L-42 -72 L-48 -80 Z', STONE) +
    path('M-48 -80 L-44 -90 L26 -92 L24 -74 L-42 -72 Z', shade(STONE, -0.22), '') +
    line('M-34 -112 L-26 -104 L-32 -96', shade(STONE, -0.4), 3.5) +
    rect(-12, -125, 24, 56, 4, trim),
  weaponSize: 0.85,
  grip: [166, 158, 4],
}

/** Full plate with great horns, prayer beads, and a pilgrim's staff whose rings sound at each step. */
export const pilgrim: Outfit = {
  // Returns the horns without hairBehind(), so no hair shows behind this helmet.
  behind: () =>
    both(
      path('M40 -38 C64 -40 74 -64 60 -102 C94 -84 98 -26 50 -12 Z', DYE.glow) +
        line('M72 -76 L83 -75 M70 -56 L83 -50', '#B79B6E', 4),
    ),
  hat: ({ cloth, trim }) =>
    path(
      'M-58 34 C-66 -36 -44 -70 0 -70 C44 -70 66 -36 58 34 L36 44 C42 20 42 2 38 -10 L8 -12 L5 12 L-5 12 L-8 -12 L-38 -10 C-42 2 -42 20 -36 44 Z',
      cloth,
    ) +
    path('M-10 -78 L10 -78 L9 -12 L0 2 L-9 -12 Z', trim) +
    both(line('M14 -22 C26 -26 38 -24 46 -16', trim, 6) + circle(50, 14, 5, trim, '')),
  coat: ({ cloth, trim }) =>
    path('M-40 4 L40 4 L48 124 L-48 124 Z', cloth) +
    path('M-12 44 L12 44 L12 124 L-12 124 Z', DYE.wine) +
    path('M0 62 L8 76 L0 90 L-8 76 Z', trim, '') +
    both(
      path('M28 44 C20 8 42 -10 60 0 C78 10 84 36 75 50 C58 42 44 40 28 44 Z', cloth) +
        line('M34 36 C48 30 62 32 75 40', trim, 6) +
        path('M52 -4 L64 -22 L70 6 Z', trim),
    ) +
    each(9, i => {
      // Spreads nine beads over the lower half of an ellipse, as y grows downwards. Bead 0 stands
      // at 10 degrees, at 33, 13, and each next one 20 degrees further. Bead 4 comes to 90
      // degrees, at 0, 46, and is the large one in the middle.
      const angle = ((i + 0.5) / 9) * Math.PI
      return circle(
        Math.round(Math.cos(angle) * 34),
        Math.round(6 + Math.sin(angle) * 40),
        i === 4 ? 10 : 7.5,
        i === 4 ? trim : DYE.wood,
      )
    }),
  // The small rings are arcs that end 1 unit beside their start, since SVG draws nothing for an
  // arc whose ends coincide.
  weapon: ({ trim }) =>
    rect(-5, -84, 10, 118, 5, DYE.wood) +
    tube('M0 -84 C-26 -92 -22 -122 0 -132 C22 -122 26 -92 0 -84', trim, 7) +
    both(tube('M17 -96 a7 7 0 1 0 1 0', DYE.glow, 4, 5)) +
    path('M0 -124 L9 -110 L0 -92 L-9 -110 Z', DYE.red),
  grip: [160, 164, 3],
  shield: ({ cloth, level, trim }) =>
    path('M-35 -38 L35 -38 L36 24 L0 48 L-36 24 Z', level ? shade(trim, 0.3) : C.coin) +
    path('M-26 -29 L26 -29 L27 18 L0 36 L-27 18 Z', cloth, '') +
    each(8, i => at(0, 0, path('M-5 -12 L0 -24 L5 -12 Z', DYE.glow, ''), 1, i * 45)) +
    circle(0, 0, 11, DYE.wine),
}

/**
 * The root is at 0, 0 and the tip at y 50, so that a feather turns about its root when it is
 * placed.
 */
const plume = path('M0 0 C-17 10 -17 32 0 50 C17 32 17 10 0 0 Z', DYE.white) + line('M0 12 L0 36', DYE.rime, 3)

/** The head of an egret for a cap, and a cloak of its feathers. */
export const egret: Outfit = {
  sleeve: '#E6F0FC',
  // Takes the place of the default back layer, so it has to add the hair itself.
  behind: t =>
    hairBehind(t) +
    path('M20 -56 C56 -70 84 -64 104 -38 C80 -48 60 -46 40 -36 Z', DYE.white) +
    path('M16 -50 C50 -56 78 -34 88 -2 C68 -26 50 -30 34 -28 Z', DYE.white),
  hat: ({ trim }) =>
    path('M-34 -46 L-90 -34 C-76 -26 -56 -22 -34 -26 Z', C.coin) +
    line('M-76 -33 L-40 -37', '#A85A10', 3) +
    path('M-50 -14 C-58 -54 -32 -78 4 -76 C40 -74 60 -44 50 -10 C24 -24 -22 -26 -50 -14 Z', DYE.white) +
    path('M-50 -42 C-40 -54 -24 -52 -16 -44 C-26 -36 -40 -36 -50 -42 Z', '#7FD3C4', '') +
    circle(-27, -46, 6.5, INK, '') +
    circle(-29, -48, 2.4, DYE.white, '') +
    path('M-50 -18 C-20 -32 24 -30 50 -14 L49 -4 C24 -20 -20 -22 -51 -8 Z', trim),
  // Rows go from the hem upwards, so that each hides the roots of the one below: feathers from y
  // 40 reach about y 97, past the roots at y 78. The negative divisors turn the tips outwards; x
  // 46 in the lowest row gives -9.2 degrees. The top row has the smallest divisor and spreads
  // most.
  coat: ({ trim }) =>
    path(BODY, DYE.rime) +
    [-46, -23, 0, 23, 46].map(x => at(x, 78, plume, [1.15, 1.2], x / -5)).join('') +
    [-54, -32, -11, 11, 32, 54].map(x => at(x, 40, plume, [1.15, 1.15], x / -4)).join('') +
    [-62, -34, 34, 62].map(x => at(x * 0.8, 6, plume, [1.2, 1.1], x / -2.4)).join('') +
    at(0, 10, plume, [1.2, 1]) +
    path('M-34 0 C-16 20 16 20 34 0 L40 12 C18 34 -18 34 -40 12 Z', trim),
  weapon: ({ trim }) => bow(DYE.white, trim),
}

/** A wolf's hide with a mane of rime, and icicles for daggers. */
export const frostMane: Outfit = {
  sleeve: DYE.rime,
  behind: () =>
    path(
      'M-40 78 L-66 70 L-62 54 L-88 44 L-74 28 L-92 8 L-76 -2 L-92 -30 L-68 -30 L-72 -60 L-48 -54 L-40 -84 L-20 -70 L0 -98 L20 -70 L40 -84 L48 -54 L72 -60 L68 -30 L92 -30 L76 -2 L92 8 L74 28 L88 44 L62 54 L66 70 L40 78 Z',
      DYE.white,
    ),
  // The ears come first, so that the hood covers their roots. The cover over the lower face has
  // the same outline as that of profession 13 in headgear(); mimic() leaves out the mouth by
  // profession, not by outfit.
  hat: ({ cloth, trim }) =>
    both(path('M18 -56 L52 -104 L62 -42 Z', cloth) + path('M34 -58 L50 -84 L54 -50 Z', '#F6C9DC', '')) +
    path(
      'M0 -74 C50 -74 68 -36 62 4 L74 22 L58 26 L64 46 L48 46 L46 62 L36 50 C52 22 44 -16 18 -24 L8 -14 L0 -26 L-8 -14 L-18 -24 C-44 -16 -52 22 -36 50 L-46 62 L-48 46 L-64 46 L-58 26 L-74 22 L-62 4 C-68 -36 -50 -74 0 -74 Z',
      cloth,
    ) +
    line('M-16 -62 L-12 -46 M0 -66 L0 -44 M16 -62 L12 -46', DYE.steel, 5) +
    path('M-46 14 C-30 22 30 22 46 14 C46 36 26 50 0 52 C-26 50 -46 36 -46 14 Z', '#3F6FA8') +
    line('M-24 32 L24 32', trim, 4),
  coat: ({ cloth, trim }) =>
    path(BODY, '#4F7DB4') +
    path(
      'M-64 20 L-50 0 L50 0 L64 20 L74 44 L54 40 L50 62 L34 46 L20 70 L4 48 L-14 70 L-26 48 L-46 62 L-50 42 L-74 44 Z',
      cloth,
    ) +
    line('M-34 22 L-30 36 M0 22 L0 34 M34 22 L30 36', DYE.steel, 5) +
    rect(-56, 92, 112, 15, 5, trim),
  weapon: ({ trim }) =>
    path('M-13 -14 L-17 -40 L-9 -46 L-8 -72 L2 -76 L10 -104 L14 -62 L12 -14 Z', DYE.ice) +
    path('M2 -14 L4 -50 L10 -96 L14 -62 L12 -14 Z', DYE.steel, '') +
    line('M-8 -26 L-6 -42', DYE.white, 4) +
    rect(-17, -18, 34, 10, 5, trim) +
    rect(-6, -9, 12, 28, 6, '#2F4F86'),
  weaponSize: 0.87,
}
