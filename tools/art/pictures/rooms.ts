/*
 * Draws the posters for the ways to play and the pieces of the friend's room. A poster is a scene
 * as wide as the card, clipped to its rounded corners and then covered by a frame and a name, so
 * scenes may draw beyond their edges. The room is a pier as background with separate pictures for
 * seats, head frames, the sign between the players and their states, which are laid on it one by
 * one. The function for empty places of a lineup is exported for use elsewhere.
 */
import { figure } from '../../figures/portrait'
import { tower } from '../../figures/towers'
import { paper } from '../blocks'
import { bountyBox } from '../chests'
import { type IconName, icon } from '../icons'
import { beams } from '../lights'
import { type Drawings, lettering, picture, words } from '../picture'
import { nightSea } from '../scenery'
import {
  at,
  C,
  circle,
  clip,
  dice,
  each,
  ellipse,
  glow,
  grad,
  hex,
  INK,
  line,
  path,
  rect,
  star,
  stroke,
  text,
} from '../svg'
import { emblem, plate } from './shared'

/**
 * Numbers by which figure picks whom to draw. The first appears on two posters, the duel and the
 * summit.
 */
const [KNIGHT, ASSASSIN, ORACLE] = [120801, 130501, 150201]

/** Empty place of a lineup; `content` is drawn into it. */
export const dashed = (edge: string, content = '') =>
  picture(
    320,
    480,
    rect(
      18,
      50,
      280,
      354,
      24,
      C.well,
      `fill-opacity=".45" ${stroke(edge, 5)} stroke-dasharray="20 16" stroke-opacity=".8"`,
    ) + content,
  )

// ---- the challenge: one poster for each way to play

const poster = (name: string, scene: string, edge: string) =>
  picture(
    1032,
    784,
    rect(4, 4, 1024, 776, 52, INK, '') +
      clip(10, 10, 1012, 764, 46, scene) +
      rect(15, 15, 1002, 754, 42, 'none', stroke(edge, 7)) +
      lettering(284, 96, name, 112),
  )
/**
 * Each scene passes a seed of its own, 5, 9 or 13, and the height down to which its sparks may
 * lie, such as 330 to keep them in the sky of the duel.
 */
const sparks = (seed: number, height: number) => {
  // Made once for the whole set, so the sparks continue one sequence. Made inside the loop, it
  // would begin again from the same seed for every spark.
  const roll = dice(seed)
  // A spark takes three rolls in this order: size, x, y. One more roll or another order moves the
  // sparks of all scenes. Rolls of 0.5 with a height of 420 give size 6 at 516, 210.
  return each(40, () =>
    path(
      star(3 + roll() * 6, 0.3, 4, Math.round(roll() * 1032), Math.round(roll() * height)),
      '#FFF1C4',
      'fill-opacity=".7"',
    ),
  )
}
/**
 * Must be added before the figure that stands on it, or it would darken the feet.
 */
const shadow = (x: number, y: number) => ellipse(x, y, 110, 22, C.well, 'fill-opacity=".4"')

/** Two heroes face each other between their lighthouses. */
const duel =
  rect(0, 0, 1032, 784, 0, grad('#16366E', '#4FC6C0'), '') +
  glow(516, 360, 480, 420, '#FFF1C4', 0.5) +
  circle(516, 360, 210, '#FFF1C4', '') +
  circle(586, 310, 34, '#F0CE94', 'fill-opacity=".6"') +
  sparks(5, 330) +
  path('M0 560 C180 470 330 520 516 520 C700 520 860 470 1032 560 L1032 784 L0 784 Z', grad('#3F9C86', '#1F5F6A'), '') +
  at(112, 560, tower(0, true, 'own'), 1.25) +
  at(920, 560, tower(0, true, 'foe'), 1.25) +
  shadow(330, 596) +
  shadow(702, 596) +
  at(330, 592, figure(KNIGHT), [-1.9, 1.9]) +
  at(702, 592, figure(ASSASSIN), 1.9) +
  at(516, 400, beams(150, '#FFD873', 12)) +
  icon('fight', 516, 400, 150)
/** A crowned lighthouse on its peak. */
const summit =
  rect(0, 0, 1032, 784, 0, grad('#2A1458', '#E0762E'), '') +
  at(690, 330, beams(620, '#FFD873', 18)) +
  sparks(9, 420) +
  path('M-20 784 L160 540 L250 610 L390 470 L516 560 L640 460 L790 610 L880 530 L1060 784 Z', '#5A2A66', '') +
  path('M200 790 L470 640 L600 572 L790 572 L900 640 L1060 790 Z', grad('#8F4A92', '#3A1C5A'), stroke(INK, 6)) +
  glow(690, 250, 170, 120, '#FFF3C0', 0.9) +
  at(690, 590, tower(0), 1.3) +
  icon('crown', 690, 126, 170) +
  at(452, 636, figure(KNIGHT), [-1.1, 1.1]) +
  at(868, 618, figure(ORACLE), 1)
/** A prize in rays of light. */
const prize = (from: string, to: string, thing: string) =>
  rect(0, 0, 1032, 784, 0, grad(from, to), '') + at(620, 400, beams(560, '#FFD873', 18)) + sparks(13, 700) + thing

/**
 * A picture of its own instead of a part of a poster. Its fill is translucent, so what lies below
 * shines through.
 */
const allDay = picture(
  260,
  76,
  rect(4, 4, 252, 68, 34, C.well, `fill-opacity=".75" ${stroke('#8FF0E4', 4)}`) +
    icon('clock', 48, 38, 48) +
    text(150, 37, '全天开放', 34, '#FFFFFF'),
)

// ---- the friend's room: two seats on a pier

const pier =
  nightSea([540, 560, 230], 900) +
  path('M60 1010 L1020 1010 L1100 1200 L-20 1200 Z', grad('#9A6A40', '#6E4526'), stroke(INK, 8)) +
  each(9, i => line(`M${140 + i * 100} 1012 L${60 + i * 120} 1198`, '#4A2C18', 5)) +
  each(4, i => rect(90 + i * 290, 1226, 40, 150, 8, '#5A3620', stroke(INK, 6))) +
  rect(-20, 1196, 1120, 34, 0, '#4A2C18', stroke(INK, 6))
/**
 * The keys have to match the braces in seat_{own,foe}; the colours are upper, lower and edge.
 */
const SEATS: Record<string, [from: string, to: string, edge: string]> = {
  own: ['#5FB4FF', '#1F4FA8', '#A9E4FF'],
  foe: ['#FF8A7A', '#A32A3C', '#FFC9BC'],
}
const seat = (side: string) => {
  // An unknown side gives undefined here, and taking it apart throws at once.
  const [from, to, edge] = SEATS[side]
  // The insets 4, 10 and 17 go with the radii 44, 38 and 32. The radius shrinks along with the
  // box, which keeps the border about equally wide around the corners.
  return picture(
    488,
    636,
    rect(4, 4, 480, 628, 44, INK, '') +
      rect(10, 10, 468, 616, 38, grad(from, to), '') +
      rect(17, 17, 454, 602, 32, 'none', stroke(edge, 5)),
  )
}
/**
 * Stands in for a head of 276, the size that the frame below surrounds with 10 on each side.
 */
const nobody = picture(
  276,
  276,
  rect(
    5,
    5,
    266,
    266,
    44,
    C.well,
    `fill-opacity=".45" ${stroke('#FFFFFF', 6)} stroke-dasharray="24 18" stroke-opacity=".7"`,
  ) + icon('question', 138, 138, 140),
)
/** Frame of a player's head, ten wider on each side than the head. */
const headFrame = picture(
  296,
  296,
  rect(10, 10, 276, 276, 26, 'none', stroke(INK, 20)) + rect(10, 10, 276, 276, 26, 'none', stroke('#F7F5FF', 10)),
)
/**
 * The radius of 104 and half the outline of 9 make 108.5, just inside the 110 from the middle to
 * the edge.
 */
const versus = picture(
  220,
  220,
  at(
    110,
    110,
    path(hex(104), grad(C.goldLight, C.goldDeep), stroke(INK, 9)) +
      path(hex(86), 'none', stroke('#FFF3C0', 5)) +
      icon('fight', 0, 0, 124),
  ),
)
/**
 * Both states share size and layout, so one can take the place of the other when a player gets
 * ready.
 */
const state = (name: IconName, label: string, colour: string, edge: string) =>
  picture(
    320,
    108,
    rect(4, 4, 312, 100, 50, colour, stroke('#FFFFFF', 6)) +
      icon(name, 66, 54, 64) +
      text(192, 53, label, 46, '#FFFFFF', { edge, edgeWidth: 8 }),
  )

/**
 * The background of the room may stretch between y 1500 and 1820 alone, given its margins of 1500
 * above and 100 below. The posts of the pier end at 1376, so the whole pier lies in the part that
 * keeps its shape. Lengthening it past 1500 would distort it on tall screens.
 */
export const rooms: Drawings = {
  'challenge_scene/bt_hyms.png': poster('好友对战', duel, '#8FF0E4'),
  'challenge_scene/bt_css.png': poster('巅峰对决', summit, C.goldLight),
  'challenge_scene/bt_sjms.png': poster(
    '赏金模式',
    prize('#3F2080', '#8A5BD0', at(640, 460, bountyBox(12), 2.2)),
    '#D0A8FF',
  ),
  'challenge_scene/bt_jbsk.png': poster(
    '奖杯时刻',
    prize('#7A3A0C', '#FFB648', icon('cup', 640, 420, 380)),
    C.goldLight,
  ),
  'challenge_scene/tt_title.png': words('挑战', 60),
  'challenge_scene/all_day.png': allDay,

  'friend_scene/bg_hydz.png': picture(1080, 1920, pier, '1500,4,100,4'),
  'friend_scene/bg_tt.png': picture(160, 96, paper(160, 96, 30), 38),
  'friend_scene/img_sjjs.png': plate,
  'friend_scene/ic_title.png': emblem('friends'),
  'friend_scene/tt_title.png': words('好友对战', 60),
  'friend_scene/seat_{own,foe}.png': seat,
  'friend_scene/nobody.png': nobody,
  'friend_scene/frame.png': headFrame,
  'friend_scene/versus.png': versus,
  'friend_scene/ready.png': state('check', '已准备', '#3FB069', '#1D6A48'),
  'friend_scene/n_ready.png': state('hourglass', '未准备', '#828BAE', '#4B5378'),
}
