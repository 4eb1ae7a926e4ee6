/*
 * Maps output paths to the art that the whole interface shares: buttons, panels, bars, title words
 * and full-screen scenes. Shapes are SVG markup joined with +, so a later piece paints over an
 * earlier one, and picture gives the result its pixel size and, for parts that stretch, the
 * margins that keep their shape. half opens a window of 1080 by 960 on a full scene; the lower one
 * moves the scene up by 960, so the halves meet without overlap. camps tints one night sea red and
 * blue along a diagonal and covers that seam with a gold line, whose ends lie 20 outside the
 * picture.
 */
import {
  type BarKind,
  type ButtonKind,
  badge,
  fill,
  gem,
  hexPlate,
  panel,
  paper,
  redDot,
  ribbon,
  roundFace,
  row,
  slot,
  tab,
  titlePlate,
  track,
  well,
} from '../blocks'
import { type IconName, icon } from '../icons'
import { beams, burst, confetti, fadingRays, rays } from '../lights'
import { button, type Drawings, picture, round, sign, words } from '../picture'
import { lanternHall, meadow, nightSea, quietNight, wildNight } from '../scenery'
import { at, C, circle, clip, diamond, glow, grad, INK, line, path, QUALITY, rect, stroke, text } from '../svg'
import { dialog } from './shared'

/** One half of a picture that is too large for one texture on old phones. */
const half = (body: string, lower: boolean) => picture(1080, 960, at(0, lower ? -960 : 0, body))
/** Two camps that meet, shown while a match is about to begin. */
const camps =
  nightSea([540, 420, 170], 1180) +
  path('M0 0 L1080 0 L1080 820 L0 1100 Z', '#8C2238', 'fill-opacity=".42"') +
  path('M0 1100 L1080 820 L1080 1920 L0 1920 Z', '#1C3F86', 'fill-opacity=".42"') +
  line('M-20 1105 L1100 815', C.gold, 10)

/**
 * Braces in a key stand for several files, and the function beside them gets the chosen part as a
 * string, so an index needs the unary plus: slot_3 takes QUALITY[3 - 1]. Plain values are built as
 * soon as the module loads, which is why half and camps must be declared above this table. Margins
 * in a string run top, right, bottom, left. For comp/tag.png they are 20, 26, 20, 26: the round
 * ends reach 24 inwards (an inset of 2 and a radius of 22), so 26 keeps them whole while the
 * middle 28 columns stretch.
 */
export const common: Drawings = {
  // building blocks for every layout
  'comp/bt_{gold,blue,green,red,off,purple}.png': kind => button(kind as ButtonKind, 160, 96),
  'comp/round_{sign}.png': name => round(88, name as IconName),
  'comp/round.png': picture(104, 104, roundFace(104)),
  'comp/round_gold.png': picture(104, 104, roundFace(104, 'gold')),
  'comp/panel.png': picture(160, 160, panel(160, 160), 44),
  'comp/paper.png': picture(120, 120, paper(120, 120), 32),
  'comp/well.png': picture(80, 80, well(80, 80), 24),
  'comp/row.png': picture(120, 104, row(120, 104), 32),
  'comp/row_on.png': picture(120, 104, row(120, 104, 24, '#5A6FD6', '#2F3F9C', C.gold), 32),
  'comp/title.png': picture(320, 80, titlePlate(320), '30,64,30,64'),
  'comp/tab_on.png': picture(120, 92, tab(120, 92, true), 32),
  'comp/tab_off.png': picture(120, 92, tab(120, 92, false), 34),
  'comp/toast.png': picture(160, 96, paper(160, 96, 46), '40,60,40,60'),
  'comp/counter.png': picture(
    120,
    48,
    rect(2, 2, 116, 44, 22, C.well, `fill-opacity=".72" ${stroke(C.line, 3)}`),
    '20,24,20,24',
  ),
  'comp/counter_low.png': picture(
    48,
    28,
    rect(1.5, 1.5, 45, 25, 12, C.well, `fill-opacity=".72" ${stroke(C.line, 2)}`),
    '12,14,12,14',
  ),
  'comp/input.png': picture(120, 80, rect(2, 2, 116, 76, 18, C.well, stroke(C.line, 4)), 26),
  'comp/bar.png': picture(80, 36, track(80, 36), '14,20,14,20'),
  'comp/bar_low.png': picture(48, 24, track(48, 24), '10,14,10,14'),
  'comp/bar_{gold,energy,grey}.png': kind => picture(80, 26, fill(80, 26, kind as BarKind), '6,16,6,16'),
  'comp/slot.png': picture(112, 112, slot(112), 30),
  'comp/slot_{3,5}.png': quality => picture(112, 112, slot(112, QUALITY[+quality - 1]), 30),
  'comp/sign.png': picture(
    220,
    220,
    glow(110, 110, 110, 110, '#8FB4FF', 0.55) +
      circle(110, 110, 68, grad('#7D92F0', '#3B4DB4'), stroke(INK, 8)) +
      circle(110, 110, 59, 'none', stroke(C.gold, 5)),
  ),
  'comp/disc.png': picture(56, 56, badge(56)),
  'comp/hex.png': picture(80, 84, at(40, 42, hexPlate(38, '#1B2456', '#1B2456', C.line))),
  'comp/hex_on.png': picture(80, 84, at(40, 42, hexPlate(38, '#4E63CC', '#27347C', C.gold))),
  'comp/dot.png': picture(44, 44, at(22, 22, redDot())),
  'comp/tag.png': picture(80, 48, rect(2, 2, 76, 44, 22, C.dot, stroke('#FFFFFF', 4)), '20,26,20,26'),
  'comp/line.png': picture(120, 8, rect(0, 2, 120, 4, 2, C.line, ''), '0,8,0,8'),
  'comp/gem.png': picture(32, 40, gem(16, 20, 1.4)),
  'comp/rim.png': picture(
    96,
    96,
    rect(5, 5, 86, 86, 20, 'none', stroke(INK, 10)) + rect(7, 7, 82, 82, 18, 'none', stroke('#8FA2E8', 5)),
    30,
  ),
  'comp/frame.png': picture(
    96,
    96,
    rect(5, 5, 86, 86, 20, 'none', stroke(INK, 9)) + rect(5, 5, 86, 86, 20, 'none', stroke(C.gold, 5)),
    30,
  ),
  'comp/shade.png': picture(48, 48, glow(24, 24, 24, 24, C.well, 0.8) + glow(24, 24, 19, 19, C.well, 1)),
  'comp/glow.png': picture(256, 256, glow(128, 128, 128, 128, '#FFE9A0', 0.9)),
  'comp/note.png': picture(
    160,
    160,
    rect(3, 3, 154, 154, 24, grad('#2C5C94', '#1A2A68', 'v', [30, 70]), stroke(INK, 6)) +
      rect(10, 10, 140, 140, 17, 'none', `${stroke('#6FB8D8', 3)} stroke-opacity=".6"`),
    48,
  ),
  'comp/band.png': picture(120, 64, row(120, 64, 20, '#3D4EA8', '#27347C'), '28,32,28,32'),
  'comp/point.png': picture(
    64,
    34,
    path('M4 34 L32 4 L60 34', C.paper, stroke(INK, 4)) + line('M8 33 L32 7 L56 33', C.paperEdge, 3),
  ),
  'comp/ic_{icon}.png': name => sign(name as IconName),

  'common/bt_ch1.png': picture(60, 60, rect(5, 5, 50, 50, 14, C.well, stroke(C.mist, 4))),
  'common/bt_ch2.png': picture(60, 60, rect(5, 5, 50, 50, 14, C.well, stroke(C.gold, 4)) + icon('check', 31, 29, 58)),
  'common/bt_long.png': button('gold', 320, 96),
  'common/ic_lv1.png': picture(44, 52, path(diamond(20, 24, 22, 26), C.energy, stroke(INK, 4))),
  'common/ic_lv2.png': picture(44, 52, path(diamond(20, 24, 22, 26), '#36448F', stroke(INK, 4))),
  'common/img_card.png': picture(120, 120, row(120, 120, 24, '#33428F', '#1B2560', C.line), 34),
  'common/img_gk2.png': picture(320, 80, row(320, 80, 22, '#3D4EA8', '#27347C', C.line), 28),
  'common/img_k1.png': picture(
    120,
    120,
    rect(6, 6, 108, 108, 24, 'none', stroke(INK, 10)) + rect(6, 6, 108, 108, 24, 'none', stroke(C.gold, 5)),
    34,
  ),
  'common/img_xl.png': picture(326, 120, panel(326, 120, 24), 30),
  'common/img_xl2.png': picture(296, 76, row(296, 76, 18, '#3D4EA8', '#27347C'), 26),
  'common/tk2.png': dialog,
  'common/tt_djkb.png': picture(
    332,
    64,
    rect(2, 2, 328, 60, 30, C.well, 'fill-opacity=".82"') + text(166, 31, '点击空白处关闭', 34, C.light),
  ),
  'title/img_cfsj.png': picture(640, 120, ribbon(640, 120, '#5A6FD6', '#2F3F9C', C.gold)),
  'title/img_name.png': picture(
    1060,
    200,
    ribbon(1060, 200, '#6A5CE0', '#33308F', C.gold) + gem(150, 76, 1.6) + gem(910, 76, 1.6),
  ),
  'title/ribbon.png': picture(640, 120, ribbon(640, 120, '#5A6FD6', '#2F3F9C', C.gold)),
  'title/tt_gxhd.png': words('恭喜获得', 72),
  'title/tt_xyx.png': words('获得新英雄', 72),
  'title/tt_xpf.png': words('获得新皮肤', 72),
  'title/tt_xfw.png': words('获得新符文', 72),
  'title/img_csf.png': words('冒险事件', 56),
  'title/img_bjb.png': words('战场补给', 56),
  'title/img_gxsj.png': words('恭喜升级', 72),

  // a light is soft at any size, and every player waits for this one, so it is small
  'bigImg/img_light2.png': picture(500, 500, at(250, 250, beams(250, '#FFD873', 14))),
  'bigImg/img_rays.png': picture(800, 800, at(400, 400, rays(400))),
  'bigImg/bg_mx.jpg': picture(1080, 1920, nightSea([830, 250, 110], 520)),
  'bigImg/bg_list.png': picture(1080, 1920, quietNight()),
  'bigImg/bg_hall.png': picture(1080, 1920, lanternHall()),
  'bigImg/bg_wild.png': picture(1080, 1920, wildNight()),
  'bigImg/img_rays{1-2}.png': n => {
    // The range in the key yields '1' and '2', compared here as text: 1 is pale gold, and whatever
    // else comes is teal. A third number added to the range would therefore be teal as well until
    // this choice is extended. The glow and the rays take the same colour, so the two layers stay
    // matched.
    const colour = n === '1' ? '#FFE9A0' : '#7FE8E4'
    // The side is 700, so 350 is both the centre and the radius, and the glow ends just at the
    // edge of the square. The rays are drawn around the origin and need at to bring them to the
    // middle. Further down, tx_lj turns its frame number into progress from 0 to 1 with (+n - 1) /
    // 19: frame 1 gives 0 and frame 20 gives 1, so the 19 must follow the range if frames are
    // added. bg_pp3 draws a scene of 1080 by 1920 at a scale of 0.1, which fills its 108 by 192
    // exactly.
    return picture(700, 700, glow(350, 350, 350, 350, colour, 0.5) + at(350, 350, fadingRays(350, colour, 18, 0.8)))
  },
  'bigImg/img_confetti.png': picture(1000, 1000, at(500, 500, confetti(60))),
  'bigImg/bg_pp2.png': picture(1080, 1920, camps),
  // no layout shows this one, but every start loads it, so it is small
  'bigImg/bg_pp3.png': picture(108, 192, at(0, 0, nightSea([540, 820, 300], 1240), 0.1)),
  'bigImg/img_ldbannar.png': picture(
    960,
    180,
    clip(4, 4, 952, 172, 28, at(0, -900, nightSea([820, 960, 90], 1040))) +
      rect(4, 4, 952, 172, 28, 'none', stroke(C.gold, 6)) +
      icon('home', 110, 90, 120) +
      icon('right', 880, 90, 60),
  ),
  'bigImg/map_01.png': half(meadow(), false),
  'bigImg/map_02.png': half(meadow(), true),
  'unlock/tx_lj{1-20}.png': n => picture(300, 300, at(150, 150, burst(148, (+n - 1) / 19))),
}
