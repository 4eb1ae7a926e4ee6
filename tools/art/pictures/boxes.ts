/*
 * Draws the chests and everything seen while one is opened: night, rings, slivers, light, card
 * backs and breaking runes. Each effect is drawn around its own middle and moved there by an outer
 * shift, so that turning and scaling keep it centred. The scattered parts share one sequence of
 * rolls, used up in the order in which the constants below are evaluated. Animations are separate
 * files, whose number in the name is turned into progress.
 */
import { type BoxKind, box } from '../chests'
import { ICON } from '../icons'
import { beams, burst } from '../lights'
import { type Drawings, picture, sign, words } from '../picture'
import { blankRune } from '../runes'
import {
  at,
  C,
  circle,
  clip,
  diamond,
  dice,
  each,
  ellipse,
  glow,
  grad,
  hex,
  INK,
  line,
  path,
  rect,
  star,
  stroke,
  turn,
} from '../svg'
import { prop } from './items'
import { emblem } from './shared'

/**
 * One sequence for the whole module: the night takes 70 * 4 = 280 rolls, then the slivers take
 * three each. Moving these constants or changing the number of stars gives the slivers other
 * shapes.
 */
const roll = dice(9)

/** The night that covers everything else when something is opened. It is soft, so half its size is enough. */
const night = picture(
  540,
  960,
  rect(0, 0, 540, 960, 0, grad('#131A55', '#0A0E2C'), '') +
    glow(270, 480, 450, 500, '#4A3F9C', 0.9) +
    at(
      270,
      480,
      each(16, i => turn(i * 22.5, path('M0 0 L-43 -700 L43 -700 Z', '#8FB4FF', 'fill-opacity=".05"'))),
    ) +
    each(70, () => {
      // Four rolls for each star, in the order size, x, y, opacity. If all were 0.5, the star
      // would have radius 3.25 at 270, 480 and opacity 0.45.
      const shine = star(1.5 + roll() * 3.5, 0.3, 4, Math.round(roll() * 540), Math.round(roll() * 960))
      return path(shine, '#FFFFFF', `fill-opacity="${(0.2 + roll() * 0.5).toFixed(2)}"`)
    }),
)
/**
 * The opacity applies to the line alone and leaves a fill as it is.
 */
const faint = (colour: string, width: number, opacity: number) => `${stroke(colour, width)} stroke-opacity="${opacity}"`
/** Two thin hexagons around what is opened. */
const ring = picture(
  1040,
  1060,
  at(
    520,
    530,
    path(hex(500), 'none', faint(C.gold, 5, 0.35)) +
      path(hex(462), 'none', faint('#8FB4FF', 3, 0.4)) +
      turn(30, path(hex(500), 'none', faint('#8FB4FF', 3, 0.25))) +
      each(6, i => turn(i * 60, at(0, -500, path(diamond(16, 24), C.gold, stroke(INK, 5))))),
  ),
)
/** Slivers that fly out of a bursting pack. */
const slivers = picture(
  540,
  650,
  at(
    270,
    325,
    each(26, i => {
      // Width, length and distance are rolled in this order. Rolls of 0.5 give a sliver of 4 by
      // 22.5 at 230 from the middle. Steps of 13.8 degrees spread 26 of them over almost the full
      // circle, and every third is white.
      const shape = diamond(2.5 + roll() * 3, 10 + roll() * 25)
      return turn(i * 13.8, at(0, -165 - roll() * 130, path(shape, i % 3 ? C.goldLight : '#FFFFFF', '')))
    }),
  ),
)
/** Light around the back of a card that can be turned over. */
const twinkle = picture(
  320,
  448,
  each(24, i => {
    // many thin layers, closer to each other near the card, make the light fade softly
    const reach = 31 * (1 - i / 24) ** 1.4
    // A line grows to both sides of the card's edge at 32, so a width of twice the reach goes out
    // by the reach: 31 for the first layer, which stops 1 short of the picture's border, and about
    // 8 for layer 12. At the edge all 24 layers overlap and add up to about 71 percent.
    return rect(32, 32, 256, 384, 24, 'none', faint(C.goldLight, reach * 2, 0.05))
  }) +
    [
      [40, 60, 26],
      [286, 110, 18],
      [270, 396, 24],
      [30, 330, 16],
    ]
      .map(([x, y, r]) => path(star(r, 0.28, 4, x, y), '#FFFFFF', ''))
      .join(''),
)
/**
 * With its outline the disc reaches 118 of the 120 available, so nothing is cut off.
 */
const disc = picture(
  240,
  240,
  at(
    120,
    120,
    circle(0, 0, 115, grad('#9A63E0', '#3B2070'), stroke(INK, 6)) + circle(0, 0, 101, 'none', stroke(C.gold, 4)),
  ),
)
/** Back of a blessing. */
const wish = picture(
  256,
  384,
  rect(3, 3, 250, 378, 24, grad('#9A63E0', '#3B2070'), stroke(INK, 6)) +
    rect(14, 14, 228, 356, 16, 'none', stroke(C.gold, 7)) +
    at(128, 192, circle(0, 0, 74, C.ground, stroke(C.gold, 6)) + at(0, 0, ICON.bless, 1.6)),
)

/**
 * Open and closed chests share position and scale, so one picture can replace the other without a
 * jump.
 */
const chest = (kind: BoxKind, open: boolean) => picture(560, 560, at(280, 322, box(kind, open), 2.09))
/** One half of a rune stone that has just broken. */
const splinter = (left: boolean) =>
  picture(
    160,
    260,
    at(left ? 150 : 10, 130, turn(left ? -8 : 8, clip(left ? -60 : 0, -60, 60, 130, 0, blankRune('#39D0D8'))), 2.3),
  )

/**
 * The 13 frames of the card burst run from 0 to 1, frame 7 being 0.5. The five of the rune take
 * the middle of each fifth, 0.1 to 0.9, and so leave out both ends. A pack is the item's drawing
 * enlarged by 560 / 120, which fits only while items are drawn on a square of 120.
 */
export const boxes: Drawings = {
  'winBox_panel/ic_slbx1.png': chest('sl', false),
  'winBox_panel/ic_slbx2.png': chest('sl', true),
  'winBox_panel/ic_glbx1.png': chest('gl', false),
  'winBox_panel/ic_glbx2.png': chest('gl', true),
  'winBox_panel/ic_mxbx1.png': chest('mx', false),
  'winBox_panel/ic_mxbx2.png': chest('mx', true),
  'winBox_panel/ic_kybx1.png': chest('ky', false),
  'winBox_panel/ic_kybx2.png': chest('ky', true),
  'winBox_panel/ic_bx3.png': sign('box3', 120),
  'winBox_panel/tt_slbx.png': words('胜利宝箱', 81),
  'winBox_panel/tt_glbx.png': words('鼓励宝箱', 81),
  'winBox_panel/tt_mxbx.png': words('冒险宝箱', 81),
  'winBox_panel/tt_kybx.png': words('狂野宝箱', 81),
  'winBox_panel/ic_time1.png': sign('clock', 56),
  'winBox_panel/ic_time2.png': sign('cooldown', 56),
  'winBox_panel/ic_kp.png': sign('deck', 124),
  'winBox_panel/img_fw.png': sign('rune', 124),
  'winBox_panel/beams.png': picture(540, 540, at(270, 270, beams(265, '#8FB4FF', 14))),
  'winBox_panel/stand.png': picture(
    760,
    150,
    ellipse(380, 75, 360, 60, '#8FB4FF', 'fill-opacity=".2"') +
      ellipse(380, 75, 280, 42, C.goldLight, 'fill-opacity=".22"'),
  ),

  'open_box_panel/night.jpg': night,
  'open_box_panel/ring.png': ring,
  'open_box_panel/slivers.png': slivers,
  'open_box_panel/twinkle.png': twinkle,
  'open_box_panel/disc.png': disc,
  'open_box_panel/wish.png': wish,
  'open_box_panel/{pack}.png': name => picture(560, 560, at(0, 0, prop(name).body, 560 / 120)),
  'open_box_panel/tx_kl{1-13}.png': n =>
    picture(480, 560, at(240, 280, burst(236, (+n - 1) / 12, C.gold, 0.5), [1, 1.16])),
  'open_box_panel/tx_rune_f{1-5}.png': n => picture(400, 400, at(200, 200, burst(196, (+n - 0.5) / 5, '#39D0D8', 0.5))),
  'open_box_panel/ic_rune_sp2.png': splinter(true),
  'open_box_panel/ic_rune_sp3.png': splinter(false),
  'open_box_panel/img_rune_zjb.png': picture(
    260,
    280,
    at(130, 136, blankRune('#39D0D8', line('M0 -24 L0 24 M0 -10 L16 -24 M0 6 L-16 -8', '#E6FFFF', 8)), 2.4),
  ),
  'open_box_panel/ic_title.png': emblem('box2'),
  'open_box_panel/tt_title.png': words('获得奖励', 72),
}
