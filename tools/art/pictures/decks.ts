/*
 * Draws the deck editor's cloth banners, beam and plates, and the stage, board and postcards on
 * which other decks are shown. Most pieces are constants, built once when the module loads and
 * then listed in the table at the end, so they have to stand above it. The race banner is the
 * exception: it is built for each race number from that race's colours.
 */
import { tower } from '../../figures/towers'
import { panel, paper } from '../blocks'
import { type Drawings, picture, round, words } from '../picture'
import { nightSea } from '../scenery'
import { at, C, circle, diamond, fade, grad, hex, INK, path, RACE, rect, shade, stroke } from '../svg'

// ---- the deck editor: banners over a table

/** Cloth that hangs from the beam, pointed below; its middle stretches. */
function banner(race: number) {
  // The number indexes RACE directly. A race without an entry there makes this destructuring
  // throw.
  const { accent, ground, disc } = RACE[race]
  // The bottom margin of 60 starts at y 180, above the point (192 to 234) and the diamond (184 to
  // 208), so a longer banner stretches only straight cloth. The accent line is an open path and
  // leaves the top edge bare.
  return picture(
    200,
    240,
    path(
      'M5 4 L195 4 L195 192 L100 234 L5 192 Z',
      grad(shade(disc, -0.12), shade(ground, -0.12), 'v', [20, 75]),
      stroke(INK, 7),
    ) +
      path('M11 4 L11 188 L100 226 L189 188 L189 4', 'none', `${stroke(accent, 4)} stroke-opacity=".75"`) +
      path(diamond(9, 12, 100, 196), accent, stroke(INK, 3)),
    '20,20,60,20',
  )
}
/**
 * One outline serves every stroke of the frame, so they stay concentric. They are painted from
 * wide to narrow: ink of 13 below gold of 7 leaves 3 of ink on either side, and the reverse order
 * would bury the gold.
 */
const EDGE = 'M16 16 L216 16 L216 204 L116 246 L16 204 Z'
/** Gold line around the chosen banner, with a faint light inside. */
const bannerFrame = picture(
  232,
  260,
  [22, 15].map(width => path(EDGE, 'none', `${stroke(C.gold, width)} stroke-opacity=".28"`)).join('') +
    path(EDGE, '#FFE9A0', 'fill-opacity=".07"') +
    path(EDGE, 'none', stroke(INK, 13)) +
    path(EDGE, 'none', stroke(C.gold, 7)),
  '30,30,70,30',
)
/**
 * The wood runs from -20 to 140 in a picture 120 wide, so the outlines of its ends fall outside
 * and none shows across the beam when it is stretched.
 */
const beam = picture(
  120,
  56,
  rect(-20, 4, 160, 44, 0, grad('#8A5A34', '#5A3620'), stroke(INK, 6)) +
    rect(-20, 11, 160, 6, 0, '#C58A55', 'fill-opacity=".6"'),
  '0,10,0,10',
)
/** Pale lighthouse in a hexagon, which fills the space when there are few cards. */
const emblem = picture(
  440,
  440,
  at(
    220,
    220,
    fade(
      0.16,
      path(hex(214), '#7C93F2', '') + path(hex(196), 'none', stroke('#B4C0F0', 8)) + at(0, 120, tower(0), 1.05),
    ),
  ),
)
const place = picture(
  68,
  68,
  rect(
    3,
    3,
    62,
    62,
    14,
    C.well,
    `fill-opacity=".5" ${stroke('#D5DEFF', 4)} stroke-opacity=".6" stroke-dasharray="11 9"`,
  ),
)
/** Dark plate with a gold line, below the chosen card. */
const lid = picture(120, 108, rect(4, 4, 112, 100, 30, C.well, `fill-opacity=".9" ${stroke(C.gold, 4)}`), 36)
/**
 * The corner ends at 31 (an inset of 3 and a radius of 28), inside the margin of 34, so the
 * rounding never stretches.
 */
const counts = picture(120, 96, rect(3, 3, 114, 90, 28, C.well, `fill-opacity=".7" ${stroke(C.line, 4)}`), 34)

// ---- decks of others: a stage to look at, and postcards on a board

const stage = picture(
  240,
  240,
  rect(4, 4, 232, 232, 44, INK, '') +
    rect(9, 9, 222, 222, 40, grad('#7A4CC8', '#2A1C6B', 'v', [24, 76]), '') +
    rect(16, 16, 208, 208, 34, 'none', stroke(C.gold, 5)),
  60,
)
const board = picture(
  320,
  320,
  rect(4, 4, 312, 312, 40, INK, '') +
    rect(9, 9, 302, 302, 36, grad('#A8714F', '#6E4540', 'v', [20, 80]), '') +
    rect(14, 14, 292, 292, 32, 'none', `${stroke('#C99468', 4)} stroke-opacity=".8"`) +
    rect(30, 30, 260, 260, 22, grad('#5B3F96', '#2A1C6B', 'v', [20, 80]), stroke(INK, 5)),
  64,
)
/**
 * The pale face stops at 146 while the card runs to 157, which leaves 11 of the edge colour below
 * but 5 at the sides, like a thick lower rim.
 */
const postcard = picture(
  160,
  160,
  rect(3, 3, 154, 154, 24, C.paperEdge, stroke(INK, 5)) +
    rect(8, 8, 144, 138, 20, grad(C.paper, C.paperLow, 'v', [25, 75]), ''),
  40,
)
const pin = picture(44, 44, circle(22, 22, 15, '#FF6A5E', stroke(INK, 5)) + circle(17, 17, 5, '#FFD0C8', ''))
/**
 * A radius of 49 is half of the height of 98 and makes the ends half circles; side margins of 56
 * keep them whole.
 */
const search = picture(160, 104, rect(3, 3, 154, 98, 49, C.well, stroke('#8F7BD8', 4)), '50,56,50,56')

/**
 * The comp/ names share a folder with those in common.ts, so a new one must differ from the names
 * there.
 */
export const decks: Drawings = {
  'hero_card_edit/img_bjkzbg.png': picture(1080, 1920, nightSea([540, 420, 64], 790)),
  'hero_card_edit/img_bjkzbox1.png': picture(160, 160, panel(160, 160, 40, '#33428F', '#141B48'), 48),
  'hero_card_edit/img_bjkzbox2.png': bannerFrame,
  'hero_card_edit/img_tsbox2.png': picture(120, 120, paper(120, 120, 28), 38),
  'hero_card_edit/tt_title.png': words('编辑卡组', 60),
  'hero_card_edit/banner_{race}.png': race => banner(Number(race)),
  'hero_card_edit/beam.png': beam,
  'hero_card_edit/emblem.png': emblem,
  'hero_card_edit/place.png': place,
  'hero_card_edit/lid.png': lid,
  'hero_card_edit/counts.png': counts,
  'hero_card_edit/round_off.png': round(92, 'minus', 'red'),
  'hero_suggest/tt_title.png': words('卡组推荐', 60),
  'comp/stage.png': stage,
  'comp/board.png': board,
  'comp/postcard.png': postcard,
  'comp/pin.png': pin,
  'comp/search.png': search,
}
