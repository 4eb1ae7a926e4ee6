import { fill, flag, hexPlate, panel, paper, row, slot, track } from '../blocks'
import { keywordPlate } from '../cards'
import { box } from '../chests'
import { type IconName, icon } from '../icons'
import { beams } from '../lights'
import { button, type Drawings, digits, picture, words } from '../picture'
import { cloudBank, island, openSea } from '../scenery'
import { at, C, circle, ellipse, fade, glow, grad, INK, line, path, rect, shade, stroke, text } from '../svg'
import { dialog, emblem, plate, sheet } from './shared'

const half = (body: string, lower: boolean) => picture(1080, 960, at(0, lower ? -960 : 0, body))
/** Stage on the map: a round stone in the sand. */
const stage = (name: IconName, from: string, to: string) =>
  picture(
    132,
    120,
    ellipse(66, 84, 60, 30, shade(to, -0.4), stroke(INK, 5)) +
      ellipse(66, 74, 60, 30, grad(from, to), stroke(INK, 5)) +
      icon(name, 66, 50, 78),
  )
/** An item bought before a run: its picture on a gold-rimmed disc. */
const provision = (name: IconName, extra?: IconName) =>
  picture(
    120,
    120,
    circle(60, 60, 54, grad('#5A6FD6', '#27347C'), stroke(INK, 5)) +
      circle(60, 60, 47, 'none', stroke(C.gold, 4)) +
      icon(name, extra ? 54 : 60, extra ? 56 : 60, 72) +
      (extra ? icon(extra, 88, 88, 46) : ''),
  )
const node = (name: IconName, from: string, to: string, lit: boolean) => {
  const body =
    at(75, 78, hexPlate(70, lit ? from : '#57608F', lit ? to : '#2F3763', lit ? C.gold : '#8C97B8')) +
    (lit ? icon(name, 75, 76, 88) : fade(0.4, icon(name, 75, 76, 88)) + icon('lock', 112, 118, 52))
  return picture(150, 156, body)
}
const lineup = (from: string, to: string, edge?: string) => picture(984, 180, row(984, 180, 30, from, to, edge), 44)
const helper = (body: string) => picture(112, 112, body, 30)

export const adventure: Drawings = {
  'adventure_map/{0-9}.png': digits(40, 'white'),
  'adventure_map/img_d.png': words('第', 40, 'white'),
  'adventure_map/img_g.png': words('关', 40, 'white'),
  'adventure_map/bt_g1.png': stage('lock', '#9AA6CC', '#5C6A94'),
  'adventure_map/bt_g3.png': stage('flag', C.goldLight, C.goldDeep),
  'adventure_map/bt_bx1.png': picture(150, 140, at(75, 82, box('mx'), 0.56)),
  'adventure_map/bt_bx2.png': picture(
    150,
    140,
    glow(75, 70, 74, 70, '#FFE9A0', 0.95) + at(75, 82, box('mx'), 0.56) + icon('spark', 118, 26, 40),
  ),
  'adventure_map/img_kbx1.png': picture(400, 380, at(200, 220, box('mx'), 1.5)),
  'adventure_map/img_kbx2.png': picture(400, 380, at(200, 220, box('mx', true), 1.5)),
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
  'adventure_map/xhbg_{01-02}.png': n => half(openSea(), n === '02'),
  'adventure_map/xhbg1_{01-02}.png': n => half(openSea(true), n === '02'),
  'adventure_map/xh1_{01-02}.png': n => half(island(), n === '02'),
  'adventure_map/img_y.png': picture(1080, 900, cloudBank(1080, 900)),
  'adventure_map/img_djbox.png': sheet,
  'adventure_map/img_propbox4.png': plate,
  'adventure_map/img_mxzr.png': words('冒险阵容', 60),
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
  'adventure_scene/img_zbbox1.png': picture(112, 112, slot(112, '#8FA2E8'), 30),
  'adventure_scene/img_zbbox3.png': picture(112, 112, slot(112), 30),
  'adventure_scene/img_zbbox4.png': picture(112, 112, slot(112, C.gold), 30),
  'adventure_scene/img_zbbox6.png': picture(128, 128, slot(128, '#6F86EE'), 34),
  'adventure_scene/img_yxzr2.png': lineup('#3A4AA0', '#29377F'),
  'adventure_scene/img_yxzr2a.png': lineup('#FFB648', '#A8500F', C.goldLight),
  'adventure_scene/img_yxzr2b.png': lineup('#5A6FD6', '#2F3F9C', C.gold),
  'adventure_scene/img_yxzr2c.png': lineup('#4FB38A', '#1D5F62', '#BFF0D0'),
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

  'adventure_temple/{0-9}.png': digits(52),
  'adventure_temple/bt_land{1-3}.png': kind =>
    [
      node('heart', '#4FB38A', '#1D5F62', true),
      node('bolt', '#5A6FD6', '#27347C', true),
      node('book', '#A86BE6', '#4A2890', true),
    ][+kind - 1],
  'adventure_temple/bt_land{1-3}a.png': kind =>
    [node('heart', '', '', false), node('bolt', '', '', false), node('book', '', '', false)][+kind - 1],
  'adventure_temple/img_jd1.png': picture(200, 132, layer(false)),
  'adventure_temple/img_jd2.png': picture(200, 132, layer(true)),
  'adventure_temple/img_tsbox1.png': picture(120, 120, paper(120, 120, 28), 38),
  'adventure_temple/tt_title.png': words('神庙', 60),
}
/** Plate of a layer's number, pointing to the layer's nodes. */
function layer(right: boolean) {
  const shape =
    path(
      'M16 8 L150 8 L192 64 L150 120 L16 120 C8 120 6 116 6 108 L6 20 C6 12 8 8 16 8 Z',
      grad('#5A6FD6', '#27347C'),
      stroke(INK, 6),
    ) + line('M24 20 L144 20 L176 64 L144 108 L24 108', C.gold, 4)
  return right ? shape : at(200, 0, shape, [-1, 1])
}
