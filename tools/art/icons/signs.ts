/*
 * Draws interface signs, attributes, card rules and adventure events as SVG strings, partly by
 * scaling down finished icons from gear and screens. Those are read while this module loads, so
 * both modules must have finished first; an import from either of them back to this one would make
 * a cycle that can break loading. Constants used by the object stand above it for the same reason,
 * while the two function declarations at the end are hoisted and may follow it. index.ts spreads
 * this set last, so a key used here wins over the same key in any other set.
 */
import {
  at,
  both,
  C,
  circle,
  diamond,
  ellipse,
  fade,
  INK,
  line,
  path,
  rect,
  star,
  stroke,
  text,
  tube,
  turn,
} from '../svg'
import { gear } from './gear'
import { screens } from './screens'

const white = '#FFFFFF'
/**
 * Strokes the same circle twice: INK at width + 8, then the colour on top, which leaves a dark
 * edge of 4 inside and outside. For range, radius 21 and width 4 give ink from 15 to 27 and colour
 * from 19 to 23. Without cx and cy the centre is 0, 0. The dash text goes into both tags as it
 * stands, so it must be a complete attribute.
 */
const ring = (radius: number, colour: string, width: number, dash = '') =>
  `<circle r="${radius}" fill="none" stroke="${INK}" stroke-width="${width + 8}" ${dash}/><circle r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}" ${dash}/>`
/**
 * The one triangle behind down, up, left and right, turned about 0, 0. Its tip at 0, 17 moves to
 * -17, 0 after a turn of 90, which is why left takes 90 and right -90.
 */
const arrowDown = 'M-24 -13 L24 -13 L0 17 Z'
/**
 * Takes the drawing first, whereas at takes the position first. The calls below each pass their
 * own scale: in critHurt 0.62 brings the sword tips from 31 to about 19 from the centre, so the
 * burst still shows around them.
 */
const small = (inner: string, x: number, y: number, scale = 0.6) => at(x, y, inner, scale)
/** A letter on a disc: the sign of a provider with which the player can sign in. */
const initial = (letter: string, colour: string) => circle(0, 0, 28, colour) + text(0, 0, letter, 38, white)
/**
 * The second arc and head are the first with every coordinate negated, a half turn about the
 * centre, so edit them in pairs. The heads are painted last to cover the ends of the arcs. The
 * object uses shorthand, so renaming this constant renames the icon.
 */
const cycle =
  tube('M-20 -8 C-14 -26 12 -28 20 -10 M20 8 C14 26 -12 28 -20 10', C.energy, 6) +
  path('M28 -18 L25 3 L9 -8 Z', C.energy) +
  path('M-28 18 L-25 -3 L-9 8 Z', C.energy)
/**
 * Both heads sit 6 to the left of their stems and are painted after them, hiding the stem ends. In
 * musicOff only the note is faded; the red stroke is added outside fade and keeps its full
 * strength.
 */
const note =
  tube('M-10 18 L-10 -20 L18 -26 L18 12', C.coin, 5) +
  ellipse(-16, 19, 9, 7, C.coin, stroke(INK, 4)) +
  ellipse(12, 13, 9, 7, C.coin, stroke(INK, 4))
/**
 * Shared by sound and soundOff, so the two states keep the same outline and swapping one for the
 * other doesn't shift the picture.
 */
const speaker =
  path('M-28 -10 L-16 -10 L-2 -24 L-2 24 L-16 10 L-28 10 Z', C.coin) +
  tube('M8 -10 C14 -4 14 4 8 10 M15 -19 C26 -8 26 8 15 19', C.light, 4, 6)
/**
 * Background of crit and critHurt. It has to come first in both, or it would cover the bolt or the
 * swords.
 */
const burst = path(star(31, 0.55, 8), C.bad)

/** Signs of the interface, attributes and single words of the rules. */
export const signs = {
  lock:
    line('M-11 -4 L-11 -12 C-11 -28 11 -28 11 -12 L11 -4', INK, 12) +
    line('M-11 -4 L-11 -12 C-11 -28 11 -28 11 -12 L11 -4', C.steelLow, 5) +
    rect(-19, -6, 38, 32, 7, C.coin) +
    circle(0, 7, 5, INK, '') +
    line('M0 8 L0 16', INK, 5),
  close: tube('M-15 -15 L15 15 M15 -15 L-15 15', C.light, 8, 8),
  check: tube('M-19 1 L-6 15 L20 -14', C.good, 9, 8),
  plus: tube('M0 -18 L0 18 M-18 0 L18 0', C.light, 9, 8),
  minus: tube('M-18 0 L18 0', C.light, 9, 8),
  down: path(arrowDown, C.coin),
  up: turn(180, path(arrowDown, C.coin)),
  left: turn(90, path(arrowDown, C.coin)),
  right: turn(-90, path(arrowDown, C.coin)),
  back: tube('M20 0 L-16 0 M0 -18 L-18 0 L0 18', C.light, 8, 8),
  question: tube('M-12 -10 C-12 -28 14 -28 14 -11 C14 0 0 0 0 10', C.light, 8, 8) + circle(0, 23, 6, C.light),
  info: circle(0, -20, 7, C.light) + tube('M0 -4 L0 22', C.light, 9, 8),
  search:
    tube('M10 10 L24 24', C.wood, 7, 8) +
    circle(-5, -5, 20, C.coin) +
    circle(-5, -5, 13, '#BFEFFF') +
    line('M-12 -6 C-11 -11 -8 -13 -4 -13', white, 4),
  cycle,
  share:
    tube('M16 -18 L-16 0 L16 18', C.light, 5) +
    circle(17, -18, 9, C.coin) +
    circle(-17, 0, 9, C.coin) +
    circle(17, 18, 9, C.coin),
  paste:
    rect(-22, -24, 38, 48, 5, C.wood) +
    rect(-12, -30, 18, 11, 4, C.coin) +
    rect(-10, -12, 36, 40, 4, '#FFFFFF') +
    line('M-2 -2 L18 -2 M-2 8 L18 8 M-2 18 L10 18', C.line, 4),
  pencil: turn(
    45,
    rect(-7, -28, 14, 10, 3, C.bad) + rect(-7, -18, 14, 32, 0, C.coin) + path('M-7 14 L7 14 L0 30 Z', C.paper),
  ),
  trash:
    rect(-18, -12, 36, 40, 5, C.steelLow) +
    rect(-23, -21, 46, 9, 4, C.steel) +
    rect(-7, -29, 14, 8, 3, C.steel) +
    line('M-7 -3 L-7 18 M7 -3 L7 18', INK, 4),
  phone: rect(-16, -29, 32, 58, 7, '#3A4AA0') + rect(-11, -21, 22, 36, 2, C.energy, '') + circle(0, 22, 3, white, ''),
  person: circle(0, -11, 14, '#FFDDBF') + path('M-25 28 C-25 2 25 2 25 28 Z', C.energy),
  addPerson: fadePerson(),
  letterT: initial('T', '#2FA58B'),
  letterA: initial('A', '#5C6E96'),
  letterF: initial('F', '#4478E6'),
  letterG: initial('G', '#D1495F'),
  music: note,
  musicOff: fade(0.55, note) + tube('M-24 -24 L24 24', C.bad, 6),
  sound: speaker,
  soundOff: fade(0.55, speaker) + tube('M-24 -24 L24 24', C.bad, 6),
  clock: circle(0, 0, 25, C.paper) + line('M0 -13 L0 1 L9 7', INK, 5),
  hourglass:
    path(
      'M-16 -24 L16 -24 C16 -8 4 -4 4 0 C4 4 16 8 16 24 L-16 24 C-16 8 -4 4 -4 0 C-4 -4 -16 -8 -16 -24 Z',
      '#E4F7FF',
    ) +
    path('M-10 -12 L10 -12 L0 -2 Z M-12 22 C-10 12 10 12 12 22 Z', C.coin, '') +
    rect(-21, -29, 42, 8, 4, C.wood) +
    rect(-21, 21, 42, 8, 4, C.wood),
  swap:
    tube('M-22 -10 L14 -10 M22 10 L-14 10', C.light, 6) +
    path('M8 -24 L28 -10 L8 4 Z', C.coin) +
    path('M-8 24 L-28 10 L-8 -4 Z', C.coin),
  infinity: tube('M0 0 C-8 -14 -26 -14 -26 0 C-26 14 -8 14 0 0 C8 -14 26 -14 26 0 C26 14 8 14 0 0 Z', C.coin, 7),
  target:
    circle(0, 0, 28, C.bad) + circle(0, 0, 19, white, '') + circle(0, 0, 11, C.bad, '') + circle(0, 0, 4, white, ''),
  crown: path('M-28 -14 L-14 2 L0 -22 L14 2 L28 -14 L22 20 L-22 20 Z', C.coin) + path(diamond(6, 8, 0, 10), C.bad, ''),
  skull:
    path('M-24 -4 C-24 -36 24 -36 24 -4 C24 6 20 10 14 12 L14 24 L-14 24 L-14 12 C-20 10 -24 6 -24 -4 Z', C.light) +
    circle(-9, -3, 6.5, INK, '') +
    circle(9, -3, 6.5, INK, '') +
    line('M-5 15 L-5 23 M5 15 L5 23', INK, 4),
  // attributes
  haste: small(gear.sword, 8, 0, 0.92) + tube('M-29 -12 L-13 -12 M-31 2 L-17 2 M-27 16 L-13 16', '#D6F3FF', 4, 5),
  range:
    ring(21, C.coin, 4) +
    tube('M0 -31 L0 -14 M0 31 L0 14 M-31 0 L-14 0 M31 0 L14 0', C.light, 4, 5) +
    circle(0, 0, 4, C.bad, ''),
  hit:
    circle(-3, 3, 25, C.bad) +
    circle(-3, 3, 16, white, '') +
    circle(-3, 3, 8, C.bad, '') +
    tube('M-2 2 L20 -20', C.wood, 4, 5) +
    path('M16 -30 L30 -16 L20 -14 L14 -20 Z', C.coin),
  dodge: fade(0.45, at(-9, 0, person(C.energy))) + at(9, 0, person(C.energy)),
  crit: burst + path('M6 -18 L-12 3 L-2 3 L-6 19 L12 -5 L2 -5 Z', '#FFE26B', stroke(INK, 3)),
  critHurt: burst + small(screens.fight, 0, 0, 0.62),
  tenacity:
    path('M-26 18 L-20 -10 L-4 -26 L14 -18 L27 2 L22 22 L-12 26 Z', '#8C97B8') +
    path('M-14 -6 L-2 -18 L8 -12 L-6 0 Z', '#C5CBEA', '') +
    line('M4 2 L10 12 L4 20', INK, 4),
  pierce:
    small(gear.armour, -3, 3, 0.9) +
    turn(45, tube('M0 30 L0 -16', C.coin, 5, 6) + path('M0 -34 L11 -14 L-11 -14 Z', C.coin)),
  pierceMagic:
    small(gear.ward, -3, 3, 0.9) +
    turn(45, tube('M0 30 L0 -16', C.energy, 5, 6) + path('M0 -34 L11 -14 L-11 -14 Z', C.energy)),
  cooldown:
    circle(0, 2, 24, '#BFEFFF') +
    path('M0 2 L0 -22 C14 -22 24 -12 24 2 Z', '#2E93D6', '') +
    `<circle cy="2" r="24" fill="none" ${stroke(INK, 4)}/>` +
    line('M0 -10 L0 2 L-8 8', INK, 5) +
    rect(-6, -31, 12, 8, 3, C.coin),
  // rules of the cards
  draw:
    small(screens.deck, -4, 3, 0.92) + circle(17, -17, 12, C.good) + line('M17 -23 L17 -11 M11 -17 L23 -17', white, 4),
  drawEver:
    small(screens.deck, -4, 3, 0.92) +
    circle(17, -17, 12, C.coin) +
    line('M17 -17 C13 -23 8 -20 10 -17 C12 -13 15 -14 17 -17 C20 -22 25 -20 24 -17 C22 -13 19 -14 17 -17', INK, 3),
  // the adventure's events
  portal:
    path('M-26 28 L-26 -4 C-26 -40 26 -40 26 -4 L26 28 Z', '#8C97B8') +
    path('M-16 28 L-16 -4 C-16 -26 16 -26 16 -4 L16 28 Z', '#6A3BB4') +
    line('M8 8 C10 -10 -12 -12 -10 4 C-8 16 6 12 3 3 C1 -2 -4 0 -3 4', '#E8C9FF', 4),
  fountain:
    tube('M0 2 C-2 -18 -16 -20 -20 -6 M0 2 C2 -18 16 -20 20 -6 M0 2 L0 -22', C.energy, 4, 5) +
    path('M-28 2 L28 2 C26 18 14 20 8 20 L12 28 L-12 28 L-8 20 C-14 20 -26 18 -28 2 Z', '#A7B0C6') +
    ellipse(0, 3, 24, 5, '#BFEFFF', ''),
  statue:
    rect(-20, 18, 40, 11, 3, '#8C97B8') +
    path('M-14 18 C-14 -2 -8 -6 0 -6 C8 -6 14 -2 14 18 Z', C.steel) +
    circle(0, -13, 9, C.steel) +
    both(path('M8 2 C18 -6 26 -16 28 -26 C18 -26 8 -16 6 -6 Z', C.light)) +
    path(star(8, 0.45, 5, 0, 6), C.coin, ''),
  scales:
    tube('M0 -22 L0 22 M-22 -16 L22 -16', C.coin, 5, 6) +
    both(line('M22 -16 L14 4 M22 -16 L30 4', INK, 3) + path('M12 4 L31 4 C31 14 12 14 12 4 Z', C.steel)) +
    rect(-14, 20, 28, 8, 4, C.wood) +
    circle(0, -24, 5, C.coin),
  pact:
    rect(-19, -24, 38, 50, 3, '#F2C6B4') +
    both(path('M10 -24 C14 -34 24 -32 26 -24 C22 -26 19 -22 19 -16 Z', C.bad)) +
    line('M-10 -10 L10 -10 M-10 -1 L10 -1', '#B0604A', 4) +
    path('M0 26 C-9 20 -7 12 0 8 C7 12 9 20 0 26 Z', C.bad, stroke(INK, 3)),
  anvil:
    path('M-30 -14 L24 -14 L24 -2 C14 -2 8 4 8 10 L16 20 L-14 20 L-6 10 C-6 2 -22 0 -30 -14 Z', '#5C6A94') +
    rect(-18, 19, 38, 9, 3, C.wood) +
    path(star(10, 0.4, 4, 6, -24), '#FFE26B', stroke(INK, 3)),
  dummy:
    tube('M0 28 L0 -6 M-22 -2 L22 -2', C.wood, 5, 6) +
    path('M-13 -8 L13 -8 L10 16 L-10 16 Z', '#E9CF9A') +
    circle(0, -19, 11, '#E9CF9A') +
    line('M-5 -22 L-1 -18 M-1 -22 L-5 -18 M3 -22 L7 -18 M7 -22 L3 -18', INK, 3) +
    circle(0, 4, 6, C.bad),
  road:
    path('M-12 28 L-4 -8 L6 -8 L22 28 Z', '#E9C98A') +
    line('M3 22 L2 14 M1 6 L1 0', white, 4) +
    path('M2 -8 L2 -31 L24 -23 L2 -15 Z', C.bad) +
    line('M-28 28 L28 28', INK, 4),
  finger:
    path(
      'M-8 -26 C-8 -34 4 -34 4 -26 L4 -6 C20 -8 26 -2 25 8 C24 20 18 28 8 29 C-4 30 -10 24 -16 14 L-24 2 C-26 -6 -16 -8 -12 -2 L-8 4 Z',
      '#FFDDBF',
    ) + line('M4 -4 L4 4 M12 -4 L12 3', INK, 4),
  transfer:
    at(-14, 4, person(C.energy), 0.8) +
    at(15, 4, person(C.good), 0.8) +
    path('M-10 -31 L8 -31 L8 -37 L22 -26 L8 -15 L8 -21 L-10 -21 Z', C.coin, stroke(INK, 3)),
  pin: path('M0 30 C-12 14 -22 4 -22 -8 C-22 -36 22 -36 22 -8 C22 4 12 14 0 30 Z', C.bad) + circle(0, -9, 9, white),
}
/**
 * Only the body takes the colour; the head is fixed. This must remain a function declaration:
 * signs calls it further up while loading, and a const arrow here would throw a ReferenceError.
 * The body is 36 wide, so at scale 0.8 the figures in transfer, placed at -14 and 15, end at 0.4
 * and begin at 0.6 and barely miss each other. The icon named person is a separate, larger
 * drawing.
 */
function person(colour: string) {
  return circle(0, -14, 11, '#FFDDBF') + path('M-18 26 C-18 -6 18 -6 18 26 Z', colour)
}
/**
 * Called from signs before this point, so it depends on hoisting as well. The group's opacity
 * fades head and body as one layer, while the badge stays outside it at full strength. The plus
 * reaches 7 each way from the badge centre at 18, 14, so move the disc and the lines together.
 */
function fadePerson() {
  return (
    `<g opacity=".7">${circle(-5, -10, 13, C.mist) + path('M-28 27 C-28 2 18 2 18 27 Z', C.line)}</g>` +
    circle(18, 14, 13, C.coin) +
    line('M18 7 L18 21 M11 14 L25 14', INK, 5)
  )
}
