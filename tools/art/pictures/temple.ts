/*
 * Draws the parts from which a temple is put together: stones, a wall that repeats, a gable, and
 * the ways and signposts between its nodes. `temple` maps file names to them, and the digit in a
 * name reaches its function as a string that picks the variant. Wall and gable share a width of
 * 1080, with the capitals placed over the pillars, so a shift in one needs the same in the other.
 */
import { hexPlate } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, picture, words } from '../picture'
import { at, C, each, fade, glow, grad, hex, INK, line, path, rect, shade, stroke, text } from '../svg'

/** Kinds of blessings: life, storm, wisdom. */
const BLESSINGS: [sign: IconName, light: string, dark: string][] = [
  ['heart', '#5FD0A0', '#1D5F62'],
  ['bolt', '#6F86EE', '#27347C'],
  ['book', '#C08AF6', '#4A2890'],
]

const stone = (kind: string, isLit: boolean) => {
  // `kind` is one more than the index, so '2' takes the bolt. A value outside '1' to '3' finds no
  // entry and the destructuring throws.
  const [sign, light, dark] = BLESSINGS[+kind - 1]
  const plate = isLit
    ? hexPlate(78, light, dark, C.gold)
    : hexPlate(78, shade(dark, 0.1), shade(dark, -0.35), shade(light, -0.35))
  // The lock stays outside `fade` and comes after the sign, so it shows at full strength at the
  // lower right.
  const signs = isLit ? icon(sign, 0, 0, 98) : fade(0.5, icon(sign, 0, 0, 94)) + icon('lock', 46, 50, 54)
  return picture(156, 176, at(78, 88, plate + signs))
}

/** Paper for the number of a layer, which points to the layer's nodes. */
const signpost = (isRight: boolean) => {
  const shape = path('M-84 -46 H84 L106 0 L84 46 H-84 Z', grad(C.paper, C.paperLow), stroke(INK, 7))
  // The left version is the same shape mirrored by a scale of -1. The tip reaches 106 from the
  // origin and the back 84, so the origin lies at 90 or at 204 - 90 = 114.
  return picture(204, 102, at(isRight ? 90 : 114, 51, shape, [isRight ? 1 : -1, 1]))
}

/**
 * Height of one row. The upright joints of the second row are shifted by 80, so the pattern
 * repeats only after two rows, 352.
 */
const BRICKS = 176
/** Two rows of bricks between pillars. The wall repeats upwards and downwards. */
const wall =
  rect(40, -20, 1000, BRICKS * 2 + 40, 0, '#1E2A6C', '') +
  each(2, i => line(`M80 ${i * BRICKS} H1000`, '#34459A', 7)) +
  line(`M80 ${BRICKS * 2} H1000`, '#34459A', 7) +
  each(2, i => each(5, j => line(`M${140 + j * 170 + i * 80} ${i * BRICKS} v${BRICKS}`, '#34459A', 5))) +
  [20, 976]
    .map(
      x =>
        rect(x, -20, 84, BRICKS * 2 + 40, 0, grad('#A9B8F0', '#3B4A9A', 'h'), stroke(INK, 9)) +
        [24, 44].map(d => line(`M${x + d} -20 V${BRICKS * 2 + 20}`, '#6F7FD0', 5)).join(''),
    )
    .join('')

const capital = (x: number) => rect(x, 212, 124, 60, 12, grad('#C5CFFA', '#5A6AC0'), stroke(INK, 9))
/**
 * The capitals come first, so that the roof's lower edge at 216 covers their tops at 212.
 */
const gable =
  capital(5) +
  capital(951) +
  path('M8 216 L540 12 L1072 216 Z', grad('#7C8CE8', '#3D4A98'), stroke(INK, 10)) +
  path('M130 192 L540 46 L950 192 Z', grad('#4A58B0', C.panel), stroke(INK, 7)) +
  glow(540, 136, 190, 110, '#C9A0FF', 0.9) +
  icon('crystal', 540, 130, 118)

/** The way from one node to the next. */
const way = (colour: string, core = '') =>
  picture(
    290,
    30,
    rect(2, 2, 286, 26, 13, INK, '') + rect(7, 7, 276, 16, 8, colour, '') + (core && rect(12, 12, 266, 5, 2, core, '')),
  )

/** The temple and its blessings. */
export const temple: Drawings = {
  'adventure_temple/{0-9}.png': digit => picture(38, 76, text(19, 38, digit, 60, C.paperInk)),
  'adventure_temple/bt_land{1-3}.png': kind => stone(kind, true),
  'adventure_temple/bt_land{1-3}a.png': kind => stone(kind, false),
  'adventure_temple/img_next.png': picture(
    210,
    240,
    at(105, 120, path(hex(104), 'none', stroke(INK, 26)) + path(hex(104), 'none', stroke('#FFF3C0', 14))),
  ),
  'adventure_temple/img_way{1-2}.png': n => (n === '1' ? way('#4A5AA8') : way(C.gold, '#FFF8E0')),
  'adventure_temple/img_gable.png': picture(1080, 276, gable),
  // a little higher than the part that repeats, so that no gap shows between two pieces
  'adventure_temple/img_wall.png': picture(1080, BRICKS * 2 + 8, wall),
  'adventure_temple/img_jd1.png': signpost(false),
  'adventure_temple/img_jd2.png': signpost(true),
  'adventure_temple/img_tsbox1.png': picture(
    120,
    120,
    rect(4, 4, 112, 112, 30, grad(C.paper, C.paperLow, 'v', [30, 70]), stroke(INK, 8)),
    40,
  ),
  'adventure_temple/tt_title.png': words('神庙', 60),
}
