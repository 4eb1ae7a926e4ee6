/*
 * Draws the screens for finding a match and for picking heroes. Two colour triples, one for each
 * side, run through the time boxes, lines, places and lineup bars, so a side's look is changed in
 * one spot. Small builders pass them on to the shared row shape.
 */
import { ribbon, row, well } from '../blocks'
import { icon } from '../icons'
import { button, type Drawings, digits, picture, sign, words } from '../picture'
import { nightSea } from '../scenery'
import { at, C, circle, clip, INK, rect, stroke } from '../svg'
import { dashed } from './rooms'
import { plate, sheet } from './shared'

/**
 * Order matters: start and end of the gradient, then the edge. The fixed length of the tuple is
 * what allows spreading it into three parameters.
 */
const OWN = ['#5FB4FF', '#1F4FA8', '#A9E4FF'] as const
const FOE = ['#FF8A7A', '#A32A3C', '#FFC9BC'] as const
/**
 * Takes the edge last, to fit the spread triples; the tile and place builders below take it first.
 */
const timeBox = (from: string, to: string, edge: string) => picture(300, 110, row(300, 110, 40, from, to, edge))
/** Background of a hero's tile in the pool; its colours tell the hero's state. */
const heroTile = (edge: string, from: string, to: string) => picture(164, 196, row(164, 196, 22, from, to, edge), 40)
/**
 * Without further colours the ground is plain, and only the edge tells whose place it is.
 */
const place = (edge: string, from = C.well, to = C.well) => picture(120, 120, row(120, 120, 24, from, to, edge), 34)
/**
 * Starts with the triple's darker colour and recognises the own side by its first colour; any
 * other triple gets the dark red end.
 */
const lineupBar = ([from, to, edge]: readonly [string, string, string]) =>
  picture(160, 148, row(160, 148, 28, to, from === OWN[0] ? '#17306E' : '#5C1A30', edge), 40)

/**
 * Numbers from file names arrive as text and start at 1, hence the conversion and the step down to
 * an index. The sea is clipped to a circle of radius 408 from corner 22, so its centre is 430,
 * like that of the rings.
 */
export const match: Drawings = {
  // the digit 1 is narrower than the others
  'match/nb_l{0-9}.png': digit => words(digit, 104, 'white', digit === '1' ? 46 : undefined),
  'match/nb_lbfh.png': words('%', 104, 'white'),
  'match/bg_xts.png': picture(
    160,
    88,
    rect(2, 2, 156, 84, 30, C.well, `fill-opacity=".72" ${stroke(C.line, 3)}`),
    '36,36,36,36',
  ),
  'match/img_world.png': picture(
    860,
    860,
    circle(430, 430, 420, C.goldEdge, stroke(INK, 8)) +
      clip(22, 22, 816, 816, 408, at(-110, -200, nightSea([540, 560, 190], 720))) +
      circle(430, 430, 408, 'none', stroke(C.gold, 10)),
  ),
  'match/img_fdj.png': sign('search', 260),
  'match/name.png': picture(600, 128, ribbon(600, 128, '#B678F0', '#6A3BB4', C.goldLight)),
  'match/place.png': dashed('#D0A8FF', circle(158, 227, 58, C.well, 'fill-opacity=".6"') + icon('plus', 158, 227, 84)),
  'match/tt_title.png': words('匹配中', 72),

  'banpick/{0-9}.png': digits(64, 'white'),
  'banpick/s.png': words('s', 52, 'white'),
  'banpick/img_wq.png': words('∞', 64, 'white'),
  'banpick/img_tsbox1.png': timeBox('#FFB648', '#C9601A', C.goldLight),
  'banpick/img_tsbox2.png': timeBox(...FOE),
  'banpick/img_tsbox3.png': timeBox(...OWN),
  'banpick/img_jt.png': picture(420, 80, icon('left', 26, 40, 72)),
  'banpick/img_hbox1.png': heroTile(C.own, '#36448F', '#1B2560'),
  'banpick/img_hbox2.png': heroTile(C.gold, '#FFB648', '#C9601A'),
  'banpick/bt_azz.png': button('blue', 220, 88, '按种族', 36, 'swap'),
  'banpick/bt_azy.png': button('blue', 220, 88, '按职业', 36, 'swap'),
  'banpick/bt_tjzr.png': button('blue', 240, 88, '推荐阵容', 36),
  'banpick/bt_tjzr2.png': button('purple', 240, 88, '推荐阵容', 36),
  'banpick/img_tjzrbox.png': plate,
  'banpick/img_herobg.png': sheet,
  'banpick/img_dx.png': picture(200, 10, rect(0, 1, 200, 8, 4, OWN[0], ''), '0,8,0,8'),
  'banpick/img_dx2.png': picture(200, 10, rect(0, 1, 200, 8, 4, FOE[0], ''), '0,8,0,8'),
  'banpick/img_herobox{1-3}.png': n => [place(OWN[0]), place(FOE[0]), place(C.gold, '#4E63CC', '#27347C')][+n - 1],
  'banpick/img_herobox3a.png': picture(120, 120, well(120, 120, 24) + icon('question', 60, 60, 62)),
  'banpick/img_zrbox1.png': lineupBar(OWN),
  'banpick/img_zrbox2.png': lineupBar(FOE),
}
