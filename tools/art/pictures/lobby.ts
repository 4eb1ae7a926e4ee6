/*
 * Draws the lobby: tabs, side buttons, box slots, mode buttons, plates and rank icons. Builders
 * for pictures with several states take the icon or kind first and return a function of the state,
 * which comes as text from the braces in the file name; the other builders return a finished
 * picture at once. Some pictures carry a fourth argument, the borders that stay unstretched. In it
 * the first and third numbers are heights: a strip of 136 gives 64 and 64, which leaves 8 rows
 * between them.
 */
import { BUTTON, flag, paper, redDot, roundButton } from '../blocks'
import { type BoxKind, bareBox, box, boxGround } from '../chests'
import { type IconName, icon } from '../icons'
import { type Drawings, picture, sign } from '../picture'
import { RANKS, rank } from '../ranks'
import { at, C, circle, clip, fade, glow, grad, hex, INK, line, path, rect, star, stroke, text } from '../svg'
import { sheet } from './shared'

/** Tab of the lower bar; the chosen one stands out in gold. */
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
/** Button of the lobby's side bars: a round sign with its name. On the left they stand closer, and have room below. */
const way = (name: IconName, label: string, room = 0) =>
  picture(
    140,
    144 + room,
    at(18, 0, roundButton(104, name)) + text(70, 122, label, 30, C.light, { edge: INK, edgeWidth: 7 }),
  )
/**
 * Box slot in three states: 1 waits, 2 unlocks, 3 is ready. The box of state 3 and its light are pictures of their own,
 * since that box hops. The text stands on the paper.
 */
const slotBox = (kind: BoxKind) => (state: string) => {
  // State 3 puts only the ground here, because the box itself is laid over the slot. Both use the
  // scale 0.7, and the box's anchor is (120, 116) here but (80, 90) in its own picture, so that
  // picture fits the slot when placed at (40, 26). Change one of these numbers and the hopping box
  // no longer lands on its ground. Of the other states, 1 shows the chest slightly faded and 2
  // sets a blue glow behind it, which is why the glow is added before the chest. The paper comes
  // last and covers whatever reaches below y 180.
  const chest = at(120, 116, state === '3' ? boxGround() : box(kind), 0.7)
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
/**
 * The anchor lies 10 units below the middle of the 160 x 160 picture, which leaves more room above
 * the box than below it. Scale and anchor belong together with those of the slot.
 */
const readyBox = (kind: BoxKind) => picture(160, 160, at(80, 90, bareBox(kind, true), 0.7))
/** Slot without a box. */
const emptySlot = picture(
  240,
  248,
  rect(3, 3, 234, 242, 28, grad('#33428F', '#1B2560'), stroke(INK, 5)) +
    rect(10, 10, 220, 228, 22, 'none', stroke(C.line, 3)) +
    fade(0.3, icon('box1', 120, 124, 112)),
)
/** Button of the ranked match, the largest of the lobby. */
const playRanked = picture(
  424,
  216,
  at(
    4,
    4,
    rect(0, 0, 416, 208, 40, C.goldEdge, stroke(INK, 6)) +
      rect(6, 6, 404, 186, 34, grad(C.goldLight, C.goldDeep), '') +
      rect(28, 14, 360, 14, 7, '#FFFFFF', 'opacity=".5"') +
      at(112, 98, path(hex(84), '#FFFFFF', 'opacity=".28"')) +
      icon('fight', 112, 98, 124) +
      text(276, 100, '对战', 88, C.goldInk),
  ),
)
/**
 * The last argument holds three colours: the face's gradient from top to bottom, then the lip,
 * which also edges the large words. The lip's plate is 176 high and the face ends at 162, so 14
 * units of it show below but only 6 above, which makes the button look raised. The margin of 4
 * holds the outline, which reaches 3 units beyond the plate. Two characters of size 56 or four of
 * size 28 are about 112 wide, from 134 to 246; longer words would run into the icon, which ends
 * near 124.
 */
const playMode = (name: IconName, words: string, hint: string, [from, to, lip]: readonly string[]) =>
  picture(
    288,
    184,
    at(
      4,
      4,
      rect(0, 0, 280, 176, 36, lip, stroke(INK, 6)) +
        rect(6, 6, 268, 156, 30, grad(from, to), '') +
        rect(9, 9, 262, 150, 27, 'none', stroke(C.gold, 5)) +
        icon(name, 74, 84, 100) +
        text(190, 70, words, 56, '#FFFFFF', { edge: lip, edgeWidth: 8 }) +
        text(190, 122, hint, 28, '#FFFFFF', { regular: true }),
    ),
  )
/** Name of a mode's rank. */
const rankOf = (name: IconName, words: string) =>
  picture(236, 54, icon(name, 28, 27, 52) + text(146, 26, words, 38, C.light, { edge: C.well, edgeWidth: 6 }))
/** A plate that stretches sideways only, so that its colour changes over the whole height. */
const strip = (height: number) =>
  picture(
    120,
    height,
    rect(4, 4, 112, height - 8, 32, grad(C.panel, C.ground), stroke(INK, 6)) +
      rect(13, 13, 94, height - 26, 24, 'none', `${stroke(C.line, 3)} opacity=".75"`),
    `${height / 2 - 4},50,${height / 2 - 4},50`,
  )
/**
 * The icon, 38 wide around x 28, takes the left part up to about 47, so the word is centred on 68
 * instead of on the middle of the flag at 52.
 */
const newThing = (name: IconName) =>
  picture(104, 52, flag(104, 52, '') + icon(name, 28, 26, 38) + text(68, 25, 'NEW', 24, '#FFFFFF'))

/**
 * For the tabs state 1 is the chosen one; for the horn it is the plain sign, and any other state
 * is faded and struck through by a dark line of 13 under a red one of 6. The ground of the lower
 * bar is drawn from -10 to 130 in a picture 120 wide, and past its lower edge, so that only the
 * upper outline is visible and the bar can stretch without side borders showing. Rank icons from
 * the tenth entry of the list on are drawn slightly smaller, at 1.02 instead of 1.06.
 */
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
    rect(3, 3, 154, 74, 18, C.well, `${stroke(C.gold, 4)} fill-opacity=".88"`),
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
  'main_scene/tt_dzdw.png': rankOf('fight', '对战段位'),
  'main_scene/tt_kydw.png': rankOf('flame', '狂野段位'),
  'main_scene/tt_mxdw.png': rankOf('island', '冒险段位'),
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
      88,
      88,
      shown === '1'
        ? roundButton(88, 'horn')
        : fade(0.75, roundButton(88, 'horn', 'off')) + line('M20 20 L68 68', INK, 13) + line('M20 20 L68 68', C.bad, 6),
    ),
  'main_scene/bt_slbx{1-3}.png': slotBox('sl'),
  'main_scene/bt_glbx{1-3}.png': slotBox('gl'),
  'main_scene/bt_mxbx{1-3}.png': slotBox('mx'),
  'main_scene/bt_kybx{1-3}.png': slotBox('ky'),
  'main_scene/ic_slbx3.png': readyBox('sl'),
  'main_scene/ic_glbx3.png': readyBox('gl'),
  'main_scene/ic_mxbx3.png': readyBox('mx'),
  'main_scene/ic_kybx3.png': readyBox('ky'),
  'main_scene/ic_glint.png': picture(56, 56, path(star(27, 0.22, 4, 28, 28), '#FFFFFF', '')),
  'main_scene/bg_mes.png': picture(160, 64, rect(2, 2, 156, 60, 30, C.well, stroke(C.line, 3)), '28,32,28,32'),
  'main_scene/img_flzx.png': sheet,
  'main_scene/bt_dz.png': playRanked,
  'main_scene/bt_ky.png': playMode('flame', '狂野', '自选卡组', BUTTON.purple),
  'main_scene/bt_mx.png': playMode('island', '冒险', '群岛远征', BUTTON.teal),
  'main_scene/bt_fl.png': way('gift', '福利'),
  'main_scene/bt_mgg.png': way('noads', '免广告'),
  'main_scene/bt_sq.png': way('forum', '社区'),
  'main_scene/bt_ph.png': way('board', '排行', 10),
  'main_scene/bt_wnq.png': way('ticket', '万能券', 10),
  'main_scene/bt_xsl.png': way('gift', '', 10),
  'main_scene/img_kbx.png': emptySlot,
  'main_scene/img_ryk.png': strip(136),
  'main_scene/img_dwk.png': strip(112),
  'main_scene/img_rwbt.png': picture(184, 70, rect(2, 2, 180, 66, 16, '#3E50AC')),
  'main_scene/ic_rybx.png': sign('box2', 116),
  'main_scene/ic_dfbx.png': sign('box4', 116),
  'rank_icon/{tier}.png': name => picture(300, 276, at(150, 144, rank(name), RANKS.indexOf(name) > 8 ? 1.02 : 1.06)),
}
