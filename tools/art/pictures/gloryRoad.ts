/*
 * Builds the drawings for a road of rewards and gathers them in one record, keyed by picture path.
 * Small helpers return SVG markup as strings, and a scene is the sum of such strings, so whatever
 * comes later in a sum is painted over what came before. Islands, gems and the crown are drawn
 * around their own origin or in their own frame, and the record moves them onto a canvas of fixed
 * size. Scenes held in constants are computed once while the module loads, before the record that
 * uses them.
 */
import { tower } from '../../figures/towers'
import { hexPlate } from '../blocks'
import { icon } from '../icons'
import { beams } from '../lights'
import { type Drawings, picture, words } from '../picture'
import { at, C, circle, clip, dice, each, ellipse, glow, grad, INK, line, path, rect, shade, stroke } from '../svg'
import { emblem, ribbon, sheet } from './shared'

/** Colours of an island: grass from light to dark, then the rock below it. */
type Soil = [grass: string, low: string, rock: string, rockLow: string]
/**
 * The order of the four entries matters: islet unpacks them by position and peak reads them by
 * index, 0 and 1 for the grass, 2 and 3 for the rock. All four are plain strings, so a swapped
 * pair still compiles and only shows in the picture.
 */
const GREEN: Soil = ['#8FD79A', '#4FA878', '#B98F63', '#7A5638']
/**
 * Shared by the small violet islet and the large privilegeIsland, so a change here recolours both.
 */
const VIOLET: Soil = ['#C59BFF', '#8A5BD0', '#6A4AA8', '#3B2270']

/**
 * The roots sit 6 below the given point and the highest blade 26 above it. At (56, 42) the tuft
 * therefore covers y 16 to 48 of the islet.
 */
const tuft = (x: number, y: number) =>
  at(x, y, path('M-14 6 C-16 -8 -8 -10 -6 -20 C-2 -10 4 -24 8 -26 C6 -12 16 -8 12 6 Z', C.leaf))
/**
 * The tip stands 34 above the given point. At (344, 44) it ends at y 10, still inside the picture;
 * a y below 34 would cut it off.
 */
const crystal = (x: number, y: number) => at(x, y, path('M-12 8 L-8 -22 L4 -34 L13 -12 L10 8 Z', C.goldLight))

/** A small island that carries a reward, 400 x 160. */
const islet = ([grass, low, rock, rockLow]: Soil, growth: string) =>
  ellipse(200, 128, 192, 30, '#8FB4FF', 'fill-opacity=".28"') +
  ellipse(200, 126, 172, 22, C.well, 'fill-opacity=".35"') +
  path(
    'M36 62 C30 96 70 128 128 124 C160 140 250 140 280 122 C332 124 372 96 364 62 Z',
    grad(rock, rockLow),
    stroke(INK, 6),
  ) +
  line('M96 98 L118 112 M250 110 L282 96 M180 118 L200 108', shade(rockLow, -0.2), 5) +
  path(
    'M28 58 C28 26 110 14 200 14 C290 14 372 26 372 58 C372 74 340 70 324 82 C310 92 296 74 276 80 C250 90 226 84 204 82 C180 80 164 94 140 84 C120 76 104 92 86 84 C66 74 28 78 28 58 Z',
    grad(grass, low),
    stroke(INK, 6),
  ) +
  ellipse(200, 44, 104, 16, C.well, 'fill-opacity=".28"') +
  growth

/** The island at the end of the road, with the great lighthouse. */
const peak =
  glow(516, 176, 480, 176, C.goldLight, 0.55) +
  at(
    0,
    88,
    ellipse(516, 304, 500, 38, '#8FB4FF', 'fill-opacity=".28"') +
      path(
        'M46 236 C30 286 130 328 300 320 C420 338 640 338 740 322 C900 328 1000 286 986 236 Z',
        grad(GREEN[2], GREEN[3]),
        stroke(INK, 7),
      ) +
      path(
        'M36 232 C36 176 260 150 516 150 C780 150 996 176 996 232 C996 258 900 252 860 270 C800 286 740 258 660 274 C600 288 540 266 470 278 C400 286 340 260 270 274 C200 286 130 254 90 262 C50 256 36 254 36 232 Z',
        grad(GREEN[0], GREEN[1]),
        stroke(INK, 7),
      ),
    [1, 0.78],
  ) +
  at(516, 237, tower(0), 0.75)

/** Night sea from above, with a road of moonlight. It is drawn at half its size. */
function moonRoad(): string {
  // One source of rolls feeds the stars, the glints and the ripples in turn, and the sums below
  // treat each roll as a number from 0 to 1. Each of these shapes takes three rolls, so adding a
  // single star shifts the rolls of everything drawn after it.
  const roll = dice(5)
  const glint = (i: number) => {
    // The road widens towards the viewer: spread is 30 at the horizon and about 221 for the last
    // glint, i = 89.
    const spread = 30 + i * 2.15
    // Two rolls minus 1 give a value between -1 and 1 that is most often near 0, which crowds the
    // glints around the middle, x 270. With a single roll they would spread evenly and the road
    // would lose its bright core. The lowest glints can stray up to 332 from the middle, past the
    // edge of the picture.
    const x = 270 + (roll() + roll() - 1) * spread * 1.5
    // The rows run from y 216, just below the horizon at 210, to about 950, just above the lower
    // edge at 960.
    const [y, width] = [216 + i * 8.25, 9 + roll() * 22]
    // Glints fade as they come nearer, from 0.42 to 0.15 at i = 89. The opacity would reach zero
    // at i = 140, which limits how many glints this slope allows.
    const look = `fill-opacity="${(0.42 - i * 0.003).toFixed(2)}"`
    return ellipse(Math.round(x), Math.round(y), Math.round(width), 2, i % 3 ? '#FFE3A8' : '#A9B8FF', look)
  }
  // Seven faint trapezoids lie on top of each other. The middle is covered by all of them, which
  // adds up to about 30% opacity, while the rim has a single layer of 5%, so the light falls off
  // sideways without a horizontal gradient.
  const beam = (i: number) => {
    // Half widths at the horizon and at the lower edge. The last beam, i = 6, has 108 and 312, so
    // at the bottom it runs 42 past either side of the picture.
    const [top, low] = [30 + i * 13, 96 + i * 36]
    const d = `M${270 - top} 210 L${270 + top} 210 L${270 + low} 960 L${270 - low} 960 Z`
    return path(d, grad('#FFE3A8', '#5A6FD6'), 'fill-opacity=".05"')
  }
  // The sea fills the whole canvas first and the sky then covers its top 210, which makes the
  // horizon. Star centres stay above y 190, clear of that line.
  return (
    rect(0, 0, 540, 960, 0, grad('#2B3A94', '#0E1542'), '') +
    rect(0, 0, 540, 210, 0, grad('#0D1238', '#4A46A8'), '') +
    each(30, () => circle(Math.round(roll() * 540), Math.round(roll() * 190), 1 + roll(), '#DDE4FF', '')) +
    each(7, beam) +
    each(90, glint) +
    each(30, () => {
      // Unlike the glints, these ripples take one roll for x and one for y, so they spread evenly
      // over the water between y 220 and 960.
      const [x, y, width] = [roll() * 540, 220 + roll() * 740, 10 + roll() * 20]
      return ellipse(Math.round(x), Math.round(y), Math.round(width), 1.5, '#8FB4FF', 'fill-opacity=".25"')
    })
  )
}

/** Violet water under golden rays, with an island for the gifts of the privilege. */
const privilegeIsland =
  clip(
    4,
    4,
    896,
    752,
    34,
    rect(0, 0, 904, 760, 0, grad('#2B1A6C', '#8A4BD0'), '') +
      at(452, 330, beams(700, '#FFD25E', 16)) +
      glow(452, 330, 380, 320, '#FFE9B0', 0.8) +
      rect(0, 600, 904, 170, 0, grad('#5B3FC0', '#2B1A6C'), '') +
      each(22, i => {
        // Steps of 97 wrapped at 620 scatter the glints without dice: i = 6 gives x 724, and i = 7
        // wraps round to 201. The 22 values all differ and stay between 142 and 761, so even the
        // widest glint, 82 to each side, keeps clear of the clipped border.
        const [x, width] = [142 + ((i * 97) % 620), 40 + (i % 4) * 14]
        return ellipse(x, 616 + i * 6, width, 4, '#FFE3A8', 'fill-opacity=".45"')
      }),
  ) +
  ellipse(452, 646, 400, 50, '#D9C0FF', 'fill-opacity=".3"') +
  path('M90 560 C90 640 260 690 452 690 C650 690 814 640 814 560 Z', grad(VIOLET[2], VIOLET[3]), stroke(INK, 7)) +
  path(
    'M72 548 C72 500 240 470 452 470 C670 470 832 500 832 548 C832 588 720 574 660 592 C600 612 540 588 452 596 C360 604 300 620 240 594 C180 574 72 590 72 548 Z',
    grad(VIOLET[0], VIOLET[1]),
    stroke(INK, 7),
  ) +
  rect(4, 4, 896, 752, 34, 'none', stroke(C.gold, 7))

/**
 * Half of the outline lies outside r, so a gem of radius 24 with an edge of 10 reaches 29 from its
 * centre.
 */
const gemstone = (x: number, y: number, r: number, colour: string, edge: number) =>
  circle(x, y, r, colour, stroke(INK, edge))
/**
 * Drawn around its own origin and reaching about 205 to each side, 181 up and 154 down; the record
 * puts that origin at (220, 200) of a 440 x 380 canvas, which just holds it. The band comes after
 * the body to cover its lower edge, and the gems come last.
 */
const crown =
  path('M-176 -70 L-92 10 L0 -140 L92 10 L176 -70 L146 118 H-146 Z', grad('#FFE98F', C.goldDeep), stroke(INK, 12)) +
  line('M-150 -34 L-92 34 L-10 -98', '#FFF7D0', 9) +
  rect(-156, 96, 312, 52, 20, grad(C.goldLight, '#D9821C'), stroke(INK, 11)) +
  gemstone(-176, -84, 24, C.foe, 10) +
  gemstone(0, -152, 24, C.foe, 10) +
  gemstone(176, -84, 24, C.foe, 10) +
  path('M0 6 L34 50 L0 94 L-34 50 Z', '#E2504E', stroke(INK, 8)) +
  gemstone(-86, 122, 11, C.energy, 5) +
  gemstone(0, 122, 11, C.good, 5) +
  gemstone(86, 122, 11, C.energy, 5)

/** The glory road and its privilege. */
export const gloryRoad: Drawings = {
  'gloryRoad/img_rylz2.png': picture(
    1080,
    160,
    at(20, 0, islet(GREEN, tuft(56, 42) + tuft(342, 46))) +
      at(660, 0, islet(VIOLET, crystal(52, 40) + crystal(344, 44))),
  ),
  'gloryRoad/img_dfbx.png': picture(1032, 360, peak),
  'gloryRoad/img_zhu.png': picture(
    40,
    120,
    rect(9, -10, 22, 140, 0, INK, '') +
      rect(13, -10, 14, 140, 0, C.gold, '') +
      rect(15, -10, 3, 140, 0, '#FFF0B0', '') +
      rect(22, -10, 5, 140, 0, '#D98A2B', ''),
    '0,0,0,0',
  ),
  'gloryRoad/sea.png': picture(540, 960, moonRoad()),
  'gloryRoad/veil.png': picture(40, 220, rect(0, 0, 40, 220, 0, 'url(#u_0B1030)', '')),
  'gloryRoad/level.png': picture(140, 150, at(70, 75, hexPlate(64, '#5A6FD6', '#27347C', C.gold))),
  'gloryRoad/level_on.png': picture(
    200,
    214,
    glow(100, 107, 100, 100, C.goldLight, 0.8) + at(100, 107, hexPlate(90, C.goldLight, C.goldDeep, '#FFF3C0')),
  ),
  'gloryRoad/cups.png': picture(
    170,
    60,
    rect(4, 4, 162, 50, 25, C.well, stroke(INK, 5)) +
      rect(8, 8, 154, 42, 21, 'none', stroke(C.line, 3)) +
      icon('cup', 38, 29, 46),
  ),
  'gloryRoad/far.png': picture(
    400,
    260,
    glow(200, 130, 200, 130, C.ground, 0.6) +
      at(200, 178, rect(-54, -36, 108, 72, 36, C.well, stroke('#8FA2E8', 4)) + icon('lock', 0, -1, 50)),
  ),
  'gloryRoad/locked.png': picture(
    240,
    96,
    rect(4, 4, 232, 84, 28, '#3F2080', stroke(INK, 5)) +
      rect(9, 9, 222, 70, 23, grad('#B678F0', '#6A3BB4'), '') +
      icon('privilege', 78, 43, 62) +
      icon('lock', 164, 43, 52),
  ),
  'gloryRoad/crown.png': picture(440, 380, at(220, 200, crown)),
  'gloryRoad/ic_ryzl.png': words('荣誉之路', 64),
  'gloryRoad/img_gjry.png': words('最高荣誉', 44, 'white'),
  'gloryRoad/img_sjtq.png': words('赛季特权', 48, 'white'),
  'gloryRoad/img_sjtq1.png': words('赛季特权', 76),
  'gloryRoad/img_sjtq2.png': picture(904, 760, privilegeIsland),
  'gloryRoad/tt_sjtq.png': ribbon('#FF9C88', '#B83A4A'),
  'gloryRoad/tt_sjtq3.png': ribbon('#B678F0', '#5B2A8C'),
  'gloryRoad/img_ryzlbox.png': sheet,
  'gloryRoad/ic_title.png': emblem('trophyRoad'),
  'gloryRoad/tt_title.png': words('荣誉之路', 60),
}
