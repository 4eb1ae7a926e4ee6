/*
 * Draws the cards for a success and the popups for streaks and promotions, and lists them by file
 * name in `sharing`. A key with braces holds a function that takes the varying part as a string;
 * the other keys hold finished pictures, drawn when the module loads. `share` picks an emblem and
 * two texts by number and hands them to `card`. There the moon at 540, 700 moves by -165, -420 to
 * 375, 280, exactly where the emblem goes, so these places must change together.
 */
import { tower } from '../../figures/towers'
import { box } from '../chests'
import { ICON, type IconName } from '../icons'
import { beams } from '../lights'
import { type Drawings, lettering, picture, words } from '../picture'
import { type RANKS, rank } from '../ranks'
import { nightSea } from '../scenery'
import { at, C, circle, clip, glow, grad, INK, path, rect, stroke, text } from '../svg'
import { emblem } from './shared'

/** Picture that a player shares with others: a success over the night sea, 750 x 600. */
const card = (centre: string, head: string, line: string) =>
  picture(
    750,
    600,
    clip(0, 0, 750, 600, 0, at(-165, -420, nightSea([540, 700, 190], 860))) +
      at(375, 270, beams(300, '#FFD873', 14)) +
      at(375, 280, centre) +
      lettering(375, 80, head, 72) +
      text(375, 500, line, 40, C.light, { edge: INK, edgeWidth: 9 }) +
      text(375, 560, 'VESKHOLD', 30, C.goldLight, { edge: INK, edgeWidth: 7 }) +
      rect(4, 4, 742, 592, 0, 'none', stroke(C.gold, 8)),
  )
const large = (name: IconName) => at(0, 0, ICON[name], 4.4)
/**
 * The order counts: `share` reads entry n - 13, so 13 is brass and 20 is legend. The type of a
 * name is plain string, so a name missing from METAL shows only when `rank` fails on it.
 */
const TIERS: [(typeof RANKS)[number], string][] = [
  ['brass', '黄铜'],
  ['silver', '亮银'],
  ['violet', '紫金'],
  ['platinum', '铂金'],
  ['diamond', '钻石'],
  ['master', '大师'],
  ['grand', '宗师'],
  ['legend', '传说'],
]
const general = () => card(at(0, 130, tower(0), 0.95), '来战！', '五位英雄，一手好牌')
/**
 * The number comes with a leading zero, such as '07'. 0, 12, 21 and 22 belong to no range and get
 * the general card.
 */
function share(number: string) {
  const n = +number
  if (n >= 1 && n <= 6) return card(at(0, 10, box('ky', true), 1.2), `赏金${n + 6}胜`, '这样的战绩没有几个人')
  if (n >= 7 && n <= 11) return card(large('fight'), `${[3, 7, 12, 20, 30][n - 7]}连胜`, '谁来拦住我？')
  if (n >= 13 && n <= 20) return card(at(0, 0, rank(TIERS[n - 13][0]), 1.25), `晋级${TIERS[n - 13][1]}`, '更高的地方见')
  return general()
}

/** Background of a popup for a milestone, which shows the badge or the number in the light. */
const poster = (head: string, plate = '') =>
  picture(
    900,
    1060,
    circle(450, 540, 420, grad(C.panel, C.ground), stroke(INK, 8)) +
      circle(450, 540, 406, 'none', stroke(C.gold, 6)) +
      glow(450, 540, 400, 400, '#8F7BFF', 0.6) +
      at(450, 540, beams(400, '#FFD873', 16)) +
      path('M60 150 L840 150 L800 90 L840 30 L60 30 L100 90 Z', '#B83A4A', stroke(INK, 8)) +
      rect(120, 12, 660, 150, 30, '#E2504E', stroke(INK, 8)) +
      rect(134, 26, 632, 122, 22, 'none', stroke(C.goldLight, 5)) +
      lettering(450, 88, head, 86) +
      plate,
  )

export const sharing: Drawings = {
  'share/img_{00-22}.png': share,
  'share/img_23.png': card(large('flag'), '首次通关', '带着自己的阵容走完了航程'),
  'share/img_24.png': card(large('island'), '全服首通', '第一个到达的人'),
  'share/ic_title.png': emblem('share'),
  'share/tt_title.png': words('分享', 60),
  'showTime/{0-9}.png': digit => picture(164, 261, lettering(82, 130, digit, 180)),
  'showTime/tt_ls.png': picture(310, 261, lettering(155, 146, '连胜', 124)),
  'showTime/bg_dwxy.png': poster(
    '恭喜晋级',
    rect(90, 850, 720, 150, 44, INK, stroke(INK, 13)) +
      rect(90, 850, 720, 150, 44, grad('#27347C', C.well), stroke(C.gold, 5)),
  ),
  'showTime/bg_lsxy.png': poster('势不可挡'),
}
