/*
 * Describes outfits in the shapes of sea, fire and sky, as functions that return SVG for the parts
 * of a figure. Their hats stand in for the profession's headgear, and each outfit also has a back
 * layer of its own, which leaves out the hair. Hat and back layer are placed around the centre of
 * the head, and what is joined later is painted on top.
 */
import { at, both, C, circle, each, line, path, rect, shade, star } from '../../art/svg'
import { BODY } from '../torso'
import { STRING } from '../weapons'
import { DYE, type Outfit, scallop } from './outfit'

/** Scallops as helmet and shield, a starfish, and the sea at the foot of the wall. */
export const shells: Outfit = {
  // Having this function at all is what counts: behindHead() takes any string it returns, so
  // neither hair nor a plume is added.
  behind: () => '',
  // Follows HELMET but without the guard over the nose, so the face stays open.
  hat: ({ cloth, trim }) =>
    path(
      'M-56 30 C-62 -34 -44 -64 0 -64 C44 -64 62 -34 56 30 L40 34 C42 14 42 0 38 -12 L-38 -12 C-42 0 -42 14 -40 34 Z',
      cloth,
    ) +
    both(circle(48, 12, 5, trim, '')) +
    at(0, -14, scallop(80, '#FF8F80', 7, 130)) +
    circle(0, -20, 9, DYE.white) +
    at(48, -30, path(star(18, 0.5), C.coin) + circle(0, 0, 4, DYE.glow, ''), 1, 14),
  // After the first Q each T mirrors the control point before it: -48, 50 becomes -16, 74, so
  // crests and troughs take turns. The line of foam repeats the wave about 4 lower.
  coat: ({ cloth, trim }) =>
    path(BODY, '#F3DDB4') +
    line('M-30 34 L30 34 M0 34 L0 8', '#C9A877', 4) +
    path('M-63 66 Q-48 50 -32 62 T0 62 T32 62 T63 66 L60 120 L-60 120 Z', cloth) +
    line('M-60 68 Q-46 54 -32 66 T0 66 T32 66 T60 68', DYE.white, 6) +
    both(at(40, 4, scallop(38, '#FF8F80', 4, 120), 1, 150)) +
    circle(0, 18, 8, trim),
  weapon: ({ trim }) =>
    path('M-8 -20 C-14 -50 8 -62 -4 -92 L2 -118 C20 -92 4 -56 9 -20 Z', DYE.ice) +
    path('M2 -22 C2 -52 14 -62 2 -112 C20 -90 4 -56 9 -20 Z', DYE.steel, '') +
    at(0, -10, scallop(22, trim, 4, 150)) +
    rect(-5, -8, 10, 24, 5, '#C97F5A'),
  shield: ({ trim }) =>
    both(path('M0 38 L20 32 L20 46 L0 48 Z', trim)) +
    at(0, 38, scallop(65, trim, 5, 76)) +
    at(0, 35, scallop(50, '#FF8F80', 5, 74)) +
    circle(0, 34, 8, DYE.white),
}

/**
 * From the outer flame to the bright core. Entries 0 and 1 colour the same entries of TONGUES.
 */
const FLAME = ['#2D6BFF', DYE.sky, DYE.ice]
const TONGUES = [
  'M-54 30 C-84 -2 -66 -30 -62 -62 C-50 -54 -46 -46 -42 -38 C-44 -66 -24 -80 -20 -106 C-4 -96 2 -84 4 -70 C12 -78 20 -90 22 -104 C46 -82 46 -62 44 -46 C52 -52 58 -58 62 -70 C78 -40 84 -4 54 30 Z',
  'M-46 20 C-64 -6 -54 -24 -50 -38 C-40 -32 -34 -26 -30 -22 C-34 -50 -18 -60 -14 -80 C-4 -70 2 -60 4 -46 C14 -54 20 -64 22 -78 C34 -60 34 -44 32 -28 C42 -32 50 -38 54 -46 C62 -22 62 0 46 20 Z',
]

/** The stove itself: plates of iron, a grate, and blue fire that comes out above. */
export const furnace: Outfit = {
  behind: () => path(TONGUES[0], FLAME[0]) + path(TONGUES[1], FLAME[1], ''),
  hat: ({ cloth, trim }) =>
    path('M-52 -6 L-50 -36 C-20 -46 20 -46 50 -36 L52 -6 C24 -18 -24 -18 -52 -6 Z', cloth) +
    each(5, i => line(`M${i * 14 - 28} -36 L${i * 13 - 26} -22`, FLAME[2], 5)) +
    both(circle(43, -21, 4, trim, '')),
  // The fire lies in a circle of radius 23 on a disc of 32, and the bars are painted last to make
  // the grate. At x 10 that circle runs from about y 31 to 73, so bars from 34 to 70 stay inside
  // it.
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    both(rect(28, 6, 40, 24, 10, shade(cloth, 0.18)) + circle(48, 18, 4, trim, '')) +
    circle(0, 52, 32, trim) +
    circle(0, 52, 23, FLAME[0]) +
    path(
      'M-16 64 C-20 50 -8 46 -6 34 C4 40 2 48 6 50 C10 46 10 42 10 38 C20 50 18 62 12 68 C4 72 -10 72 -16 64 Z',
      FLAME[2],
      '',
    ) +
    line('M-10 34 L-10 70 M0 30 L0 74 M10 34 L10 70', cloth, 4),
  weapon: ({ trim, cloth }) =>
    path(
      'M-12 -16 C-30 -40 -10 -56 -20 -80 C-8 -78 -6 -74 -4 -70 C-8 -92 2 -106 4 -126 C20 -106 16 -88 18 -76 C22 -78 24 -82 26 -88 C34 -62 14 -46 14 -16 Z',
      FLAME[0],
    ) +
    path('M-6 -16 C-16 -40 -2 -54 -4 -70 C4 -74 4 -90 6 -102 C14 -84 8 -46 8 -16 Z', FLAME[2], '') +
    rect(-26, -20, 52, 12, 4, trim) +
    rect(-6, -10, 12, 32, 4, cloth),
  grip: [165, 164, 4],
}

const bolt = path('M8 -40 L-16 4 L-2 4 L-10 40 L18 -10 L3 -10 Z', DYE.sun)

/** A cloud before the sun for a cap, and a flash of lightning for a bow. */
export const clearSky: Outfit = {
  // Nine rays at steps of 40 degrees go once round the sun. Their feet are 38 from its centre, and
  // the disc of radius 40 is painted last to cover them.
  behind: () =>
    each(9, i => at(30, -52, path('M-8 -38 L0 -56 L8 -38 Z', C.coin), 1, i * 40)) + circle(30, -52, 40, DYE.sun),
  hat: ({ trim }) =>
    path(
      'M-62 -10 C-84 -14 -80 -44 -56 -42 C-54 -68 -22 -74 -10 -58 C4 -78 40 -70 40 -48 C62 -54 78 -34 66 -20 C62 -8 50 -8 44 -12 C20 -20 -20 -20 -44 -12 C-50 -8 -56 -8 -62 -10 Z',
      DYE.white,
    ) +
    line('M-50 -26 C-44 -32 -36 -32 -30 -26 M4 -40 C12 -48 24 -46 28 -38', DYE.rime, 5) +
    circle(-8, -32, 7, trim),
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    at(4, 76, bolt, 0.9) +
    path(
      'M-48 26 C-62 22 -56 2 -40 4 C-30 -6 30 -6 40 4 C56 2 62 22 48 26 C42 38 24 38 16 30 C8 40 -8 40 -16 30 C-24 38 -42 38 -48 26 Z',
      DYE.white,
    ) +
    circle(0, 24, 7, trim),
  // The string is painted first, so that the bow and its grip lie over it.
  weapon: ({ trim }) =>
    STRING +
    path(
      'M-8 -96 L22 -62 L12 -54 L38 -14 L18 0 L38 14 L12 54 L22 62 L-8 96 L-2 62 L-11 54 L13 18 L-1 0 L13 -18 L-11 -54 L-2 -62 Z',
      DYE.sun,
    ) +
    rect(14, -15, 16, 30, 6, trim),
}
