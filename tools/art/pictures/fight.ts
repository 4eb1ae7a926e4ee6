/*
 * Draws the art of a fight, from health strips, tower plates, cards and cloth to the emblem of the
 * result. Helpers take colours or a kind and return a finished picture, and the table at the end
 * gives these their file names. In strip the highlight is a fifth of the height but at least 2: a
 * strip of 14 gets 2.8, one of 6 gets 2 instead of 1.2. The result emblem is built in two steps:
 * lighthouse draws around its own origin, then outcome places it behind a banner with the words.
 */
import { tower } from '../../figures/towers'
import { panel, paper, roundButton, slot, track } from '../blocks'
import { type IconName, icon } from '../icons'
import { beams, burst, chain, column, running } from '../lights'
import { button, type Drawings, picture, round, sign, words } from '../picture'
import { cellPath } from '../scenery'
import {
  at,
  both,
  C,
  circle,
  clip,
  fade,
  glow,
  grad,
  grey,
  halo,
  hex,
  INK,
  line,
  path,
  rect,
  shade,
  stroke,
  text,
  turn,
} from '../svg'
import { dialog, emblem, plate, sheet, tick } from './shared'

/** Ball of light that flies to a hero or player who gains something. */
const ball = (colour: string) =>
  picture(
    72,
    72,
    glow(36, 36, 36, 36, colour, 1) + circle(36, 36, 15, shade(colour, 0.55), '') + circle(36, 36, 9, '#FFFFFF', ''),
  )
/** Plain strip whose width is set by the client. */
const strip = (height: number, from: string, to: string) =>
  picture(
    104,
    height,
    rect(0, 0, 104, height, 2, grad(from, to), '') +
      rect(2, 2, 100, Math.max(2, height * 0.2), 1, '#FFFFFF', 'fill-opacity=".4"'),
  )
/** Fill of a tower's plate; it drains from the top. */
const towerFill = (from: string, to: string) =>
  picture(
    64,
    120,
    rect(7, 7, 50, 106, 12, grad(from, to), '') + rect(13, 14, 8, 90, 4, '#FFFFFF', 'fill-opacity=".35"'),
  )
/**
 * Both strokes follow the same rectangle: ink of 14 below a colour of 8 leaves 3 of ink on either
 * side. The inside stays empty for the card to show through, and the margin of 44 clears the
 * corner, which ends at 36.
 */
const cardFrame = (colour: string) =>
  picture(
    280,
    408,
    rect(8, 8, 264, 392, 28, 'none', stroke(INK, 14)) + rect(8, 8, 264, 392, 28, 'none', stroke(colour, 8)),
    44,
  )

/** Plate of the hero panel. Its nine-slice margins keep the rays behind the head at the upper left from stretching. */
function heroPlate() {
  // The clip is the plate's own shape moved in by 5, with the radius reduced from 40 to 35 to
  // match, so no ray crosses the dark outline.
  const rays = clip(9, 9, 462, 482, 35, at(158, 106, fade(0.5, beams(320, '#FFB84A', 16))))
  const face = rect(4, 4, 472, 492, 40, grad(C.panel, C.ground, 'v', [4, 86]), stroke(INK, 6))
  // The rays start at y 106 and reach 320, so they end at 426, above the top margin of 430. Extra
  // height is therefore taken from the 14 rows between 430 and 444, where there are no rays. The
  // gold line comes last to cover the cut ends of the rays.
  return picture(480, 500, face + rays + rect(13, 13, 454, 474, 32, 'none', stroke(C.gold, 4)), '430,56,56,430')
}

/** Colours of the cloth under each pile of cards: from, to, seam. The client draws the seam between the corners. */
const CLOTH: Record<string, [string, string, string]> = {
  draw: ['#3F6FD0', '#1B2C78', '#9CC4FF'],
  out: ['#B5643C', '#5E2A30', '#FFC79A'],
  gone: ['#5E6488', '#2A2E50', '#B9C0E0'],
}
/**
 * Gets its kind from the braces of the fight/cloth key and looks it up in CLOTH, so a new pile
 * needs an entry in both; a kind that is missing from CLOTH throws. An ink square, the cloth and
 * the four seam corners are then stacked in that order.
 */
function cloth(kind: string) {
  const [from, to, seam] = CLOTH[kind]
  // Both arms of the corner end at 56, which is also the nine-slice margin, so the seam drawn by
  // the client can join them there.
  const corner = 'M18 56 V44 Q18 18 44 18 H56'
  // The corner is moved so that the centre of the picture is the origin, turned, and moved back.
  // Without the two shifts it would turn around the upper left corner and leave the picture.
  const corners = [0, 90, 180, 270].map(angle => at(80, 80, turn(angle, at(-80, -80, line(corner, seam, 4)))))
  const face = rect(9, 9, 142, 142, 36, grad(from, to, 'v', [35, 65]), '')
  return picture(160, 160, rect(4, 4, 152, 152, 40, INK, '') + face + fade(0.7, corners.join('')), 56)
}

/** Pennant before the cards of a player. */
const pennant = (from: string, to: string, name: IconName) =>
  picture(
    100,
    134,
    path('M4 3 L96 3 L96 104 L50 129 L4 104 Z', grad(from, to), stroke(INK, 6)) + icon(name, 50, 52, 66),
  )

/** A lighthouse on its rock. Its light falls to both sides, or clouds pass the dark lamp. */
function lighthouse(isLit: boolean) {
  // Coordinates are relative to the middle of the rock, so outcome can place the whole scene with
  // one shift.
  const rock = path(
    'M-150 30 L-128 -14 L-96 -22 L-74 -44 L70 -46 L98 -20 L130 -16 L154 30 Z',
    '#4A5596',
    stroke(INK, 6),
  )
  const ledge = path('M-126 -10 L-94 -18 L-72 -40 L-10 -41 L-40 -20 L-86 -4 Z', '#6E7BC4', '')
  // Two cones meet at the origin, which is put on the lamp later. They reach 300 to either side,
  // which fits the 640 wide emblem with 20 to spare.
  const light =
    path('M0 0 L300 -58 L300 58 L0 0 L-300 -58 L-300 58 Z', halo('#FFE9A0'), '') +
    glow(0, 0, 150, 90, '#FFE9A0', 0.7) +
    glow(0, 0, 70, 60, '#FFFFFF', 0.8)
  const cloud = (x: number, y: number, size: number) =>
    at(
      x,
      y,
      path(
        'M-80 24 C-112 22 -106 -16 -72 -12 C-62 -46 -10 -48 0 -22 C18 -42 58 -34 56 -8 C92 -10 94 24 66 24 Z',
        '#414B86',
        stroke(INK, 6),
      ),
      size,
    )
  // The tower gets isLit too, so its lamp agrees with the light or the clouds around it. It stands
  // at -30, a little below the rock's upper edge, and is painted after the rock so that its foot
  // isn't hidden.
  const tall = at(0, -30, tower(0, true, 'own', isLit), 0.84)
  // The light comes first, to shine from behind the tower. In the dark scene one cloud lies behind
  // the tower and one before it, and both stay outside grey to keep their own colour.
  return isLit
    ? at(0, -215, light) + rock + ledge + tall
    : cloud(-96, -128, 0.8) + grey(rock + ledge + tall) + cloud(88, -150, 0.9)
}

/** Emblem of a result: the lighthouse shines after a victory and is dark after a defeat. */
function outcome(won: boolean) {
  // The three values belong together: face fills the banner, edge outlines the words, and low
  // colours the tails.
  const [face, edge, low] = won
    ? [grad(C.goldLight, C.goldDeep), '#7A3C08', '#A85A10']
    : [grad('#8C9AC8', '#4B5688'), '#27305C', '#36448F']
  // One tail is written out, on the left, and both supplies the pair. It ends at -236, 16 inside
  // the banner's edge at -252, so it must be painted before the banner to look tucked behind it.
  const tail = path('M-300 26 L-236 14 L-236 94 L-300 106 L-276 64 Z', low)
  // The banner starts at y 296 and covers the foot of the rock, which reaches 330. The words sit
  // at 354, the middle of its height of 116.
  return picture(
    640,
    430,
    at(320, 300, lighthouse(won)) +
      at(
        320,
        296,
        both(tail) +
          rect(-252, 0, 504, 116, 26, face, stroke(INK, 8)) +
          rect(-240, 12, 480, 92, 18, 'none', stroke('#FFFFFF', 3)),
      ) +
      text(320, 354, won ? '胜 利' : '失 败', 84, '#FFFFFF', { edge, edgeWidth: 14 }),
  )
}

/**
 * Frame counts and divisors must change together. tx_pwdj plays once, so (+n - 1) / 10 runs from 0
 * to 1; fight_bag/img_l divides by 39 and stops at 38/39, one step before it would repeat frame 1.
 * The four beam frames turn by 7.5 degrees, and four steps make 30, the gap between 12 beams. The
 * offsets of 10 and 20 give each dragon family numbers of its own: 1 to 4, 11 to 16 and 21 to 26.
 */
export const fight: Drawings = {
  'fight/img_cc.png': picture(
    166,
    111,
    at(83, 55.5, path(cellPath(0.9, 166, 111), '#8FE3FF', `fill-opacity=".32" ${stroke('#E9FAFF', 5)}`)),
  ),
  'fight/ic_zyd1.png': ball('#FFD24A'),
  'fight/ic_zyd2.png': ball(C.energy),
  'fight/ic_zyd3.png': ball(C.good),
  'fight/img_blood.png': picture(
    112,
    30,
    rect(1.5, 1.5, 109, 27, 9, C.well, stroke(INK, 3)) + rect(4, 20, 104, 6, 3, '#2A3578', ''),
  ),
  'fight/img_hpa.png': strip(14, '#A8F09A', '#46BE6C'),
  'fight/img_hpb.png': strip(14, '#FFAE9A', '#E2504E'),
  'fight/img_hpe.png': strip(14, '#FFE9A0', '#E0912A'),
  'fight/img_hpd.png': strip(14, '#FFFFFF', '#B9C6EE'),
  'fight/img_mp.png': strip(6, '#A9E8FF', '#2E8FE0'),
  'fight/img_yxmj.png': sign('crown', 44),
  'fight/img_thp1.png': picture(64, 120, rect(2, 2, 60, 116, 18, C.well)),
  'fight/img_thp2a.png': towerFill('#8FE3FF', '#2F8FE0'),
  'fight/img_thp2b.png': towerFill('#FFB09C', '#E2504E'),
  'fight/img_thp2c.png': towerFill(C.goldLight, C.goldDeep),
  'fight/img_combat.png': picture(
    420,
    96,
    at(388, 48, path('M0 -16 L28 0 L0 16 Z', C.paperEdge)) + paper(396, 96, 26),
    '32,60,32,32',
  ),
  'fight/img_shts.png': picture(
    620,
    140,
    paper(620, 140, 60) + icon('critHurt', 92, 66, 100) + text(282, 66, '伤害提升', 60, '#5D2C2C'),
  ),
  'fight/tx_la1.png': picture(210, 300, column(210, 300, '#FFD24A', false)),
  'fight/tx_la2.png': picture(210, 300, column(210, 300, '#FFD24A', true)),
  'fight/bt_set.png': round(88, 'set'),
  'fight/bt_up.png': round(64, 'up'),
  'fight/bt_down.png': round(64, 'down'),
  'fight/ic_c.png': picture(84, 84, roundButton(84, 'cycle', 'gold')),
  'fight/ic_d.png': picture(84, 84, roundButton(84, 'check')),
  'fight/ic_marked.png': tick(116),
  'fight/img_c1.png': cardFrame('#8FA2E8'),
  'fight/img_c2.png': cardFrame(C.gold),
  'fight/tt_blht.png': words('点选要换的牌再确认；刷新会换掉全部', 44, 'white'),
  'fight/tt_ddds.png': words('等待对手选择', 44, 'white'),
  'fight/tt_qssp.png': words('起始手牌', 72),
  'fight/img_zbbox1.png': picture(112, 112, slot(112), 30),
  'fight/bt_rs.png': button('red', 380, 124, '认输', 52, 'flag'),
  'fight/bt_shtj2.png': button('blue', 300, 96, '伤害统计', 40, 'stats'),
  'fight/img_pkbag.png': words('背包', 52),
  'fight/bg_ckyx1.png': heroPlate(),
  'fight/bg_jb.png': sheet,
  'fight/img_choocefw.png': picture(
    240,
    240,
    glow(120, 120, 118, 118, '#39D0D8', 0.75) +
      at(
        120,
        120,
        path(hex(98), 'none', stroke('#BFFFFF', 7)) +
          path(hex(84), 'none', `${stroke('#39D0D8', 4)} stroke-dasharray="20 14"`),
      ),
  ),
  'fight/img_cj.png': picture(160, 28, track(160, 28), '12,16,12,16'),
  'fight/cloth_{draw,out,gone}.png': cloth,
  'fight/pennant_own.png': pennant('#7CC0FF', '#2B6FC8', 'person'),
  'fight/pennant_enemy.png': pennant('#FF9C88', '#B43347', 'skull'),
  'fight/img_line.png': picture(120, 6, rect(0, 1, 120, 4, 2, C.line, ''), '0,8,0,8'),
  'fight/img_qbcp2.png': sheet,
  'fight/tt_title.png': words('战斗', 60),

  'fight_bag/img_l{1-39}.png': n => picture(144, 144, at(72, 72, running(144, (+n - 1) / 39))),
  'fight_supply/img_zbbox.png': picture(150, 150, slot(150, C.gold), 40),
  'fight_supply/img_bjsdbg.png': dialog,
  'fight_supply/img_lhmz1.png': plate,
  'fight_supply/tt_title.png': words('补给', 60),
  'chat/bg_ltbq.png': sheet,
  'chat/ic_title.png': emblem('chat'),
  'fight_card/bg_jpq.png': picture(160, 96, panel(160, 96, 24), '40,40,40,40'),
  'fight_card/img_downbox.png': picture(
    120,
    96,
    rect(-10, 4, 140, 120, 0, grad('#2C3985', '#121A48'), stroke(INK, 6)) + rect(0, 8, 120, 5, 0, C.gold, ''),
    '20,20,20,20',
  ),
  'fight_card/img_pkjyt3.png': picture(160, 64, track(160, 64), '28,34,28,34'),
  'fight_card/tt_title.png': words('手牌', 60),

  'fight_result/ic_sl.png': outcome(true),
  'fight_result/ic_sb.png': outcome(false),
  'fight_result/ic_star.png': sign('star', 64),
  'fight_result/tx_pwdj{1-11}.png': n => picture(240, 240, at(120, 120, burst(118, (+n - 1) / 10, C.gold, 0.72))),
  'fight_result/img_l{1-4}.png': n => picture(640, 640, at(320, 320, beams(320, '#FFD873', 12, (+n - 1) * 7.5))),
  'fight_result/img_light.png': picture(640, 640, glow(320, 320, 320, 320, '#FFE9A0', 0.85)),
  'fight_result/tt_title.png': words('战斗结果', 60),

  'dragon/sdlhd{1-4}.png': n => picture(235, 80, chain(235, 80, +n, '#6FD3FF')),
  'dragon/sdl{1-6}.png': n => picture(235, 80, chain(235, 80, +n + 10, '#FFD24A')),
  'dragon/rsdl{1-6}.png': n => picture(235, 80, chain(235, 80, +n + 20, '#C79BFF')),
}
