import { flag, panel, row } from '../blocks'
import { type BoxKind, box } from '../chests'
import { type IconName, icon } from '../icons'
import { burst } from '../lights'
import { type Drawings, digits, lettering, picture, sign, words } from '../picture'
import { blankRune } from '../runes'
import { at, C, clip, glow, line, rect, turn } from '../svg'
import { emblem, ribbon, sheet } from './shared'

/** Block of goods under a title of its own; it stretches below the title. */
const block = (title: string, name: IconName) =>
  picture(1032, 200, panel(1032, 200) + icon(name, 64, 56, 60) + lettering(516, 54, title, 46), '100,44,44,44')
const goods = (from: string, to: string, edge: string) =>
  picture(
    320,
    390,
    row(320, 390, 28, from, to, edge) +
      glow(160, 148, 130, 120, '#BFD0FF', 0.45) +
      rect(16, 300, 288, 72, 20, C.well, 'fill-opacity=".5"'),
  )
const chest = (kind: BoxKind, open: boolean) => picture(300, 300, at(150, 172, box(kind, open), 1.12))
/** Half of a rune stone that has just broken. */
const splinter = (left: boolean) =>
  picture(
    160,
    260,
    at(left ? 150 : 10, 130, turn(left ? -8 : 8, clip(left ? -60 : 0, -60, 60, 130, 0, blankRune('#39D0D8'))), 2.3),
  )

export const shop: Drawings = {
  'mall/{0-9}.png': digits(48),
  'mall/bg_jcdh2.png': goods('#5A6FD6', '#27347C', C.line),
  'mall/bg_jcdh3.png': goods('#8A5BD0', '#3B2270', C.violet),
  'mall/bg_jbxz.png': sheet,
  'mall/bg_sp.png': sheet,
  'mall/bg_sp2.png': picture(160, 160, panel(160, 160, 32, '#4A3796', '#241A5C'), 44),
  'mall/bg_kbzq.png': block('卡包专区', 'deck'),
  'mall/bg_xsjx.png': block('限时精选', 'clock'),
  'mall/img_czth.png': picture(150, 52, flag(150, 52, '超值特惠')),
  'mall/tt_title.png': words('商店', 60),
  'gloryMall/bg_xsjx.png': block('限时精选', 'clock'),
  'gloryMall/img_fyt.png': words('防御塔', 48, 'white'),
  'gloryMall/img_rysd.png': words('荣誉商店', 60),
  'gloryMall/img_txk.png': words('头像框', 48, 'white'),
  'gloryMall/img_rysdtt.png': ribbon('#5A6FD6', '#27347C'),
  'gloryMall/ic_title.png': emblem('glory'),
  'winBox_panel/ic_slbx1.png': chest('sl', false),
  'winBox_panel/ic_slbx2.png': chest('sl', true),
  'winBox_panel/ic_glbx1.png': chest('gl', false),
  'winBox_panel/ic_glbx2.png': chest('gl', true),
  'winBox_panel/ic_mxbx1.png': chest('mx', false),
  'winBox_panel/ic_mxbx2.png': chest('mx', true),
  'winBox_panel/ic_kybx1.png': chest('ky', false),
  'winBox_panel/ic_kybx2.png': chest('ky', true),
  'winBox_panel/ic_bx3.png': sign('box3', 120),
  'winBox_panel/tt_slbx.png': words('胜利宝箱', 60),
  'winBox_panel/tt_glbx.png': words('鼓励宝箱', 60),
  'winBox_panel/tt_mxbx.png': words('冒险宝箱', 60),
  'winBox_panel/tt_kybx.png': words('狂野宝箱', 60),
  'winBox_panel/ic_time1.png': sign('clock', 52),
  'winBox_panel/ic_time2.png': sign('cooldown', 52),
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
