/*
 * Holds a table of small drawings as SVG strings, put together once when the module loads. Each is
 * drawn around 0, 0, reaching roughly 32 units to each side, so that users can place and scale
 * them alike; `classes.ts`, for instance, takes its bow from here. Pieces are joined with plus
 * signs, and a later piece covers an earlier one, so their order decides what lies in front. Long
 * things such as swords are drawn upright and then tilted by `turn`, which keeps their coordinates
 * simple. The constants and `arrow` must stand above the table, since building it already uses
 * them.
 */
import {
  at,
  both,
  C,
  circle,
  diamond,
  each,
  ellipse,
  INK,
  line,
  path,
  rect,
  shaped,
  star,
  stroke,
  tube,
  turn,
} from '../svg'

/**
 * Outline shared by `armour` and `ward`, so a change here alters both. It runs from the left
 * shoulder at -26 -22 over the top at 0 -30 to the right shoulder at 26 -22, then down to the
 * point at 0 30 and back up. The left and right sides mirror each other around x 0. The constant
 * of the same name in `classes.ts` is separate and has slightly different numbers, so it does not
 * follow a change made here.
 */
const crest = 'M-26 -22 C-12 -22 -6 -25 0 -30 C6 -25 12 -22 26 -22 C28 4 18 22 0 30 C-18 22 -28 4 -26 -22 Z'
/**
 * The right half of `crest`, painted over it in a darker shade so that the plate seems to have a
 * ridge down the middle. It starts at the top, 0 -30, repeats the two right-hand curves of `crest`
 * number for number, and Z closes it with a straight line up from 0 30. If only one of the two
 * outlines is changed, the shade no longer meets the edge of the plate.
 */
const crestRight = 'M0 -30 C6 -25 12 -22 26 -22 C28 4 18 22 0 30 Z'
/**
 * Used for the bright cutting edge of the axe and the glint on the staff's ball. The mirror writes
 * its white out separately, so another value here leaves it as it is.
 */
const sheen = '#FFFFFF'
/**
 * Turns around 0 20, near the tail, and not around the middle, so that several arrows spread like
 * a fan from their lower ends. The tip lies 50 above that point: at 32 degrees it moves from 0 -30
 * to about 26.5 -22.4, and at -32 to the same place on the left. Head and feathers come after the
 * shaft because they cover its ends. `arrows` adds the upright one last, which puts it in front of
 * the other two.
 */
const arrow = (angle: number) =>
  `<g transform="rotate(${angle} 0 20)">${
    tube('M0 26 L0 -16', C.wood, 4, 6) +
    path('M0 -30 L8 -14 L-8 -14 Z', C.steel) +
    path('M0 14 L7 21 L7 29 L0 23 L-7 29 L-7 21 Z', C.bad, stroke(INK, 3))
  }</g>`

/** Weapons, armour and tools: equipment, cards and skills. */
export const gear = {
  sword: turn(
    38,
    path('M-6 10 L-6 -22 L0 -31 L6 -22 L6 10 Z', C.steel) +
      rect(-13, 8, 26, 7, 3, C.coin) +
      rect(-4, 14, 8, 14, 4, C.wood),
  ),
  dagger: turn(
    36,
    shaped(
      'M-8 8 C-11 -12 -5 -24 12 -31 C13 -14 11 -2 8 8 Z',
      C.steel,
      path('M2 8 C2 -8 5 -20 12 -31 C13 -14 11 -2 8 8 Z', C.steelLow, ''),
    ) +
      rect(-14, 5, 28, 8, 4, C.coin) +
      rect(-5, 12, 10, 17, 5, '#A56BE0'),
  ),
  axe: turn(
    32,
    rect(-4, -28, 8, 58, 4, C.wood) +
      shaped(
        'M-3 -24 C8 -28 18 -30 24 -28 C30 -18 30 -4 24 6 C18 2 8 -2 -3 -4 Z',
        C.steel,
        path('M18 -29 L24 -28 C30 -18 30 -4 24 6 L18 3 C23 -8 23 -20 18 -29 Z', sheen, ''),
      ) +
      path('M-5 -22 L-16 -26 L-16 -4 L-5 -8 Z', C.steelLow),
  ),
  hammer: turn(
    34,
    rect(-4, -14, 8, 44, 4, C.wood) +
      rect(-22, -29, 44, 22, 5, C.steel) +
      rect(-22, -29, 10, 22, 4, C.steelLow) +
      rect(12, -29, 10, 22, 4, C.steelLow),
  ),
  bow: turn(
    -45,
    line('M-8 -27 L-8 27', C.light, 3) +
      path('M-10 -31 C26 -20 26 20 -10 31 L-8 22 C13 13 13 -13 -8 -22 Z', '#D08A4A') +
      tube('M-26 0 L20 0', C.steel, 4, 6) +
      path('M33 0 L17 -9 L17 9 Z', C.steel),
  ),
  arrows: arrow(-32) + arrow(32) + arrow(0),
  staff: turn(
    30,
    rect(-4, -8, 8, 40, 4, C.wood) +
      path('M-14 -10 C-20 -24 -10 -30 0 -32 C10 -30 20 -24 14 -10 L6 -4 L-6 -4 Z', C.coin) +
      circle(0, -17, 9, C.energy) +
      circle(-3, -20, 3, sheen, ''),
  ),
  armour: shaped(crest, C.steel, path(crestRight, C.steelLow, '')),
  shield:
    circle(0, 0, 28, C.wood) +
    circle(0, 0, 20, '#5F8CE8') +
    line('M0 -18 L0 18 M-18 0 L18 0', C.steel, 5) +
    circle(0, 0, 7, C.coin) +
    each(4, i => turn(i * 90 + 45, circle(0, -24, 2.4, C.coin, ''))),
  /** Defence against magic: the shield with a spark. */
  ward: shaped(crest, '#9C7BEA', path(crestRight, '#7A58CC', '')) + path(star(17, 0.35, 4, 0, -1), '#FFE9A0'),
  helmet:
    path('M-4 -26 C2 -34 20 -32 26 -20 C18 -22 8 -22 4 -18 Z', C.bad) +
    shaped(
      'M-24 22 C-28 -10 -18 -24 0 -24 C18 -24 28 -10 24 22 L9 27 L4 6 L-4 6 L-9 27 Z',
      C.steel,
      path('M8 -24 C22 -20 28 -6 24 22 L9 27 L6 12 C14 2 14 -12 8 -24 Z', C.steelLow, ''),
    ) +
    line('M-17 0 L-7 2 M17 0 L7 2', INK, 6),
  cloak:
    path('M-8 -22 C-24 -12 -28 14 -28 28 C-12 22 12 22 28 28 C28 14 24 -12 8 -22 Z', '#6F56C9') +
    path('M-6 -10 C-10 4 -10 16 -8 24 L8 24 C10 16 10 4 6 -10 Z', '#4A3796', '') +
    path('M-16 -12 C-18 -26 -8 -31 0 -31 C8 -31 18 -26 16 -12 C8 -4 -8 -4 -16 -12 Z', '#8B70E6') +
    ellipse(0, -16, 9, 8, INK) +
    circle(0, -4, 5, C.coin),
  boots:
    path('M-14 -26 L6 -26 L6 0 C18 4 28 8 28 20 L28 25 L-14 25 Z', '#9C6BDA') +
    rect(-17, -29, 26, 9, 4, C.coin) +
    path('M-14 -14 C-28 -18 -30 -8 -26 -2 C-20 0 -16 -2 -14 -4 Z', C.light),
  ring:
    `<circle cy="8" r="17" fill="none" stroke="${INK}" stroke-width="13"/><circle cy="8" r="17" fill="none" stroke="${C.coin}" stroke-width="6"/>` +
    path('M0 -30 L13 -20 L0 -4 L-13 -20 Z', '#5FE0C8') +
    path('M0 -30 L13 -20 L0 -18 Z', '#B8FFF0', ''),
  book: rect(-22, -27, 44, 54, 5, '#5F78E0') + rect(-22, -27, 10, 54, 3, '#3B4FB0') + path(diamond(10, 14, 5), C.coin),
  scroll:
    rect(-20, -22, 40, 44, 2, C.paper) +
    rect(-27, -29, 54, 12, 6, '#E9CF9A') +
    rect(-27, 17, 54, 12, 6, '#E9CF9A') +
    path(diamond(8, 10), C.bad, ''),
  map:
    path('M-28 -20 L-10 -26 L10 -20 L28 -26 L28 20 L10 26 L-10 20 L-28 26 Z', C.paper) +
    line('M-10 -25 L-10 19 M10 -19 L10 25', '#D8BF8C', 3) +
    line('M-21 14 C-14 4 -4 14 2 4', C.bad, 4) +
    line('M8 -10 L18 0 M18 -10 L8 0', C.bad, 5),
  potion:
    path('M-8 -24 L8 -24 L8 -8 L24 16 C26 24 22 27 16 27 L-16 27 C-22 27 -26 24 -24 16 L-8 -8 Z', '#E4F7FF') +
    path('M-15 8 L15 8 L22 19 C22 23 20 24 16 24 L-16 24 C-20 24 -22 23 -22 19 Z', '#FF6FA3', '') +
    rect(-11, -30, 22, 8, 3, C.wood),
  jug:
    line('M-10 -22 C-16 -26 -6 -28 -10 -32 M4 -22 C-2 -26 8 -28 4 -32', C.light, 4) +
    tube('M16 -8 C34 -8 32 16 14 16', '#C9703F', 4, 6) +
    path(
      'M-18 -16 L14 -16 C14 -8 20 -2 20 10 C20 22 12 27 -2 27 C-16 27 -24 22 -24 10 C-24 -2 -18 -8 -18 -16 Z',
      '#E08A52',
    ) +
    path('M-23 4 C-10 10 8 10 20 4 L20 12 C8 18 -12 18 -24 12 Z', '#FFE0B0', ''),
  key: turn(
    -40,
    rect(-5, 0, 10, 32, 3, C.coin) +
      rect(3, 12, 14, 9, 2, C.coin) +
      rect(3, 23, 14, 9, 2, C.coin) +
      circle(0, -12, 17, C.coin) +
      circle(0, -12, 8, INK, ''),
  ),
  anchor:
    tube('M0 -14 L0 24 M-12 -8 L12 -8 M-24 8 C-22 22 -10 26 0 26 C10 26 22 22 24 8', C.steel, 6) +
    path('M-30 12 L-24 -2 L-15 11 Z', C.steel) +
    path('M30 12 L24 -2 L15 11 Z', C.steel) +
    `<circle cy="-22" r="6" fill="none" stroke="${INK}" stroke-width="12"/><circle cy="-22" r="6" fill="none" stroke="${C.steel}" stroke-width="5"/>`,
  bell:
    rect(-4, -32, 8, 16, 4, C.wood) +
    circle(0, 22, 7, C.coinLow) +
    path('M-14 -6 C-14 -22 14 -22 14 -6 C14 8 20 14 26 20 L-26 20 C-20 14 -14 8 -14 -6 Z', C.coin) +
    path('M-7 -10 C-8 -2 -9 4 -13 12', 'none', stroke('#FFF0B0', 4)),
  drum:
    path('M-24 -12 L-20 18 C-16 28 16 28 20 18 L24 -12 Z', '#C8503F') +
    line('M-22 0 L-10 22 L0 -2 L10 22 L22 0', '#FFE0B0', 4) +
    ellipse(0, -12, 25, 11, C.paper, stroke(INK, 4)) +
    tube('M4 -14 L26 -30', C.wood, 3, 5) +
    circle(4, -14, 4, C.coin),
  cannon:
    turn(
      -22,
      path('M-24 -13 L22 -9 L22 9 L-24 13 C-32 8 -32 -8 -24 -13 Z', '#5C6A94') +
        rect(16, -13, 11, 26, 4, '#7E8DBA') +
        line('M-16 -7 L12 -5', '#93A2CC', 4),
    ) +
    circle(-4, 16, 13, C.wood) +
    circle(-4, 16, 4, C.coin),
  broom: turn(
    35,
    rect(-3.5, -32, 7, 40, 3, C.wood) +
      path('M-8 4 L8 4 L17 28 C8 32 -8 32 -17 28 Z', '#F0C55A') +
      line('M-6 14 L-9 27 M0 14 L0 28 M6 14 L9 27', '#B9812A', 3) +
      rect(-9, 2, 18, 7, 3, C.bad),
  ),
  hook:
    line('M6 -30 L6 -18', C.light, 3) +
    tube('M6 -14 L6 8 C6 30 -22 28 -20 6', C.steel, 6) +
    path('M-29 10 L-20 -6 L-11 8 L-19 5 Z', C.steel) +
    `<circle cx="6" cy="-18" r="5" fill="none" stroke="${INK}" stroke-width="10"/><circle cx="6" cy="-18" r="5" fill="none" stroke="${C.coin}" stroke-width="4"/>`,
  net:
    path('M-20 -16 C-26 12 -14 29 0 29 C14 29 26 12 20 -16 Z', '#3A5F9E') +
    line(
      'M-18 -4 L6 28 M-20 12 L-4 28 M-8 -14 L18 16 M8 -14 L21 2 M18 -4 L-6 28 M20 12 L4 28 M8 -14 L-18 16 M-8 -14 L-21 2',
      '#DCE6F7',
      3,
    ) +
    `<ellipse cy="-17" rx="22" ry="9" fill="none" stroke="${INK}" stroke-width="10"/><ellipse cy="-17" rx="22" ry="9" fill="none" stroke="${C.wood}" stroke-width="4"/>`,
  sail:
    tube('M-6 -30 L-6 22', C.wood, 4, 6) +
    path('M-2 -27 C24 -18 28 4 20 14 L-2 14 Z', C.light) +
    path('M-10 -18 L-10 14 L-27 14 C-24 2 -18 -10 -10 -18 Z', C.bad) +
    path('M-28 18 L28 18 C24 28 14 30 0 30 C-14 30 -24 28 -28 18 Z', '#D98B4C'),
  lantern:
    tube('M-10 -18 C-10 -33 10 -33 10 -18', C.steelLow, 3, 5) +
    path('M-14 -16 L14 -16 L20 18 L-20 18 Z', '#FFE9A0') +
    path('M0 -10 C8 0 10 6 6 12 C3 16 -3 16 -6 12 C-10 6 -5 2 0 -10 Z', '#FF8A3D', '') +
    rect(-17, -21, 34, 8, 4, C.coin) +
    rect(-23, 17, 46, 10, 4, C.coin) +
    line('M-11 -12 L-14 16 M11 -12 L14 16', INK, 3),
  magnet:
    path('M-26 18 L-26 -4 C-26 -38 26 -38 26 -4 L26 18 L10 18 L10 -4 C10 -16 -10 -16 -10 -4 L-10 18 Z', C.bad) +
    rect(-26, 12, 16, 14, 2, C.steel) +
    rect(10, 12, 16, 14, 2, C.steel),
  coil:
    line('M-28 22 L-22 22 M22 -22 L28 -22', INK, 10) +
    each(4, i => {
      // One loop of the coil. The centres climb from -15 15 for the first loop to 15 -15 for the
      // fourth, about 14 units apart. The rotation names the loop's own centre; without it the
      // loop would swing around 0, 0 and leave the row. After the turn by 45 degrees the long axis
      // points along the row, and with a radius of 15 neighbouring loops overlap. There is no
      // fill, so the loops behind stay visible through the opening.
      const oval = (colour: string, width: number) =>
        `<ellipse cx="${-15 + i * 10}" cy="${15 - i * 10}" rx="7" ry="15" transform="rotate(45 ${-15 + i * 10} ${15 - i * 10})" fill="none" stroke="${colour}" stroke-width="${width}"/>`
      // The same oval is stroked twice: 11 wide in ink, then 5 wide in copper tones, which leaves
      // a dark rim of 3 on either side of the wire. Both strokes belong to one loop before the
      // next begins, so the ink of a later loop cuts across the colour of the earlier one and
      // keeps them apart. With all the ink painted first, the coloured wires would run into each
      // other where they cross. The hoops of `ring`, `anchor`, `hook` and `net` get their rims
      // from two strokes in the same way.
      return oval(INK, 11) + oval('#F0954A', 5)
    }),
  mirror:
    rect(-4, 10, 8, 22, 4, C.wood) +
    circle(0, -6, 23, C.coin) +
    circle(0, -6, 16, '#BFEFFF') +
    line('M-8 -4 L4 -16 M-2 4 L9 -7', '#FFFFFF', 4),
  mask:
    path(
      'M-29 -14 C-14 -20 -6 -16 0 -10 C6 -16 14 -20 29 -14 C28 8 18 18 8 12 C4 8 -4 8 -8 12 C-18 18 -28 8 -29 -14 Z',
      '#4A3796',
    ) +
    path(
      'M-20 -4 C-14 -10 -8 -6 -7 1 C-12 5 -17 3 -20 -4 Z M20 -4 C14 -10 8 -6 7 1 C12 5 17 3 20 -4 Z',
      '#FFE26B',
      '',
    ) +
    line('M-28 -10 L-31 14 M28 -10 L31 14', C.violet, 4),
  umbrella:
    tube('M0 -22 L0 20 C0 30 14 30 14 20', C.wood, 4, 6) +
    shaped(
      'M-29 4 C-28 -20 -12 -27 0 -27 C12 -27 28 -20 29 4 C22 -2 16 -2 10 4 C6 -2 -6 -2 -10 4 C-16 -2 -22 -2 -29 4 Z',
      C.bad,
      path('M-10 4 C-10 -12 -5 -22 0 -27 C5 -22 10 -12 10 4 C6 -2 -6 -2 -10 4 Z', '#FFD9C9', ''),
    ) +
    circle(0, -28, 3.5, C.coin),
  wall:
    rect(-28, -14, 56, 40, 3, '#8C97B8') +
    line(
      'M-26 -1 L26 -1 M-26 12 L26 12 M-8 -14 L-8 -1 M12 -14 L12 -1 M-18 -1 L-18 12 M2 -1 L2 12 M20 -1 L20 12 M-8 12 L-8 26 M12 12 L12 26',
      '#4F5A80',
      3,
    ) +
    each(3, i => rect(-28 + i * 21, -26, 14, 14, 3, '#B4BEDA')),
  gate:
    path('M-26 28 L-26 -6 C-26 -38 26 -38 26 -6 L26 28 Z', '#8C97B8') +
    path('M-17 28 L-17 -4 C-17 -26 17 -26 17 -4 L17 28 Z', INK, '') +
    line('M-9 -16 L-9 24 M0 -19 L0 26 M9 -16 L9 24 M-16 -4 L16 -4 M-16 10 L16 10', C.steelLow, 4),
  fist:
    path(
      'M-20 4 C-26 -4 -24 -20 -14 -20 L14 -22 C24 -22 27 -12 25 0 C24 14 18 20 14 28 L-10 28 C-12 18 -16 12 -20 4 Z',
      '#A7B0C6',
    ) +
    line('M-8 -20 L-8 -4 M4 -21 L4 -5 M15 -21 L15 -6', INK, 4) +
    path('M-21 -2 C-12 2 -2 0 6 2 C12 4 10 12 4 12 C-6 12 -14 12 -20 6 Z', '#C6CEDF'),
  paw:
    each(4, i =>
      at(
        i * 14 - 21,
        i % 3 ? -10 : -3,
        path('M-4 -10 L0 -21 L4 -10 Z', C.light, stroke(INK, 3)) + ellipse(0, -3, 6.5, 8, '#C98A55', stroke(INK, 4)),
      ),
    ) +
    path('M-22 16 C-20 -2 20 -2 22 16 C22 30 8 28 0 25 C-8 28 -22 30 -22 16 Z', '#C98A55') +
    path('M-11 16 C-8 8 8 8 11 16 C10 22 -10 22 -11 16 Z', '#7A4A2C', ''),
  fang: both(
    path('M-27 -24 L-5 -24 C-4 -4 -10 16 -17 28 C-24 14 -29 -4 -27 -24 Z', C.paper) +
      path('M-28 -27 L-4 -27 L-4 -18 L-28 -18 Z', C.bad),
  ),
  rune:
    path('M-19 -27 L19 -27 L28 -6 L23 20 L0 30 L-23 20 L-28 -6 Z', '#1F7C8C') +
    path('M-15 -21 L15 -21 L22 -4 L18 16 L0 24 L-18 16 L-22 -4 Z', '#39D0D8', '') +
    line('M0 -13 L0 14 M0 -4 L9 -12 M0 4 L-9 -4', '#E6FFFF', 5),
}
