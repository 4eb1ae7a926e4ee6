/*
 * Builds the SVG markup of four costumes that stand in for a hero's usual hat, coat, weapon and
 * back of the head. The drawing functions take the hero's traits where they need them and return a
 * string, mostly by joining shapes with plus. Shapes joined later lie on top, so the order of the
 * terms decides what covers what. Negative y is upwards.
 */
import { at, both, C, circle, each, INK, line, path, rect, shade, star, stroke, tube } from '../../art/svg'
import { hairBehind } from '../head'
import { BODY } from '../torso'
import { DYE, type Outfit } from './outfit'

const BRASS = '#E9B243'

/** Polished brass with rivets and a gauge, and the brush that it was painted with. */
export const brass: Outfit = {
  behind: hairBehind,
  // An empty last argument leaves a shape without an outline, as for the light patch here. The
  // rivets fall at x -44, -22, 0, 22 and 44, halfway down the rim.
  hat: ({ trim }) =>
    path('M-46 -22 C-46 -84 46 -84 46 -22 Z', BRASS) +
    path('M-30 -30 C-30 -54 -20 -64 -6 -68 L4 -68 C-10 -60 -16 -48 -16 -30 Z', DYE.glow, '') +
    rect(-9, -84, 18, 14, 5, trim) +
    rect(-56, -32, 112, 16, 8, trim) +
    each(5, i => circle(i * 22 - 44, -24, 3, '#7A4510', '')) +
    path(star(17, 0.28, 4, 34, -60), DYE.white, stroke(INK, 3)),
  // The gauge is centred at y 46, where a portrait cuts the body off, so its upper half with the
  // raised needle is what shows there.
  coat: ({ trim }) =>
    path(BODY, BRASS) +
    path('M-50 34 C-46 18 -38 10 -30 8 L-18 8 C-34 20 -40 60 -40 118 L-54 118 C-56 84 -56 56 -50 34 Z', DYE.glow, '') +
    circle(4, 46, 27, trim) +
    circle(4, 46, 19, DYE.cream) +
    line('M4 46 L14 34', DYE.red, 5) +
    both(rect(34, 4, 32, 24, 11, shade(BRASS, 0.2)) + circle(46, 100, 4, '#7A4510', '')),
  // The paint repeats the upper contour of the bristles below it, so a change to the tip has to be
  // made in both paths.
  weapon: ({ trim }) =>
    rect(-6, -46, 12, 74, 6, DYE.red) +
    rect(-24, -66, 48, 24, 6, trim) +
    path('M-24 -66 L-24 -104 C-18 -112 -14 -120 -4 -114 C4 -126 14 -116 24 -110 L24 -66 Z', DYE.glow) +
    path(
      'M-24 -88 L-24 -104 C-18 -112 -14 -120 -4 -114 C4 -126 14 -116 24 -110 L24 -84 C20 -74 14 -82 8 -82 C2 -82 2 -70 -4 -72 C-10 -74 -10 -88 -24 -88 Z',
      C.coin,
    ) +
    line('M-14 -100 L-14 -92 M-4 -104 L-4 -100', DYE.glow, 5),
  weaponSize: 0.85,
  grip: [164, 160, 4],
}

/**
 * Looked up by the last number of the rows below, which therefore has to stay between 0 and 3.
 */
const FETE = [DYE.sun, DYE.sky, '#FF7FB0', DYE.green]

/** A mortar on the head that has just fired confetti, crackers, and a hammer with a fuse. */
export const salute: Outfit = {
  behind: t =>
    hairBehind(t) +
    [
      [-30, -102, 0, 0],
      [-8, -107, 40, 1],
      [16, -107, 70, 2],
      [40, -101, 20, 3],
      [58, -84, 55, 0],
      [52, -62, 10, 1],
    ]
      .map(([x, y, lean, i]) => at(x, y, rect(-7, -5, 14, 10, 2, FETE[i], stroke(INK, 3)), 1, lean))
      .join(''),
  // The remainder by 3 is zero for the first and last dot, so these stay at y -25 while the two
  // between rise to -28 and follow the bend of the band.
  hat: ({ trim }) =>
    path('M-18 -30 L-20 -82 L20 -82 L18 -30 Z', DYE.red) +
    path('M-12 -40 L-13 -76 L-5 -76 L-5 -40 Z', '#FF8A72', '') +
    rect(-26, -94, 52, 15, 6, trim) +
    rect(-21, -60, 42, 10, 3, trim) +
    path('M-51 -14 L-49 -36 C-20 -44 20 -44 49 -36 L51 -14 C24 -24 -24 -24 -51 -14 Z', C.coin) +
    each(4, i => circle(i * 26 - 39, -25 - (i % 3 ? 3 : 0), 5, DYE.red, '')),
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    both(rect(34, 4, 32, 24, 11, trim)) +
    line('M-30 10 C-10 46 20 70 44 112', '#8A2B3A', 5) +
    each(4, i =>
      at(
        i * 20 - 20,
        32 + i * 22,
        rect(-15, -7, 30, 15, 4, DYE.red) + rect(-15, -7, 8, 15, 3, DYE.sun),
        1,
        i % 2 ? 34 : -18,
      ),
    ),
  // The fuse ends at -62, -112 and the spark sits on that same point, so they have to move
  // together.
  weapon: ({ trim }) =>
    rect(-6, -80, 12, 108, 5, DYE.glow) +
    tube('M-42 -96 C-54 -96 -52 -112 -62 -112', DYE.glow, 4, 5) +
    at(-62, -112, path(star(12, 0.4, 6), DYE.sun)) +
    rect(-46, -118, 70, 44, 8, DYE.red) +
    path('M-46 -84 L24 -84 L24 -80 C24 -76 20 -74 16 -74 L-38 -74 C-42 -74 -46 -78 -46 -82 Z', DYE.wine, '') +
    rect(-36, -121, 13, 50, 3, trim) +
    rect(3, -121, 13, 50, 3, trim),
  weaponSize: 0.85,
  grip: [168, 148, 4],
}

/** A tube of glass with light in it: its glow, the gas, and the brightest line. */
const neon = (d: string, colour: string, width = 8) =>
  line(d, shade(colour, -0.55), width * 2.2) + line(d, colour, width) + line(d, shade(colour, 0.75), width * 0.35)
const PINK = '#FF4FB8'
const CYAN = '#2FE6FF'

/** Signs over a dark street: horns, collar and moon are bent from glowing glass. */
export const neonTubes: Outfit = {
  behind: () => '',
  // The horns come before the band, which hides their roots at y -40.
  hat: ({ trim }) =>
    both(neon('M26 -40 C26 -66 58 -62 46 -98', PINK, 9)) +
    path('M-50 -14 L-48 -38 C-20 -48 20 -48 48 -38 L50 -14 C24 -24 -24 -24 -50 -14 Z', '#251B52') +
    neon('M-34 -30 C-12 -36 12 -36 34 -30', CYAN, 6) +
    circle(0, -34, 7, trim),
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    neon('M-42 12 L0 44 L42 12', CYAN) +
    neon('M-44 42 L0 76 L44 42', PINK) +
    neon('M-44 74 L0 108 L44 74', DYE.sun) +
    circle(0, 18, 8, trim),
  weapon: ({ trim }) =>
    rect(-5, -70, 10, 144, 5, '#3A2F72') +
    neon('M20 -86 C-10 -76 -30 -104 -8 -130 C-10 -108 2 -98 20 -100 Z', CYAN, 8) +
    neon('M12 -122 L12 -121', PINK, 11) +
    rect(-11, -72, 22, 12, 5, trim),
  grip: [163, 156, 2],
}

const NAVY = '#1F3C88'
/**
 * Shank, stock, curved arms and ring in one path. The ring's arc stops 0.1 short of its start
 * because SVG leaves out an arc whose two ends coincide.
 */
const ANCHOR = 'M0 -46 L0 -16 M-7 -38 L7 -38 M-13 -27 C-12 -12 12 -12 13 -27 M0 -46 a5 5 0 1 0 -0.1 0'

/** A sailor's cap and collar, and a bow with the flukes of an anchor. */
export const navy: Outfit = {
  behind: () => path('M44 -20 L86 -8 L76 2 L88 16 L46 0 Z', NAVY),
  // The anchor is drawn 11 wide in ink and then 5 wide in trim, which leaves an ink edge of 3 on
  // either side.
  hat: ({ trim }) =>
    path('M-66 -46 C-66 -86 66 -86 66 -46 C60 -34 -60 -34 -66 -46 Z', DYE.white) +
    line('M-40 -62 C-20 -72 20 -72 40 -62', DYE.rime, 4) +
    path('M-52 -14 L-54 -42 C-20 -50 20 -50 54 -42 L52 -14 C24 -24 -24 -24 -52 -14 Z', NAVY) +
    circle(0, -80, 9, DYE.red) +
    line(ANCHOR, INK, 11) +
    line(ANCHOR, trim, 5),
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    path('M-18 2 L0 56 L18 2 Z', DYE.white) +
    line('M-10 20 L10 20 M-6 34 L6 34', DYE.sky, 5) +
    both(path('M20 0 L60 20 L56 48 L0 62 Z', NAVY) + line('M24 8 L52 24 L49 42 L10 54', DYE.white, 4)) +
    path('M-14 62 L14 62 L22 92 L0 78 L-22 92 Z', DYE.red) +
    circle(0, 64, 9, trim),
  // The string comes first so that the tips of the bow cover its ends.
  weapon: ({ trim }) =>
    line('M-6 -84 L-6 84', DYE.white, 3) +
    path(
      'M-18 -94 L14 -84 L6 -72 C44 -42 44 42 6 72 L14 84 L-18 94 L-12 62 L-4 70 C18 40 18 -40 -4 -70 L-12 -62 Z',
      DYE.steel,
    ) +
    line('M20 -44 C32 -16 32 16 20 44', DYE.white, 4) +
    rect(18, -15, 16, 30, 6, trim),
}
