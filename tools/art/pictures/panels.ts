/*
 * Draws the pictures for the leaderboards, the player's profile, the season archive and the growth
 * gift. Most of the builders fix a size and a layout and take just colours, a label or an icon, so
 * that pictures of one family can replace each other on screen. Some return bare markup that still
 * has to be wrapped in a picture, as the podium and the postcard do; others return the finished
 * picture. The table at the end joins output paths to the results, and everything in it is made
 * while the module loads.
 */
import { tower } from '../../figures/towers'
import { panel, row } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, lettering, picture, sign, words } from '../picture'
import { quietNight } from '../scenery'
import { at, C, circle, clip, each, ellipse, glow, grad, INK, line, path, rect, stroke, text } from '../svg'
import { emblem, plate } from './shared'

/**
 * Size and margin are fixed here, so the two rows of the board differ in nothing but their
 * colours.
 */
const rankRow = (from: string, to: string) => picture(904, 136, row(904, 136, 30, from, to), 36)
/** Step of the podium for one of the three best players. */
const step = (x: number, y: number, width: number, [from, to]: readonly [string, string], place: string) =>
  rect(x - width / 2, y, width, 330 - y, 18, grad(from, to), stroke(INK, 7)) +
  rect(x - width / 2 + 12, y + 10, width - 24, 12, 6, '#FFFFFF', 'fill-opacity=".5"') +
  (place === '1' ? lettering(x, y + 58, place, 88) : lettering(x, y + 58, place, 66, 'white'))
/**
 * Each step reaches from its own y down to 330, the lower edge of the picture, which makes them
 * 140, 120 and 190 high for second, third and first place. The icons come last because the cup,
 * 150 high around y 74, ends at 149 and so overlaps the top of its step at 140.
 */
const podium =
  glow(380, 150, 370, 180, C.goldLight, 0.5) +
  step(150, 190, 200, ['#D5DEFF', '#7A88B4'], '2') +
  step(610, 210, 200, ['#E0A070', '#8A4A26'], '3') +
  step(380, 140, 250, [C.goldLight, '#E08A1A'], '1') +
  icon('cup', 380, 74, 150) +
  icon('star', 150, 146, 80) +
  icon('star', 610, 168, 70)

/** The sea before the player's island, behind the profile. */
const postcard =
  clip(
    3,
    3,
    946,
    414,
    34,
    rect(0, 0, 952, 420, 0, grad('#141A5A', '#6A5BD0'), '') +
      circle(760, 170, 120, grad('#FFF4CF', '#F3C98F'), '') +
      glow(760, 170, 260, 240, '#C9B8FF', 0.4) +
      each(30, i => circle((i * 137) % 940, (i * 71) % 230, 2 + (i % 3), '#DDE4FF', 'fill-opacity=".6"')) +
      path('M-20 330 C120 260 240 270 360 330 Z M560 330 C680 250 880 240 1000 330 Z', '#20256C', '') +
      at(860, 276, tower(0), 0.62) +
      rect(0, 326, 952, 100, 0, grad('#3F56B8', '#1B2A78'), '') +
      each(16, i =>
        ellipse(650 + ((i * 53) % 220), 336 + i * 5, 30 + (i % 4) * 12, 3, '#FFE3A8', 'fill-opacity=".45"'),
      ),
  ) + rect(3, 3, 946, 414, 34, 'none', stroke(INK, 6))
/**
 * Nothing is drawn behind this name, so the letters carry a dark edge to stay readable on whatever
 * lies below.
 */
const language = (name: string) => picture(228, 65, text(114, 31, name, 46, C.light, { edge: '#26307C', edgeWidth: 7 }))
/**
 * The same names as a wide row. The row itself is the ground here, and the letters need no edge.
 */
const choice = (name: string) => picture(812, 96, row(812, 96) + text(406, 46, name, 44, C.light))
/** Background of a switch, lit while the switch is on. */
const tile = (from: string, to: string, light = '') => picture(424, 300, row(424, 300, 36, from, to) + light)

/** Row of a mode. Below its two headings stand the current badge and the best one of earlier seasons. */
function seasonRow(label: string, name: IconName, from: string, to: string) {
  // The parameter hides the imported function words within this helper. The edge takes the lower
  // colour of the row, so the headings suit each mode without a colour of their own.
  const heading = (x: number, words: string) => text(x, 44, words, 34, C.light, { edge: to, edgeWidth: 6 })
  // The lines at 180 and 580 divide the width of 984 into a column for the mode and two of about
  // 400 for the badges. The headings at 380 and 780 stand in the middle of those two. Whoever
  // moves a line must move its heading as well.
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
/**
 * Frame and icon without the label. The icon is 170 wide around x 330 and so begins at 245, which
 * keeps the left part free for the words.
 */
function giftBody(name: IconName) {
  // The gold line lies inside the dark one, 12 from the edge against 4. The glow must come before
  // the icon, or it would wash over it.
  return (
    rect(4, 4, 452, 232, 32, grad('#5A6FD6', '#27347C'), stroke(INK, 6)) +
    rect(12, 12, 436, 216, 26, 'none', stroke(C.gold, 5)) +
    glow(330, 120, 130, 110, '#FFE9A0', 0.6) +
    icon(name, 330, 122, 170)
  )
}
function gift(label: string, name: IconName) {
  // Three characters of size 46 are about 138 wide; centred at 136 they end near 205, clear of the
  // icon at 245. A longer label would run into it.
  return picture(460, 240, giftBody(name) + lettering(136, 120, label, 46))
}

/** Boards, profile and seasons. */
export const panels: Drawings = {
  'rank_panel/img_pw1.png': rankRow('#5064C8', '#37479C'),
  'rank_panel/img_pw2.png': rankRow('#3A4AA0', '#29377F'),
  'rank_panel/ic_title.png': picture(760, 330, podium),
  'user_panel/bt_bgmoff.png': picture(
    198,
    102,
    rect(4, 4, 190, 94, 47, '#3FB069', stroke(INK, 6)) +
      circle(146, 51, 36, '#FFFFFF', stroke(INK, 6)) +
      icon('check', 63, 51, 60),
  ),
  'user_panel/bt_bgmon.png': picture(
    198,
    102,
    rect(4, 4, 190, 94, 47, '#36448F', stroke(INK, 6)) +
      circle(52, 51, 36, C.mist, stroke(INK, 6)) +
      icon('close', 138, 51, 54),
  ),
  'user_panel/ic_music.png': sign('music', 140),
  'user_panel/ic_sound.png': sign('sound', 140),
  'user_panel/point.png': picture(64, 34, path('M2 34 L32 4 L62 34 Z', '#1B2359', stroke(C.line, 4))),
  'user_panel/tile_on.png': tile('#5A6FD6', '#303F94', glow(212, 110, 160, 110, C.goldLight, 0.35)),
  'user_panel/tile_off.png': tile('#343E78', '#232B5C'),
  'user_panel/bt_jtzw.png': language('中文'),
  'user_panel/bt_ftzw.png': language('繁體'),
  'user_panel/bt_jtzw2.png': choice('中文'),
  'user_panel/bt_ftzw2.png': choice('繁體'),
  'user_panel/img_xkbox.png': picture(860, 120, panel(860, 120, 24), 30),
  'user_panel/img_k2.png': picture(952, 420, postcard),
  'season/img_sjdabg1a.png': seasonRow('冒险', 'island', '#4FB38A', '#1D5F62'),
  'season/img_sjdabg1b.png': seasonRow('对战', 'fight', '#5A6FD6', '#27347C'),
  'season/img_sjdabg1c.png': seasonRow('狂野', 'flame', '#A86BE6', '#4A2890'),
  'season/img_sjjs.png': plate,
  'season/img_sjbg.png': picture(1080, 1920, quietNight()),
  'season/tt_title.png': words('赛季档案', 60),
  'growGift/bg_czl.png': gift('成长礼', 'trophyRoad'),
  'growGift/ic_title.png': emblem('trophyRoad'),
}
