/*
 * Draws the pictures that effects are made of, as strings of SVG markup. The two tables hold a
 * drawing function for each name; bit and thing look up the colour pair of a tone and hand it over
 * as main and light, while the light shapes that need a tone read it themselves. Nothing moves
 * here: drawings lie around 0, 0 with y growing downwards, and callers shift, turn and scale them
 * through poses. Later parts of a drawing cover earlier ones, so the order of the joined strings
 * matters.
 */
import { at, C, circle, diamond, each, ellipse, glow, INK, line, path, rect, rise, star, stroke } from '../../art/svg'

/** Colours of an effect: the main one, and a lighter one beside the white core. */
const TONES = {
  light: ['#FFC94A', '#FFF0B0'],
  fire: ['#FF7A3D', '#FFD36B'],
  blueFire: ['#4F8CFF', '#A9E8FF'],
  water: ['#39A9F0', '#A9E8FF'],
  ice: ['#7FD4FF', '#E6F8FF'],
  wind: ['#7FE3D2', '#E2FFF6'],
  storm: ['#FFE04A', '#FFFBD0'],
  azure: ['#55C8FF', '#F0FBFF'],
  leaf: ['#74C95A', '#D8F7A8'],
  heal: ['#74D67F', '#DCFFD0'],
  stone: ['#C9A57A', '#F3E2C4'],
  steel: ['#9FB0CE', '#EEF4FF'],
  blood: ['#F0476A', '#FFB3B8'],
  shadow: ['#7A5FD0', '#C9B6FF'],
  arcane: ['#B06BFF', '#EBD6FF'],
  poison: ['#A4D83A', '#EEFFB0'],
  moon: ['#A9B8FF', '#F4F1FF'],
  rose: ['#F4768F', '#FFD6DE'],
  smoke: ['#565C86', '#A3A9CC'],
  own: [C.own, '#D6F0FF'],
  foe: [C.foe, '#FFE0D0'],
} as const satisfies Record<string, readonly [string, string]>
export type Tone = keyof typeof TONES

const EDGE = stroke(INK, 3)

function arrowUp(a: string, b: string) {
  return path('M0 -18 L16 0 L7 0 L7 16 L-7 16 L-7 0 L-16 0 Z', a, EDGE) + path('M0 -11 L7 -3 L-7 -3 Z', b, '')
}

/** Small pictures around 0, 0 that fly, rise and fall in effects, some 30 wide. Long ones point to the left. */
const BITS = {
  diamond: (a, b) => path(diamond(10, 17), a, '') + path(diamond(5, 10), b, ''),
  spark: (a, b) => path(star(20, 0.25, 4), a, '') + path(star(11, 0.3, 4), b, ''),
  star: (a, b) => path(star(18, 0.5), a, EDGE) + path(star(8, 0.5), b, ''),
  // The longer end is on the left, so spray adds 180 degrees to the flight angle of this bit: one
  // that flies right, at angle 0, is turned by 180 to lead with that end.
  streak: (a, b) => path('M-30 0 L0 -5 L26 0 L0 5 Z', a, '') + path('M-20 0 L0 -2.5 L12 0 L0 2.5 Z', b, ''),
  dot: (a, b) => circle(0, 0, 9, a, '') + circle(-1, -1, 5, b, ''),
  drop: (a, b) =>
    path('M0 -18 C9 -5 13 1 13 7 C13 15 7 20 0 20 C-7 20 -13 15 -13 7 C-13 1 -9 -5 0 -18 Z', a, EDGE) +
    ellipse(-4, 8, 3, 6, b),
  flame: (a, b) =>
    path(
      'M2 -24 C2 -10 16 -6 15 8 C14 18 7 22 0 22 C-9 22 -15 16 -14 6 C-13 -2 -7 -2 -8 -12 C-3 -12 1 -16 2 -24 Z',
      a,
      '',
    ) + path('M1 -6 C2 2 8 4 7 11 C6 17 3 19 0 19 C-5 19 -8 15 -7 10 C-6 5 0 3 1 -6 Z', b, ''),
  shard: (a, b) => path('M0 -24 L9 -4 L5 20 L-5 20 L-9 -4 Z', a, EDGE) + path('M0 -18 L4 -3 L1 15 L-3 -3 Z', b, ''),
  // Each line passes through 0, 0, so three of them, turned by 0, 60 and 120 degrees, give six
  // arms. The first takes the light colour, the other two the main one.
  flake: (a, b) =>
    each(3, i => at(0, 0, line('M0 -18 L0 18 M-6 -16 L0 -11 L6 -16 M-6 16 L0 11 L6 16', i ? a : b, 3), 1, i * 60)),
  leaf: (a, b) =>
    path('M-17 6 C-15 -12 4 -17 18 -12 C17 6 0 17 -17 6 Z', a, EDGE) + line('M-13 5 C-3 2 5 -3 12 -8', b, 3),
  rock: (a, b) =>
    path('M-15 8 L-11 -10 L3 -15 L15 -5 L13 10 L-3 15 Z', a, EDGE) + path('M-9 -7 L2 -11 L9 -4 L-2 -1 Z', b, ''),
  plus: (a, b) => path('M-5 -15 H5 V-5 H15 V5 H5 V15 H-5 V5 H-15 V-5 H-5 Z', a, EDGE) + rect(-2, -10, 4, 20, 2, b, ''),
  up: arrowUp,
  down: (a, b) => at(0, 0, arrowUp(a, b), 1, 180),
  note: (a, b) => line('M-6 12 L-6 -14 L12 -18 L12 8', a, 5) + ellipse(-11, 13, 8, 6, a) + ellipse(7, 9, 8, 6, b),
  moon: (a, b) =>
    path('M7 -18 C-14 -16 -20 6 -5 16 C4 21 14 16 17 9 C4 12 -5 -4 7 -18 Z', b, EDGE) + circle(13, -5, 3, a, ''),
  // Four bars through the middle, 45 degrees apart, give eight teeth that reach out to 17. The
  // disc of radius 11 has no outline and comes after the bars, so it hides the edges where they
  // cross.
  gear: (a, b) =>
    each(4, i => at(0, 0, rect(-4, -17, 8, 34, 2, a, EDGE), 1, i * 45)) +
    circle(0, 0, 11, a, '') +
    circle(0, 0, 5, b, EDGE),
  heart: (a, b) =>
    path('M0 18 C-28 0 -18 -20 -7 -17 C-3 -16 0 -11 0 -9 C0 -11 3 -16 7 -17 C18 -20 28 0 0 18 Z', a, EDGE) +
    ellipse(-8, -7, 4, 5, b),
  puff: (a, b) => circle(0, 0, 26, a, 'opacity=".75"') + circle(-6, -6, 15, b, 'opacity=".6"'),
  mute: (a, b) => path('M-20 -16 H20 V10 H2 L-8 20 L-8 10 H-20 Z', b, EDGE) + line('M-7 -10 L7 4 M7 -10 L-7 4', a, 5),
  // The same path is drawn twice to get an outline: 11 wide in ink, then 5 wide in colour, which
  // leaves 3 of ink on either side, as wide as EDGE.
  zed: (a, b) =>
    line('M-9 -11 L9 -11 L-9 11 L9 11', INK, 11) + line('M-9 -11 L9 -11 L-9 11 L9 11', b, 5) + circle(0, 0, 1, a, ''),
} satisfies Record<string, (main: string, light: string) => string>
export type Bit = keyof typeof BITS
/**
 * For example, bit('dot', 'fire') calls dot with '#FF7A3D' and '#FFD36B'. The cast only widens the
 * literal colours to two strings for the spread.
 */
export const bit = (kind: Bit, tone: Tone) => BITS[kind](...(TONES[tone] as readonly [string, string]))

/**
 * Only the trail and the vanes take the tone; shaft and head keep fixed colours. The trail comes
 * first so that the shaft covers it, and it widens to the right, behind an arrow that flies left.
 * The lower vane is the upper one mirrored by a y scale of -1.
 */
function arrow(a: string, b: string) {
  const vane = path('M28 -2 L46 -13 L54 -13 L40 -2 Z', b, EDGE)
  return (
    path('M-10 0 L60 -9 L60 9 Z', a, 'opacity=".4"') +
    rect(-26, -3, 66, 6, 3, '#9A6238', EDGE) +
    path('M-48 0 L-24 -11 L-28 0 L-24 11 Z', C.steel, EDGE) +
    vane +
    at(0, 0, vane, [1, -1])
  )
}

/** Larger things, some 80 to 140 wide: thrown ones point to the left, others stand upright on 0, 0. */
const THINGS = {
  arrow,
  hook: (a, b) => arrow(a, b) + line('M-24 -9 L-12 -18 M-24 9 L-12 18', C.steel, 5),
  dagger: (a, b) =>
    path('M-8 0 L56 -8 L56 8 Z', a, 'opacity=".4"') +
    path('M-46 2 C-30 -12 -8 -12 8 -8 L8 8 L-14 8 Z', C.steel, EDGE) +
    rect(8, -12, 7, 24, 3, a, EDGE) +
    rect(15, -5, 20, 10, 4, b, EDGE),
  ball: (a, b) =>
    path('M0 -14 L74 0 L0 14 Z', a, 'opacity=".45"') + circle(0, 0, 17, '#3A3F66', EDGE) + circle(-6, -6, 5, b, ''),
  shell: (a, b) =>
    path('M10 -11 L84 0 L10 11 Z', a, 'opacity=".45"') +
    path('M-34 0 C-26 -13 -10 -14 14 -13 L14 13 C-10 14 -26 13 -34 0 Z', C.steel, EDGE) +
    rect(2, -14, 8, 28, 2, b, EDGE),
  axe: (a, b) =>
    rect(-4, -34, 8, 72, 4, '#9A6238', EDGE) +
    path('M-3 -30 C-22 -40 -34 -26 -36 -10 C-24 -14 -12 -12 -3 -8 Z', C.steel, EDGE) +
    path('M3 -30 C22 -40 34 -26 36 -10 C24 -14 12 -12 3 -8 Z', b, EDGE) +
    circle(0, -20, 5, a, ''),
  hammer: (a, b) =>
    rect(-4, -20, 8, 58, 4, '#9A6238', EDGE) + rect(-28, -38, 56, 28, 7, a, EDGE) + rect(-22, -33, 44, 7, 3, b, ''),
  potion: (a, b) =>
    path('M-8 -26 H8 V-10 C26 -2 28 30 0 30 C-28 30 -26 -2 -8 -10 Z', '#E8F4FF', EDGE) +
    path('M-19 8 C-8 2 8 14 19 8 C20 22 12 26 0 26 C-12 26 -20 22 -19 8 Z', a, '') +
    rect(-9, -34, 18, 10, 3, '#9A6238', EDGE) +
    circle(-5, 14, 3, b, ''),
  mine: (a, b) =>
    each(4, i => at(0, 0, rect(-4, -27, 8, 54, 3, C.steelLow, EDGE), 1, i * 45)) +
    circle(0, 0, 19, '#3A3F66', EDGE) +
    circle(0, 0, 9, a, EDGE) +
    circle(-2, -2, 4, b, ''),
  wave: (a, b) =>
    path('M-46 26 C-58 -18 -22 -42 10 -28 C-14 -26 -18 -8 -4 0 C14 10 44 10 66 26 Z', a, EDGE) +
    line('M-34 16 C-38 -8 -22 -22 -8 -22 M-16 16 C-18 8 -16 4 -12 2', b, 5),
  drum: (a, b) =>
    path('M-30 -14 L-24 20 C-12 28 12 28 24 20 L30 -14 Z', a, EDGE) +
    ellipse(0, -14, 30, 11, '#FFF3D9', EDGE) +
    line('M-26 -2 L-16 20 L-5 1 L5 22 L15 1 L23 18', b, 3),
  umbrella: (a, b) =>
    line('M0 -70 L0 0', INK, 11) +
    line('M0 -70 L0 0', '#9A6238', 4) +
    path(
      'M-62 -62 C-54 -112 54 -112 62 -62 C48 -74 34 -74 22 -62 C12 -74 -12 -74 -22 -62 C-34 -74 -48 -74 -62 -62 Z',
      a,
      EDGE,
    ) +
    line('M-34 -88 C-22 -98 -10 -100 0 -100', b, 5),
  // Five bars stand 24 apart, centred on x -48, -24, 0, 24 and 48, with their points on y 0. The
  // crossbars at y -104, -70 and -36 come last and lie over them.
  gate: (a, b) =>
    each(5, i => path(`M${i * 24 - 54} -112 H${i * 24 - 42} V-12 L${i * 24 - 48} 0 L${i * 24 - 54} -12 Z`, a, EDGE)) +
    each(3, i => rect(-62, -104 + i * 34, 124, 11, 4, b, EDGE)),
  // The tip is at -10, 0, so the landing pose of strike at 0, 0 puts it on the floor, with the
  // rest reaching 270 up.
  bolt: (a, b) =>
    path('M26 -270 L-34 -168 L2 -174 L-30 -84 L6 -92 L-10 0 L50 -130 L14 -122 L48 -208 L12 -202 L58 -270 Z', a, EDGE) +
    path('M34 -262 L-14 -182 L20 -188 L-10 -102 L24 -110 L6 -42 L36 -120 L2 -112 L34 -198 L-2 -192 L48 -262 Z', b, ''),
  beam: (a, b) =>
    path('M-46 -270 L46 -270 L34 0 L-34 0 Z', rise(a), 'opacity=".65"') +
    path('M-24 -270 L24 -270 L17 0 L-17 0 Z', rise(b), ''),
  pointer: (a, b) => path('M-17 -34 H17 V0 H36 L0 40 L-36 0 H-17 Z', a, EDGE) + line('M-7 -24 V6', b, 6),
  anvil: (a, b) =>
    path('M-50 -70 L50 -70 L40 -14 L24 0 L-24 0 L-40 -14 Z', a, EDGE) +
    path('M-38 -60 L38 -60 L32 -44 L-32 -44 Z', b, ''),
} satisfies Record<string, (main: string, light: string) => string>
export type Thing = keyof typeof THINGS
export const thing = (kind: Thing, tone: Tone) => THINGS[kind](...(TONES[tone] as readonly [string, string]))

// ---- light without outline

export const core = () => glow(0, 0, 40, 40, '#FFFFFF', 0.85)
export const halo = (tone: Tone) =>
  circle(0, 0, 34, TONES[tone][0], 'opacity=".4"') + circle(0, 0, 22, TONES[tone][1], 'opacity=".7"')
/**
 * Two strokes share one radius: the light one takes 35 percent of the width, 3.15 of 9, so the
 * main colour shows on both sides of it. At the final scale of a usual burst, 1.35 * 1.6 = 2.16,
 * the radius of 46 grows to about 99.
 */
export const ring = (tone: Tone, width = 9) =>
  circle(0, 0, 46, 'none', stroke(TONES[tone][0], width)) +
  circle(0, 0, 46, 'none', stroke(TONES[tone][1], width * 0.35))
export const floorRing = (tone: Tone, width = 8) => {
  const oval = (colour: string, w: number) => ellipse(0, 0, 66, 23, 'none', stroke(colour, w))
  return (
    ellipse(0, 0, 66, 23, TONES[tone][0], 'opacity=".25"') +
    oval(TONES[tone][0], width) +
    oval(TONES[tone][1], width * 0.35)
  )
}
/**
 * Takes only the main colour of the tone, as the inner blade is white. The arc bulges upwards, and
 * slash flips every second one with a negative y scale.
 */
export const crescent = (tone: Tone) =>
  path('M-66 26 C-40 -34 34 -40 70 4 C30 -18 -22 -14 -66 26 Z', TONES[tone][0], '') +
  path('M-44 10 C-22 -20 28 -26 56 -4 C24 -14 -14 -12 -44 10 Z', '#FFFFFF', '')
export const claw = (tone: Tone) =>
  path('M-58 -8 C-20 -16 20 -12 62 12 C20 8 -20 6 -58 -8 Z', TONES[tone][0], '') +
  path('M-36 -6 C-10 -9 14 -6 40 5 C12 3 -12 1 -36 -6 Z', '#FFFFFF', '')
/**
 * Centred on 0, 0, so it reaches 84 below that point as well as above. The fill is faint to keep
 * what lies behind it visible.
 */
export const dome = (tone: Tone) =>
  ellipse(0, 0, 70, 84, TONES[tone][0], 'opacity=".3"') +
  ellipse(0, 0, 70, 84, 'none', stroke(TONES[tone][0], 7)) +
  ellipse(0, 0, 70, 84, 'none', stroke(TONES[tone][1], 2.5)) +
  line('M-46 -36 C-36 -58 -18 -68 0 -70', '#FFFFFF', 7)
