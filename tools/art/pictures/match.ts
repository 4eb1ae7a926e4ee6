import { panel, paper, row, well } from '../blocks'
import { bountyBox } from '../chests'
import { type IconName, icon } from '../icons'
import { beams } from '../lights'
import { button, type Drawings, digits, lettering, picture, sign, words } from '../picture'
import { cloudBank, nightSea, quietNight } from '../scenery'
import { at, C, circle, clip, grad, INK, rect, stroke, text } from '../svg'
import { emblem, plate, sheet } from './shared'

const OWN = ['#5FB4FF', '#1F4FA8', '#A9E4FF'] as const
const FOE = ['#FF8A7A', '#A32A3C', '#FFC9BC'] as const
const timeBox = (from: string, to: string, edge: string) => picture(300, 110, row(300, 110, 40, from, to, edge))
/** Tile of a hero in the pool, as a state lies over it. */
const heroTile = (edge: string, from: string, to: string) => picture(164, 196, row(164, 196, 22, from, to, edge), 40)
const place = (edge: string, from = C.well, to = C.well) => picture(120, 120, row(120, 120, 24, from, to, edge), 34)
const lineupBar = ([from, to, edge]: readonly [string, string, string]) =>
  picture(160, 148, row(160, 148, 28, to, from === OWN[0] ? '#17306E' : '#5C1A30', edge), 40)
/** A way to play, as a broad card. */
const mode = (name: IconName, title: string, line: string, from: string, to: string, low: string) =>
  picture(
    984,
    300,
    rect(4, 4, 976, 292, 40, low, stroke(INK, 7)) +
      rect(10, 10, 964, 272, 34, grad(from, to), '') +
      clip(
        10,
        10,
        964,
        272,
        34,
        circle(800, 150, 220, '#FFFFFF', 'fill-opacity=".12"') + circle(800, 150, 140, '#FFFFFF', 'fill-opacity=".14"'),
      ) +
      rect(15, 15, 954, 262, 30, 'none', stroke(C.gold, 5)) +
      icon(name, 800, 146, 210) +
      text(60, 118, title, 84, '#FFFFFF', { anchor: 'start', edge: low, edgeWidth: 14 }) +
      text(62, 204, line, 36, '#FFFFFF', { anchor: 'start', regular: true }),
  )

export const match: Drawings = {
  'match/nb_l{0-9}.png': digits(104, 'white'),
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

  'challenge_scene/bt_css.png': mode('crown', '传奇赛', '强者之间的较量', '#FFB648', '#C9501A', '#7A2A0C'),
  'challenge_scene/bt_sjms.png': mode('buy', '赏金模式', '随机阵容，十二胜封顶', '#B678F0', '#6A3BB4', '#3F2080'),
  'challenge_scene/bt_hyms.png': mode('friends', '好友对战', '开一间房，叫上朋友', '#4FC6C0', '#1F7F94', '#12506A'),
  'challenge_scene/tt_title.png': words('挑战', 60),
  'friend_scene/bg_hydz.png': picture(1080, 1920, nightSea([540, 560, 190], 900)),
  'friend_scene/bg_tt.png': picture(160, 96, paper(160, 96, 30), 38),
  'friend_scene/img_sjjs.png': plate,
  'friend_scene/ic_title.png': emblem('friends'),
  'friend_scene/tt_title.png': words('好友对战', 60),

  'bounty_scene/{0-9}.png': digits(96),
  'bounty_scene/tt_s.png': words('胜', 80),
  'bounty_scene/ic_bx{wins}.png': wins => picture(280, 290, at(140, 166, bountyBox(+wins))),
  'bounty_scene/ic_jb.png': sign('gold', 56),
  'bounty_scene/img_xznc.png': words('选择英雄', 60),
  'bounty_scene/img_xzcz.png': words('选择卡牌', 60),
  'bounty_scene/bg_sjrc.png': picture(
    1080,
    1920,
    quietNight() +
      at(540, 620, beams(520, '#B678F0', 16)) +
      lettering(540, 190, '赏金模式', 104) +
      text(540, 290, '随机英雄，随机卡牌，看你能赢几场', 38, C.light, { edge: INK, edgeWidth: 8 }),
  ),
  'bounty_scene/img_jlk.png': picture(984, 260, panel(984, 260) + lettering(492, 54, '当前奖励', 44), '96,44,44,44'),
  'bounty_scene/img_jlk2.png': picture(
    984,
    260,
    panel(984, 260, 32, '#4A3796', '#241A5C') + lettering(492, 54, '下一场奖励', 44),
    '96,44,44,44',
  ),
  'bounty_scene/img_cloud.png': picture(520, 220, cloudBank(520, 220)),
  'bounty_scene/img_light2.png': picture(640, 640, at(320, 320, beams(320, '#FFD873', 14))),
  'bounty_scene/img_k.png': plate,
}
