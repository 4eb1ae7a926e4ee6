/*
 * Draws a lighthouse in separate pieces, so that a tower can be put together from a lantern, a
 * repeatable stretch of wall, galleries, windows and sills. Each piece is a constant built while
 * the module loads, and the record at the end gives it its path. The name plates differ only in
 * text and width, so one function makes them when the record is created. Two paints are shared by
 * several pieces, which keeps them matching where they meet.
 */
import { type Drawings, lettering, picture, words } from '../picture'
import { C, circle, each, glow, grad, INK, line, path, rect, stroke, textWidth } from '../svg'
import { emblem } from './shared'

/** The glory shop is one white lighthouse: its lamp shows the player's glory, its windows what glory can buy. */

const BLUE = grad('#6FA8FF', '#2F5AC8')
/**
 * Used for the lantern's railing and for the window sill, so both change together.
 */
const WHITE = grad('#FFFFFF', '#C3CEF0')

/**
 * The order of the layers hides the joints. The 17 posts run from y 268 to 324, and the rail and
 * the base painted after them cover both ends; likewise the eave covers the line at y 116 where
 * roof and glass meet.
 */
const lantern = picture(
  760,
  372,
  circle(380, 16, 13, C.gold, stroke(INK, 6)) +
    path('M380 20 C490 26 606 62 650 116 H110 C154 62 270 26 380 20 Z', BLUE, stroke(INK, 7)) +
    path('M290 42 C230 56 186 82 166 106 H236 C244 82 262 58 290 42 Z', '#FFFFFF', 'fill-opacity=".3"') +
    rect(130, 116, 500, 184, 0, grad('#FFF7D0', C.gold), stroke(INK, 7)) +
    glow(380, 208, 260, 100, '#FFFFFF', 0.7) +
    rect(136, 116, 12, 184, 0, C.goldEdge, '') +
    rect(612, 116, 12, 184, 0, C.goldEdge, '') +
    rect(96, 108, 568, 24, 12, grad(C.goldLight, C.goldDeep), stroke(INK, 6)) +
    each(17, i => rect(62 + i * 40, 268, 10, 56, 5, '#D5DEFF')) +
    rect(40, 256, 680, 20, 10, WHITE, stroke(INK, 6)) +
    rect(20, 316, 720, 40, 14, BLUE, stroke(INK, 7)),
)

/**
 * Height of one row. The wall's outline starts 20 above the picture and ends 20 below it, so no
 * horizontal edge shows where two pieces meet. Keep the number of rows even: the joints alternate,
 * and an odd number would put two equal rows together at the seam.
 */
const STONE = 74
/** Four rows of stones. Pieces of the wall follow each other without a seam. */
const stones = picture(
  1032,
  STONE * 4,
  rect(4, -20, 1024, STONE * 4 + 40, 0, '#A2B0E4', stroke(INK, 8)) +
    each(6, i => {
      // Strips of 26 to 136 all start at the same edge, so the rim lies under six layers and the
      // tint weakens in steps inwards, which makes the flat wall look round.
      const width = 26 + i * 22
      return (
        rect(8, 0, width, STONE * 4, 0, C.raised, 'fill-opacity=".1"') +
        rect(1024 - width, 0, width, STONE * 4, 0, '#2A2F84', 'fill-opacity=".12"')
      )
    }) +
    each(4, row => {
      // Odd rows move by half a stone, 115: row 0 has joints at 40, 270 and so on, row 1 at 155,
      // 385 and so on. The fifth joint of an odd row falls at 1075, outside the picture.
      const joints = each(5, i => `M${(i + 0.5 * (row % 2)) * 230 + 40} ${row * STONE} v${STONE} `)
      // Joints and course line form one path, so their crossings do not turn darker under the
      // partial opacity.
      return path(`${joints}M8 ${row * STONE} H1024`, 'none', `${stroke(C.line, 4)} stroke-opacity=".4"`)
    }),
)

/** The gallery between two floors; it stretches sideways. */
const gallery = picture(
  160,
  116,
  rect(6, 12, 148, 74, 20, BLUE, stroke(INK, 7)) +
    rect(18, 20, 124, 9, 4, '#FFFFFF', 'fill-opacity=".4"') +
    rect(24, 88, 112, 18, 0, INK, 'fill-opacity=".22"'),
  '0,40,0,40',
)

function floor(name: string) {
  // Leaves about 120 on each side of the name. The size 46 must equal the one given to lettering
  // below, or the plate no longer fits its text.
  const width = Math.ceil(textWidth(name, 46)) + 240
  return picture(
    width,
    104,
    rect(4, 4, width - 8, 96, 26, C.goldEdge, stroke(INK, 6)) +
      rect(10, 10, width - 20, 78, 21, grad('#3D4EA8', '#27347C'), stroke(C.gold, 4)) +
      lettering(width / 2, 50, name, 46),
  )
}

/**
 * Outline of a round-topped opening, mirrored about x 164, the middle of the 328 wide picture. For
 * left 24 and top 14, right is 304 and shoulder 61.6. Both curves arrive level at the crown, so
 * they join without a kink.
 */
const arch = (left: number, top: number, low: number) => {
  const right = 328 - left
  const shoulder = top + (164 - left) * 0.34
  return `M${left} 300 V${low} C${left} ${shoulder} ${left + 60} ${top} 164 ${top} C${right - 60} ${top} ${right} ${shoulder} ${right} ${low} V300 Z`
}
/**
 * The second arch lies 18 further in at the sides and 20 lower at the top, and what remains of the
 * first one is the golden frame. The inner glow must follow the pane, which would otherwise cover
 * it.
 */
const window = picture(
  328,
  300,
  glow(164, 170, 164, 170, '#FFF0C0', 0.75) +
    path(arch(24, 14, 150), grad(C.goldLight, C.goldDeep), stroke(INK, 7)) +
    path(arch(42, 34, 154), grad('#2A2F84', '#4B3FA8'), stroke(INK, 5)) +
    glow(164, 180, 112, 120, '#FFE9B0', 0.62),
)
/** The window's sill, and the price tag that hangs from it. */
const sill = picture(
  328,
  150,
  rect(8, 4, 312, 58, 16, WHITE, stroke(INK, 6)) +
    line('M94 64 V80 M234 64 V80', INK, 6) +
    rect(50, 76, 228, 70, 22, C.well, stroke(INK, 6)) +
    rect(55, 81, 218, 60, 18, grad(C.panel, C.ground), stroke(C.gold, 3)),
)

export const gloryTower: Drawings = {
  'gloryMall/img_rysdtt.png': lantern,
  'gloryMall/stones.png': stones,
  'gloryMall/gallery.png': gallery,
  'gloryMall/window.png': window,
  'gloryMall/sill.png': sill,
  'gloryMall/img_fyt.png': floor('防御塔'),
  'gloryMall/img_txk.png': floor('头像框'),
  'gloryMall/img_rysd.png': words('荣誉商店', 48, 'white'),
  'gloryMall/bg_xsjx.png': floor('限时精选'),
  'gloryMall/ic_title.png': emblem('glory'),
}
