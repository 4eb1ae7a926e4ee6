import { panel, paper, row } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, lettering, picture, sign, words } from '../picture'
import { nightSea, quietNight } from '../scenery'
import { at, C, circle, clip, fade, glow, grad, INK, line, rect, stroke, text } from '../svg'
import { emblem, hollow, option, plate } from './shared'

const rankRow = (from: string, to: string) => picture(984, 116, row(984, 116, 26, from, to), 36)
/** Row of a mode: its badge of now and the best one of earlier seasons stand under these words. */
function seasonRow(label: string, name: IconName, from: string, to: string) {
  const heading = (x: number, words: string) => text(x, 44, words, 34, C.light, { edge: to, edgeWidth: 6 })
  return picture(
    984,
    460,
    row(984, 460, 32, from, to) +
      icon(name, 92, 190, 124) +
      text(92, 294, label, 44, '#FFFFFF', { edge: INK, edgeWidth: 7 }) +
      line('M180 40 L180 420 M580 40 L580 420', C.light, 3) +
      heading(380, '当前段位') +
      heading(780, '历史最高'),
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

/** Boards, profile, mail, news and seasons. */
export const panels: Drawings = {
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
  'user_panel/bt_jtzw2.png': option('中文'),
  'user_panel/bt_ftzw2.png': option('繁體'),
  'user_panel/img_xkbox.png': picture(220, 120, panel(220, 120, 24), 30),
  'user_panel/img_k2.png': hollow,
  'email/ic_wd.png': sign('mail', 84),
  'email/ic_yd.png': picture(84, 84, fade(0.75, icon('mailOpen', 42, 42, 78))),
  'email/img_yj.png': emblem('mail'),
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
  'growGift/bg_czl.png': gift('成长礼', 'trophyRoad'),
  'growGift/ic_title.png': emblem('trophyRoad'),
}
