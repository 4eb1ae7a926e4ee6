/*
 * Draws the pictures of the adventure screens as strings of SVG shapes, in a table keyed by file
 * name. Plain entries are drawn once, when the module loads; an entry with a placeholder in its
 * name is a function that gets the placeholder's value as a string. Small builders above the table
 * fix size and nine-slice margins, so that variants of one shape stay interchangeable. In a joined
 * string each later part is painted over the earlier ones, so the order of the terms is the order
 * of the layers.
 */
import { fill, flag, panel, paper, row, slot, track } from '../blocks'
import { keywordPlate } from '../cards'
import { icon } from '../icons'
import { beams, rays } from '../lights'
import { type Drawings, picture, words } from '../picture'
import { at, C, circle, clip, dice, each, grad, INK, path, rect, stroke, text } from '../svg'
import { dialog, emblem, plate } from './shared'

/**
 * Without an edge colour, undefined is handed on and row chooses for itself. The margin of 44
 * leaves 92 of the 180 rows to stretch.
 */
const lineup = (from: string, to: string, edge?: string) => picture(984, 180, row(984, 180, 30, from, to, edge), 44)
/** Row of a cleared run, with a light in the night at its left. */
function cleared(height: number) {
  // The height goes to dice, so the rows of 284 and 364 start from different numbers. Each light
  // takes two rolls, x before y; another roll in between would move all later lights.
  const roll = dice(height)
  // The strip is 214 wide. Lights stay in its upper 60 percent, down to 170 of 284, and the hill
  // comes last so that it covers the foot of the rays.
  const night =
    rect(0, 0, 214, height, 0, grad('#1B1F5E', '#4F58C8'), '') +
    each(16, () =>
      circle(Math.round(roll() * 210), Math.round(roll() * height * 0.6), 2, '#FFFFFF', 'fill-opacity=".6"'),
    ) +
    clip(0, 0, 214, height, 0, at(107, height * 0.42, rays(150, 14))) +
    path(
      `M0 ${height - 54} C60 ${height - 78} 150 ${height - 78} 214 ${height - 50} V${height} H0 Z`,
      C.ground,
      'fill-opacity=".75"',
    )
  // No margin is given, because stretching would distort the night; each height is drawn anew
  // instead. The inset from 4 to 9 leaves a dark rim, and the light line goes on top of the
  // clipped part.
  return picture(
    992,
    height,
    rect(4, 4, 984, height - 8, 30, INK, '') +
      clip(9, 9, 974, height - 18, 26, rect(0, 0, 992, height, 0, grad('#27347C', C.raised), '') + night) +
      rect(12, 12, 968, height - 24, 24, 'none', `${stroke('#7C93F2', 3)} stroke-opacity=".6"`),
  )
}
/**
 * The same size and margin for all boxes of the helper lets one replace another without a change
 * of layout.
 */
const helper = (body: string) => picture(112, 112, body, 30)

/**
 * A fill is smaller than its track, 148 by 26 against 160 by 36, which leaves 6 at each end and 5
 * above and below when centred. The menu's rectangle runs from -10 to 130 in a picture 120 wide,
 * so its side outlines fall outside and only the upper edge shows.
 */
export const adventure: Drawings = {
  'adventure_result/img_qxzy.png': words('请选择一项', 60),
  'adventure_result/img_sjjl.png': words('升级奖励', 60),
  'adventure_result/ic_title.png': emblem('star'),
  'adventure_rookie/img_zwgl.png': picture(
    480,
    260,
    icon('advice', 240, 96, 150) + text(240, 216, '暂无攻略', 44, C.mist),
  ),
  'adventure_rookie/img_srkn.png': picture(160, 80, rect(3, 3, 154, 74, 36, C.well, stroke(C.line, 4)), '36,40,36,40'),
  'adventure_rookie/ic_title.png': emblem('advice'),
  'adventure_rookie/tt_title.png': words('攻略推荐', 60),
  'adventure_rookie_helper/img_glzs.png': words('攻略助手', 56),
  'adventure_rookie_helper/img_box.png': helper(slot(112, '#8FA2E8')),
  'adventure_rookie_helper/img_glzs_fwbox.png': helper(slot(112, '#39D0D8')),
  'adventure_rookie_helper/img_glzs_zfbox.png': helper(slot(112, C.gold)),
  'adventure_rookie_helper/img_glzs_kpbox{1,2,4}.png': keyword => helper(keywordPlate(112, +keyword)),
  'adventure_rookie_helper/tt_title.png': words('攻略助手', 60),

  'adventure_scene/img_k.png': picture(350, 120, panel(350, 120, 24), 30),
  'adventure_scene/img_tj.png': picture(108, 52, flag(108, 52, '推荐')),
  'adventure_scene/img_zbbox1.png': picture(112, 112, slot(112, '#5A6FD6'), 30),
  'adventure_scene/img_zbbox3.png': picture(112, 112, slot(112), 30),
  'adventure_scene/img_zbbox4.png': picture(112, 112, slot(112, C.gold), 30),
  'adventure_scene/img_zbbox6.png': picture(128, 128, slot(128, '#6F86EE'), 34),
  'adventure_scene/img_yxzr2.png': lineup('#3A4AA0', '#29377F'),
  'adventure_scene/img_yxzr2a.png': lineup('#FFB648', '#A8500F', C.goldLight),
  'adventure_scene/img_yxzr2b.png': cleared(284),
  'adventure_scene/img_yxzr2c.png': cleared(364),
  'adventure_scene/img_yxzr2d.png': lineup('#8A5BD0', '#3B2270', C.violet),
  'adventure_scene/img_tgxq.png': dialog,
  'adventure_scene/img_exp3.png': picture(160, 36, track(160, 36), '14,20,14,20'),
  'adventure_scene/img_exp4.png': picture(148, 26, fill(148, 26, 'energy'), '6,14,6,14'),
  'adventure_scene/img_gjd1.png': picture(160, 36, track(160, 36), '14,20,14,20'),
  'adventure_scene/img_gjd2.png': picture(148, 26, fill(148, 26, 'gold'), '6,14,6,14'),
  'adventure_scene/img_k1.png': plate,
  'adventure_scene/img_k3.png': picture(120, 120, row(120, 120, 24, '#5A6FD6', '#2F3F9C', C.gold), 34),
  'adventure_scene/img_lightn1.png': picture(480, 480, at(240, 240, beams(240, '#FFD873', 12))),
  'adventure_scene/img_mxb.png': picture(200, 200, paper(200, 200, 32), 48),
  'adventure_scene/img_mxmenu.png': picture(
    120,
    200,
    rect(-10, 4, 140, 220, 0, grad('#2C3985', '#121A48', 'v', [20, 90]), stroke(INK, 7)) +
      rect(0, 9, 120, 6, 0, C.gold, ''),
    '40,20,20,20',
  ),
  'adventure_scene/img_jbd.png': picture(
    120,
    48,
    rect(2, 2, 116, 44, 22, C.well, `fill-opacity=".72" ${stroke(C.line, 3)}`),
    '20,24,20,24',
  ),
  'adventure_scene/tt_title.png': words('冒险', 60),
}
