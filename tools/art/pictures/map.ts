import { gem, medal, roundFace, row } from '../blocks'
import { box } from '../chests'
import { type IconName, icon } from '../icons'
import { boat, cloudBank, coldBowl, fire, goldStone, litBowl, moonlitSea, stageIsland, stageSign } from '../islands'
import { rays } from '../lights'
import { button, type Drawings, lettering, picture } from '../picture'
import { lamps, pier } from '../pier'
import { at, C, circle, glow, grad, INK, line, path, rect, rise, stroke, text, textWidth } from '../svg'
import { hollow } from './shared'

const SEA = 2400
const ISLAND = 1800
/** Upper or lower half of a picture that is too high for one texture. */
const half = (height: number, body: string, isLower: boolean) =>
  picture(1080, height / 2, at(0, isLower ? -height / 2 : 0, body))

const NUMBER = 56
/**
 * A character of a stage's number. Side by side they stand as close as letters, so only the first and the last one have
 * room for their whole outline.
 */
const sign = (what: string, left = 0, right = 0) => {
  const width = textWidth(what, NUMBER)
  const body = lettering(left + width / 2, 39, what, NUMBER, 'white')
  return picture(Math.ceil(left + width + right), 78, body)
}
const EDGE = 8

/** Help that is bought before a run: its picture on a gold-rimmed disc. */
const provision = (name: IconName, extra?: IconName) => {
  const [x, y] = extra ? [54, 56] : [60, 60]
  const disc =
    circle(60, 60, 54, grad('#5A6FD6', '#27347C'), stroke(INK, 5)) + circle(60, 60, 47, 'none', stroke(C.gold, 4))
  return picture(150, 150, at(0, 0, disc + icon(name, x, y, 72) + (extra ? icon(extra, 88, 88, 46) : ''), 1.25))
}

const PLATE = 'M-240 -30 L-190 -52 L190 -52 L240 -30 L240 30 L190 52 L-190 52 L-240 30 Z'
/** Plate for the number of a stage. */
const plate =
  path(PLATE, grad('#3D4EA8', '#27347C'), stroke(INK, 8)) +
  at(0, 0, path(PLATE, 'none', stroke(C.gold, 5)), [0.945, 0.82]) +
  gem(-198, 0, 1.3) +
  gem(198, 0, 1.3)

/** Medal on the panel of a stage for something that a clear brings. */
const mark = (name: IconName, over: string) =>
  picture(112, 124, glow(56, 60, 56, 60, '#FFE9A0', 0.8) + at(3, 3, medal(106, name, '#5A6FD6', '#27347C')) + over)

/** Button that leads from the map to another screen, with its name on the lower edge. */
const way = (name: IconName, word: string) =>
  picture(
    136,
    152,
    roundFace(136) + icon(name, 68, 60, 84) + text(68, 130, word, 32, C.light, { edge: INK, edgeWidth: 8 }),
  )

/** The map of the adventure and the panel of its stages. */
export const map: Drawings = {
  'adventure_map/{0-9}.png': digit => sign(digit),
  'adventure_map/img_d.png': sign('第', EDGE),
  'adventure_map/img_g.png': sign('关', 0, EDGE),

  'adventure_map/xhbg_{01-02}.png': n => half(SEA, moonlitSea(SEA), n === '02'),
  'adventure_map/xhbg1_{01-02}.png': n => half(SEA, moonlitSea(SEA, true), n === '02'),
  'adventure_map/xh1_{01-02}.png': n => half(ISLAND, stageIsland(), n === '02'),
  'adventure_map/img_y.png': picture(1440, 480, cloudBank(1440)),
  'adventure_map/img_boat.png': picture(170, 126, at(86, 88, boat, 0.62)),

  'adventure_map/bt_g1.png': picture(220, 220, at(110, 126, coldBowl)),
  'adventure_map/bt_g3.png': picture(220, 220, at(110, 126, litBowl)),
  'adventure_map/img_fire.png': picture(74, 88, at(37, 100, fire)),
  'adventure_map/img_stone.png': picture(216, 98, at(108, 42, goldStone)),
  'adventure_map/img_next.png': picture(214, 240, at(107, 120, stageSign('fight'))),

  'adventure_map/bt_sm.png': way('statue', '神庙'),
  'adventure_map/bt_jl.png': way('scroll', '记录'),
  'adventure_map/bt_dq.png': way('pin', '当前'),

  'adventure_map/bt_bx1.png': picture(252, 216, at(126, 106, box('mx'))),
  'adventure_map/bt_bx2.png': picture(
    252,
    216,
    glow(126, 108, 126, 108, '#FFE9A0', 0.9) + at(126, 106, box('mx')) + icon('spark', 206, 34, 60),
  ),
  'adventure_map/img_kbx1.png': picture(400, 380, at(200, 220, box('mx'), 1.5)),
  'adventure_map/img_kbx2.png': picture(400, 380, at(200, 220, box('mx', true), 1.5)),

  'adventure_map/img_mxzr.png': picture(968, 500, pier(968, 500, 5)),
  'adventure_map/img_number.png': picture(500, 128, at(250, 64, plate)),
  'adventure_map/img_pass.png': mark('star', line('M28 84 L86 28', INK, 16) + line('M28 84 L86 28', C.bad, 9)),
  'adventure_map/img_double.png': mark(
    'box3',
    rect(22, 82, 68, 38, 18, C.dot, stroke('#FFFFFF', 4)) + text(56, 101, '×2', 28, '#FFFFFF'),
  ),
  'adventure_map/img_bought.png': picture(
    64,
    64,
    circle(32, 32, 26, C.good, stroke('#FFFFFF', 5)) + line('M20 33 L29 42 L45 23', '#FFFFFF', 7),
  ),
  'adventure_map/img_lamps.png': picture(960, 420, lamps([152, 480, 808], 420)),
  'adventure_map/img_djbox.png': hollow,
  'adventure_map/img_propbox4.png': picture(120, 120, row(120, 120), 34),

  'adventure_map/bt_buy2a.png': button('blue', 180, 76),
  'adventure_map/bt_buy2b.png': button('green', 180, 76),
  'adventure_map/bt_buy2c.png': button('off', 180, 76),
  'adventure_map/img_prop{1-5}.png': n =>
    [
      provision('silver', 'plus'),
      provision('energy', 'plus'),
      provision('draw'),
      provision('anvil'),
      provision('rune', 'heroes'),
    ][+n - 1],
  'adventure_map/img_prop{7-10}.png': n =>
    [provision('supply', 'plus'), provision('deck', 'swap'), provision('cycle', 'bag'), provision('cup', 'plus')][
      +n - 7
    ],

  // used all over the adventure
  'bigImg/img_rays.png': picture(800, 800, at(400, 400, rays(400))),
  'comp/point.png': picture(
    64,
    34,
    path('M4 34 L32 4 L60 34', C.paper, stroke(INK, 4)) + line('M8 33 L32 7 L56 33', C.paperEdge, 3),
  ),
  'comp/dusk.png': picture(24, 128, rect(0, 0, 24, 128, 0, rise(C.well), '')),
  'comp/dusk_bar.png': picture(
    24,
    270,
    rect(0, 0, 24, 146, 0, rise(C.well), '') + rect(0, 145, 24, 125, 0, C.well, ''),
    '0,8,0,8',
  ),
}
