import { flag, panel, paper, redDot, roundButton, row } from '../blocks'
import { type BoxKind, box } from '../chests'
import { type IconName, icon } from '../icons'
import { button, type Drawings, lettering, picture, sign, words } from '../picture'
import { RANKS, rank } from '../ranks'
import { nightSea, quietNight } from '../scenery'
import { at, C, circle, clip, fade, glow, grad, INK, line, rect, stroke, text } from '../svg'
import { emblem, hollow, listRow, plate, sheet } from './shared'

// ---- lobby

/** Tab of the lower bar: standing out in gold when chosen. */
const tab = (name: IconName, label: string) => (state: string) =>
  picture(
    216,
    228,
    state === '1'
      ? rect(7, 3, 202, 260, 30, C.goldEdge, stroke(INK, 5)) +
          rect(12, 8, 192, 250, 26, grad(C.goldLight, C.goldDeep), '') +
          icon(name, 108, 84, 116) +
          text(108, 178, label, 40, C.goldInk)
      : icon(name, 108, 108, 84) + text(108, 182, label, 32, C.mist),
  )
/** A way out of the lobby's side menus: round button with its name. */
const way = (name: IconName, label: string) =>
  picture(140, 144, at(18, 0, roundButton(104, name)) + text(70, 122, label, 30, C.light, { edge: INK, edgeWidth: 7 }))
/** Box of a slot: 1 waits, 2 unlocks, 3 is ready. The text lies on the paper. */
const slotBox = (kind: BoxKind) => (state: string) => {
  const chest = at(120, 108, box(kind, state === '3'), 0.52)
  return picture(
    240,
    248,
    rect(3, 3, 234, 242, 28, grad('#33428F', '#1B2560'), stroke(INK, 5)) +
      rect(10, 10, 220, 228, 22, 'none', stroke(state === '3' ? C.gold : C.line, 3)) +
      (state === '2' ? glow(120, 106, 110, 90, '#6FD3FF', 0.55) : '') +
      (state === '1' ? fade(0.82, chest) : chest) +
      at(14, 180, paper(212, 60, 16)),
  )
}
const mode = (words: string) => picture(190, 54, text(95, 26, words, 38, C.light, { edge: C.well, edgeWidth: 6 }))
const newThing = (name: IconName) =>
  picture(104, 52, flag(104, 52, '') + icon(name, 28, 26, 38) + text(68, 25, 'NEW', 24, '#FFFFFF'))
const rankRow = (from: string, to: string) => picture(984, 116, row(984, 116, 26, from, to), 36)

export const lobby: Drawings = {
  'main_scene/avatar.png': picture(
    100,
    100,
    rect(0, 0, 100, 100, 0, '#3D4EA8', '') +
      circle(50, 50, 46, '#5466BE', '') +
      clip(0, 0, 100, 100, 0, icon('person', 50, 58, 100)),
  ),
  'main_scene/reddot.png': picture(40, 40, at(20, 20, redDot(16))),
  'main_scene/ic_new_hero.png': newThing('heroes'),
  'main_scene/ic_new_xfw.png': newThing('rune'),
  'main_scene/ic_new_talent.png': newThing('deck'),
  'main_scene/img_js.png': picture(
    160,
    80,
    rect(3, 3, 154, 74, 18, C.well, `${stroke(C.gold, 4)} fill-opacity=".88"`) + icon('lock', 31, 40, 44),
    '20,20,20,50',
  ),
  'main_scene/bg_bt2.png': picture(
    120,
    220,
    rect(-10, 4, 140, 240, 0, grad('#2C3985', '#121A48', 'v', [28, 86]), stroke(INK, 7)) +
      rect(0, 9, 120, 6, 0, C.gold, ''),
    '60,30,30,30',
  ),
  'main_scene/bt_kz{1-2}.png': tab('heroes', '英雄'),
  'main_scene/bt_cz{1-2}.png': tab('home', '主城'),
  'main_scene/bt_bb{1-2}.png': tab('bag', '背包'),
  'main_scene/bt_sd{1-2}.png': tab('shop', '商店'),
  'main_scene/bt_tz{1-2}.png': tab('flag', '挑战'),
  'main_scene/tt_dzdw.png': mode('对战段位'),
  'main_scene/tt_kydw.png': mode('狂野段位'),
  'main_scene/tt_mxdw.png': mode('冒险段位'),
  'main_scene/bt_dlyl.png': way('gift', '登录有礼'),
  'main_scene/bt_dhlb.png': way('key', '兑换礼包'),
  'main_scene/bt_mrxz.png': way('medal', '每日勋章'),
  'main_scene/bt_fx.png': way('friends', '邀请有礼'),
  'main_scene/bt_flhj.png': way('supply', '福利合集'),
  'main_scene/bt_dzb.png': way('fight', '对战榜'),
  'main_scene/bt_kyb.png': way('flame', '狂野榜'),
  'main_scene/bt_scb.png': way('island', '冒险榜'),
  'main_scene/bt_gb{1-2}.png': shown =>
    picture(
      72,
      72,
      shown === '1'
        ? roundButton(72, 'horn')
        : fade(0.75, roundButton(72, 'horn', 'off')) + line('M16 16 L56 56', INK, 11) + line('M16 16 L56 56', C.bad, 5),
    ),
  'main_scene/bt_slbx{1-3}.png': slotBox('sl'),
  'main_scene/bt_glbx{1-3}.png': slotBox('gl'),
  'main_scene/bt_mxbx{1-3}.png': slotBox('mx'),
  'main_scene/bt_kybx{1-3}.png': slotBox('ky'),
  'main_scene/bg_mes.png': picture(
    160,
    64,
    rect(2, 2, 156, 60, 30, C.well, `fill-opacity=".78" ${stroke(C.line, 3)}`),
    '28,32,28,32',
  ),
  'main_scene/img_flzx.png': sheet,
  'rank_icon/{tier}.png': name => picture(300, 276, at(150, 144, rank(name), RANKS.indexOf(name) > 8 ? 1.02 : 1.06)),

  // ---- boards, profile, mail, tasks, news, seasons

  'rank_panel/img_pw1.png': rankRow('#3A4AA0', '#29377F'),
  'rank_panel/img_pw2.png': rankRow('#2F3D8C', '#212C6B'),
  'rank_panel/ic_title.png': emblem('board'),
  'user_panel/bt_bgmoff.png': picture(
    132,
    68,
    rect(3, 3, 126, 62, 31, '#3FB069') + circle(97, 34, 24, '#FFFFFF') + icon('check', 42, 34, 40),
  ),
  'user_panel/bt_bgmon.png': picture(
    132,
    68,
    rect(3, 3, 126, 62, 31, '#36448F') + circle(35, 34, 24, C.mist) + icon('close', 92, 34, 36),
  ),
  'user_panel/bt_jtzw2.png': mode('中文'),
  'user_panel/bt_ftzw2.png': mode('繁體'),
  'user_panel/img_xkbox.png': picture(120, 120, panel(120, 120, 24), 30),
  'user_panel/img_k2.png': hollow,
  'invite_panel/ic_addavatar.png': picture(
    112,
    112,
    rect(3, 3, 106, 106, 24, C.well, `fill-opacity=".6" ${stroke(C.line, 4)} stroke-dasharray="14 12"`) +
      icon('addPerson', 56, 56, 70),
  ),
  'invite_panel/bg_invite.png': picture(
    960,
    460,
    clip(6, 6, 948, 448, 36, at(-60, -520, nightSea([540, 680, 170], 820))) +
      rect(6, 6, 948, 448, 36, 'none', stroke(C.gold, 6)) +
      lettering(480, 92, '邀请好友，一起守灯', 62) +
      icon('friends', 300, 260, 170) +
      icon('plus', 480, 260, 72) +
      icon('gift', 660, 260, 170) +
      text(480, 402, '每邀请一位好友，双方都有奖励', 34, C.light, { edge: INK, edgeWidth: 7 }),
  ),
  'invite_panel/bg_player.png': plate,
  'email/ic_wd.png': sign('mail', 84),
  'email/ic_yd.png': picture(84, 84, fade(0.75, icon('mailOpen', 42, 42, 78))),
  'email/img_yj.png': emblem('mail'),
  'task/bg_rwwwc.png': listRow(148),
  'task/bg_rwywc.png': listRow(148, true),
  'task/img_fxyl.png': emblem('share'),
  'task/bt_lqjl.png': button('green', 260, 96, '领取奖励', 40),
  'task/tt_title.png': words('每日挑战', 60),
  'task/ic_title.png': emblem('flag'),
  'news_scene/bg_news.png': picture(
    984,
    1180,
    paper(984, 1180, 36) + line('M60 150 L924 150 M60 160 L924 160', C.paperEdge, 4),
    '190,60,60,60',
  ),
  'news_scene/img_news.png': picture(
    864,
    360,
    clip(0, 0, 864, 360, 24, at(-108, -560, nightSea([540, 700, 130], 800))) +
      rect(3, 3, 858, 354, 22, 'none', stroke(C.paperEdge, 6)) +
      icon('horn', 432, 190, 170),
  ),
  'news_scene/tt_xwtt.png': picture(420, 100, text(210, 50, '群岛头条', 76, C.paperInk)),
  'news_scene/ic_title.png': emblem('news'),
  'season/img_sjdabg1a.png': seasonRow('冒险', 'island', '#4FB38A', '#1D5F62'),
  'season/img_sjdabg1b.png': seasonRow('对战', 'fight', '#5A6FD6', '#27347C'),
  'season/img_sjdabg1c.png': seasonRow('狂野', 'flame', '#A86BE6', '#4A2890'),
  'season/img_sjjs.png': plate,
  'season/img_sjbg.png': picture(1080, 1920, quietNight()),
  'season/tt_title.png': words('赛季档案', 60),
  'adv_panel/tt_mggt.png': words('免广告特权', 64),
  'adv_panel/img_kx.png': sheet,
  'everydayMedal/img_mrxz.png': words('每日勋章', 64),
  'everydayMedal/bt_jrydc.png': button('off', 360, 104, '今日已达成', 42),
  'everydayMedal/bt_ljgk.png': button('gold', 360, 104, '立即观看', 42, 'video'),
  'everydayMedal/ic_title.png': emblem('medal'),
  'limitTime/img_xshl{1-2}.png': n => words(n === '1' ? '限时好礼' : '新人特惠', 68, n === '1' ? 'gold' : 'red'),
  'limitTime/bt_lq{1-3}.png': n =>
    [button('green', 260, 96, '领取', 42), button('off', 260, 96, '已领取', 42), button('off', 260, 96, '未达成', 42)][
      +n - 1
    ],
  'limitTime/bt_ljgk.png': button('gold', 360, 104, '立即观看', 42, 'video'),
  'limitTime/bt_buy2.png': button('gold', 320, 104),
  'limitTime/img_xxbox.png': plate,
  'limitTime/ic_title.png': emblem('hourglass'),
  'login_box_panel/img_day2.png': gift('次日登录', 'heroes'),
  'login_box_panel/img_day7.png': gift('七日大礼', 'box4'),
  'login_box_panel/img_jll.png': listRow(148),
  'login_box_panel/img_jll2.png': listRow(148, true),
  'login_box_panel/ic_title.png': emblem('gift'),
  'login_box_panel/tt_title.png': words('登录有礼', 64),
  'old_login_box_panel/img_day2.png': picture(460, 240, giftBody('heroes')),
  'old_login_box_panel/img_day7.png': gift('七日大礼', 'box4'),
  'old_login_box_panel/img_jll.png': listRow(148),
  'old_login_box_panel/img_jll2.png': listRow(148, true),
  'old_login_box_panel/ic_title.png': emblem('gift'),
  'old_login_box_panel/tt_title.png': words('登录有礼', 64),
  'growGift/bg_czl.png': gift('成长礼', 'trophyRoad'),
  'growGift/ic_title.png': emblem('trophyRoad'),
  'us_panel/img_k2.png': hollow,
  'us_panel/ic_title.png': emblem('ticket'),
  'us_panel/tt_title.png': words('万能券', 64),
}
function seasonRow(label: string, name: IconName, from: string, to: string) {
  return picture(
    984,
    220,
    row(984, 220, 32, from, to) +
      icon(name, 92, 92, 110) +
      text(92, 176, label, 38, '#FFFFFF', { edge: INK, edgeWidth: 7 }) +
      line('M176 30 L176 190', C.light, 3),
    '40,40,40,190',
  )
}
function giftBody(name: IconName) {
  return (
    rect(4, 4, 452, 232, 32, grad('#5A6FD6', '#27347C'), stroke(INK, 6)) +
    rect(12, 12, 436, 216, 26, 'none', stroke(C.gold, 5)) +
    glow(330, 120, 130, 110, '#FFE9A0', 0.6) +
    icon(name, 330, 122, 170)
  )
}
function gift(label: string, name: IconName) {
  return picture(460, 240, giftBody(name) + lettering(136, 120, label, 46))
}
