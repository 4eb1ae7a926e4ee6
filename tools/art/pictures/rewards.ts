/*
 * Draws the pictures for tickets, login gifts, the daily medal, limited offers, tasks, invitations
 * and the panel about advertisements. Shared surfaces come first: a field of rays, a stage and a
 * stretching tile, which several panels use again with other sizes or colours. Builders for
 * tickets, presents and cards then produce the things that lie on them. In the table at the end,
 * an entry with a range in braces is a function that gets the number as a string and chooses by
 * it; the rest are made while the module loads.
 */
import { tower } from '../../figures/towers'
import { hexPlate, row } from '../blocks'
import { icon } from '../icons'
import { beams } from '../lights'
import { button, type Drawings, lettering, picture, sign, words } from '../picture'
import { at, C, circle, clip, each, ellipse, glow, grad, INK, line, path, rect, star, stroke, text, turn } from '../svg'
import { emblem, listRow, tick } from './shared'

// ---- surfaces

/** Rays of light behind the main thing of a panel. */
export const field = (w: number, h: number, rays: string, from: string, to: string, edge: string) =>
  rect(2, 2, w - 4, h - 4, 36, INK, '') +
  clip(
    8,
    8,
    w - 16,
    h - 16,
    30,
    rect(0, 0, w, h, 0, grad(from, to), '') +
      at(w / 2, h * 0.44, beams(w * 0.6, rays, 16)) +
      glow(w / 2, h * 0.44, w * 0.32, h * 0.46, '#FFE9B0', 0.8),
  ) +
  rect(8, 8, w - 16, h - 16, 30, 'none', stroke(edge, 5))
/** Rays of light with a lit oval on which the thing stands. */
const stage = picture(
  800,
  480,
  field(800, 480, '#FFD25E', C.raised, '#1B2359', C.line) +
    ellipse(400, 362, 270, 50, '#8FB4FF', 'fill-opacity=".2"') +
    ellipse(400, 362, 206, 30, C.goldLight, 'fill-opacity=".35"'),
)
/** Place of one gift among several: blue, or gold when the gift can be taken. It stretches. */
const tile = (isOpen: boolean, band = 0) => {
  // The third colour serves the band alone, so without a band it has no effect.
  const [top, low, head] = isOpen ? ['#FFE9A8', '#F3B23C', '#E08A1A'] : ['#4E62C4', '#303F94', '#1B2359']
  // The first margin is the top one. It grows with the band so that the band keeps its height when
  // the tile is stretched: a band of 72 gives 72,40,40,40, and none gives 40 on all four sides.
  const margins = `${Math.max(band, 40)},40,40,40`
  // The band is clipped to the same box and radius as the coloured face, 7, 7, 106, 146 and 29.
  // Change one and the other must follow, or the band will stick out at the rounded corners. An
  // open tile gets a light inner line besides its gold.
  return picture(
    120,
    160,
    rect(2, 2, 116, 156, 34, INK, '') +
      rect(7, 7, 106, 146, 29, grad(top, low, 'v', [25, 75]), '') +
      (band ? clip(7, 7, 106, 146, 29, rect(0, 0, 120, band, 0, head, 'fill-opacity=".75"')) : '') +
      (isOpen ? rect(9, 9, 102, 142, 27, 'none', stroke('#FFF3C0', 5)) : ''),
    margins,
  )
}

// ---- universal tickets

/** A ticket with its stub at the right. */
function ticket(w: number, h: number, stub: number) {
  // Where the stub is torn off. For a ticket 860 wide with a stub of 330 this is 530.
  const x = w - stub
  // The outline runs clockwise from the upper left, and its arcs have sweep flag 0, so they bite
  // into the paper; with 1 they would bulge out. Notches of radius 24 sit above and below the tear
  // line, and notches of radius 26 halfway down both sides. At a size of 860 by 270 the upper one
  // spans x 506 to 554 and the side ones span y 109 to 161.
  const outline = `M22 8 H${x - 24} A24 24 0 0 0 ${x + 24} 8 H${w - 22} V${h / 2 - 26} A26 26 0 0 0 ${w - 22} ${h / 2 + 26} V${h - 12} H${x + 24} A24 24 0 0 0 ${x - 24} ${h - 12} H22 V${h / 2 + 26} A26 26 0 0 0 22 ${h / 2 - 26} Z`
  // The light line along the top stops 34 short of the tear line on both sides, 10 more than the
  // radius of the notch. The number of dashes follows from the height: 270 gives floor(180 / 26) =
  // 6, from y 46 to 191, which ends before the lower notch begins at 234.
  return (
    path(outline, grad('#FFC98A', '#EE8A3C'), stroke(INK, 7)) +
    line(`M40 22 H${x - 34} M${x + 34} 22 H${w - 40}`, '#FFF3D0', 7) +
    each(Math.floor((h - 90) / 26), i => rect(x - 4, 46 + i * 26, 8, 15, 4, '#A8541A', ''))
  )
}
/**
 * Card of fixed size for a gift whose content is not yet known. The rays are clipped to its
 * rounded face, but the body is drawn last and without a clip, so callers must keep it within 420
 * by 640 themselves.
 */
const surprise = (from: string, to: string, rays: string, body: string) =>
  picture(
    420,
    640,
    rect(3, 3, 414, 634, 36, INK, '') +
      clip(9, 9, 402, 622, 30, rect(0, 0, 420, 640, 0, grad(from, to), '') + at(210, 250, beams(420, rays, 12))) +
      rect(12, 12, 396, 616, 28, 'none', `${stroke(rays, 4)} stroke-opacity=".6"`) +
      body,
  )
/**
 * The card is drawn around its own middle, from -88 to 88 and from -132 to 132, so that turning it
 * does not shift it; only then is it moved to its place. Of the three on the picture the upright
 * one is added last and lies on top of the two tilted ones.
 */
const cardBack = (x: number, angle: number) =>
  at(
    x,
    236,
    turn(
      angle,
      rect(-88, -132, 176, 264, 20, grad('#5A6FD6', '#27347C'), stroke(INK, 7)) +
        rect(-74, -118, 148, 236, 13, 'none', stroke(C.gold, 5)) +
        hexPlate(54, '#1B2359', '#1B2359', C.gold),
    ),
  )
/**
 * With a ratio of 1 the inner corners of the star lie as far out as the outer ones, which leaves a
 * plain polygon. Three and a half points with two corners each make the seven.
 */
const sevenSides = (r: number) => star(r, 1, 3.5)

// ---- gifts for new players

/** Outlines of three kinds of headgear with the heads below them. */
const HATS = [
  'M-44 0 V-58 C-44 -96 44 -96 44 -58 V0 Z M-60 -74 C-30 -92 30 -92 60 -74 L0 -160 Z',
  'M-46 0 V-56 C-46 -108 46 -108 46 -56 V0 Z M-8 -92 C-30 -140 40 -150 56 -112 C30 -120 16 -110 12 -92 Z',
  'M-44 0 V-56 C-44 -98 44 -98 44 -56 V0 Z M-40 -74 C-78 -80 -84 -118 -66 -136 C-64 -112 -44 -104 -26 -92 Z M40 -74 C78 -80 84 -118 66 -136 C64 -112 44 -104 26 -92 Z',
]
/**
 * Two mirrored loops that meet at 0, 0, so the bow is placed by its knot. The circle drawn after
 * it hides the spot where they meet.
 */
const BOW = 'M0 0 C-70 -50 -96 4 -70 30 C-50 44 -20 22 0 0 Z M0 0 C70 -50 96 4 70 30 C50 44 20 22 0 0 Z'
/** A present out of which this many heads peep. */
function present(w: number, h: number, heads: number, [lid, box, low]: readonly [string, string, string]) {
  // Height at which the box begins; heads, box, lid and bow are all placed from it. The space
  // above is for the headgear: the tallest point of 160, enlarged by 1.05, still ends at y 38.
  const top = 190
  // Heads are drawn with their lower edge at y 0 and then moved and scaled as a whole, eyes
  // included.
  const peeping = each(heads, i => {
    // The middle one of three is larger than its neighbours. One head alone or two keep the
    // smaller size.
    const size = heads === 3 && i === 1 ? 1.25 : 1.05
    const eyes = circle(-15, -44, 6, C.goldLight, '') + circle(15, -44, 6, C.goldLight, '')
    // Subtracting half of heads - 1 centres the row for whatever number there is. Three heads in a
    // width of 560 stand at 130, 280 and 430, two in 330 at 100 and 230, and a single one in the
    // middle at 165.
    const x = w / 2 + (i - (heads - 1) / 2) * (heads === 3 ? 150 : 130)
    // Adding the number of heads shifts the choice of headgear, so the presents do not all begin
    // with the same one: one head gets outline 1, two get 2 and 0, three get 0, 1 and 2. The lower
    // edge at top + 16 lies behind the lid.
    return at(x, top + 16, path(HATS[(i + heads) % 3], '#2B1A5C', stroke('#FFE9B0', 5)) + eyes, size)
  })
  // The order makes the heads peep out: box and lid are drawn after them and cover their lower
  // ends. The ribbon follows the box, and its second piece follows the lid, which would otherwise
  // hide it. The height must be well above 202, since the box gets what is left after top and 12
  // below; 360 leaves it 158.
  return picture(
    w,
    h,
    glow(w / 2, top - 20, w * 0.5, 180, C.goldLight, 0.9) +
      peeping +
      rect(24, top, w - 48, h - top - 12, 18, grad(box, low), stroke(INK, 7)) +
      rect(w / 2 - 32, top, 64, h - top - 12, 0, grad(C.goldLight, C.goldDeep), stroke(INK, 5)) +
      rect(10, top - 8, w - 20, 56, 16, grad(lid, box), stroke(INK, 7)) +
      rect(w / 2 - 36, top - 8, 72, 56, 0, C.gold, stroke(INK, 5)) +
      at(w / 2, top + 24, path(BOW, grad(C.goldLight, C.goldDeep), stroke(INK, 6)) + circle(0, 6, 18, C.gold)),
  )
}
/**
 * Second state of the button bt_lq, as the string 2 becomes index 1. It has the size of the green
 * button, 320 by 108, so the states can replace each other without moving anything.
 */
const gotIt = picture(
  320,
  108,
  rect(10, 8, 300, 88, 44, '#3FB069', stroke('#FFFFFF', 6)) +
    icon('check', 78, 50, 66) +
    text(190, 50, '已领取', 44, '#FFFFFF', { edge: '#1D6A48', edgeWidth: 6 }),
)
/**
 * Third state of the same button. It keeps the place of icon and words but has dull colours and
 * squarer corners, so it does not look as if it could be pressed.
 */
const notYet = picture(
  320,
  108,
  rect(10, 8, 300, 88, 30, C.well, stroke('#8FA2E8', 5)) +
    icon('lock', 78, 50, 56) +
    text(190, 50, '未开启', 42, C.mist),
)

// ---- invitations

const boat =
  ellipse(320, 226, 310, 32, '#8FB4FF', 'fill-opacity=".35"') +
  line('M590 30 V140', INK, 14) +
  line('M590 30 V140', C.wood, 7) +
  path('M590 30 L632 50 L590 70 Z', C.foe, stroke(INK, 5)) +
  path(
    'M12 122 C120 140 500 140 634 104 C622 190 580 228 520 232 H112 C56 228 24 180 12 122 Z',
    grad('#C98A52', '#7A4A2C'),
    stroke(INK, 7),
  ) +
  path(
    'M12 122 C120 140 500 140 634 104 L628 134 C500 166 130 168 20 150 Z',
    grad('#FFFFFF', '#C9D3EA'),
    stroke(INK, 6),
  ) +
  line('M48 190 C180 206 460 206 590 184', '#5A3014', 5) +
  each(7, i => line(`M${i * 84 + 12} 240 q21 -18 42 0 t42 0`, '#A9C4FF', 6))
/**
 * Mirrored around x 492, half of 984: the towers stand 408 to either side of the moon. Both lines
 * of text are added outside the clip and cross the pale disc, which begins at y 100; the wide dark
 * edge keeps the white line readable there.
 */
const harbour =
  clip(
    6,
    6,
    972,
    330,
    34,
    rect(0, 0, 984, 340, 0, grad('#141A5A', '#6A5BD0'), '') +
      circle(492, 250, 150, grad('#FFF4CF', '#F3C98F'), '') +
      glow(492, 250, 380, 260, '#C9B8FF', 0.35) +
      path('M-20 340 C120 240 240 250 360 340 Z M620 340 C740 240 880 230 1010 340 Z', '#20256C', '') +
      at(84, 296, tower(0), 0.66) +
      at(900, 296, tower(0), 0.66),
  ) +
  lettering(492, 118, '邀请好友，一起守灯', 66) +
  text(492, 216, '邀请的新朋友越多，奖励越丰厚', 38, '#FFFFFF', { edge: INK, edgeWidth: 9 })

// ---- advertisements

/** A film with one picture, which stands for all advertisements that the player's rank spares him. */
const film =
  rect(250, 60, 136, 100, 16, grad('#B9BFD6', '#828BAE'), stroke(INK, 6)) +
  path('M300 84 L344 110 L300 136 Z', C.light, '')
/**
 * Path of the arrow that jumps over the film. Halfway it is at about 317, 18, above the film's
 * upper edge at 60. It is drawn twice, 26 wide in ink and 14 wide in gold, which leaves an outline
 * of 6 on both sides. It ends under the arrow head, so moving the end means moving that triangle
 * too.
 */
const leap = 'M170 104 C210 -4 420 -8 474 72'

/** The title of a panel, in the letters in which `prefab/Title` writes it. */
const panelTitle = (what: string) =>
  picture(240, 64, text(120, 32, what, 44, '#F7F5FF', { edge: '#1A1440', edgeWidth: 6 }))

/** Tickets, gifts, tasks, invitations, and ways to avoid advertisements. */
export const rewards: Drawings = {
  'us_panel/img_k2.png': picture(860, 270, ticket(860, 270, 330) + icon('star', 124, 132, 120)),
  'us_panel/cards.png': surprise(
    '#7B4BD0',
    '#36207A',
    '#D9A6FF',
    glow(210, 236, 200, 200, '#E8D0FF', 0.7) + cardBack(130, -15) + cardBack(290, 15) + cardBack(210, 0),
  ),
  'us_panel/rune.png': surprise(
    '#1F8A9C',
    '#123F66',
    '#8FF0E4',
    glow(210, 236, 200, 200, '#BFF8F0', 0.7) +
      at(
        210,
        240,
        path(sevenSides(136), grad('#5FE0DC', '#17707C'), stroke(INK, 8)) +
          path(sevenSides(110), 'none', stroke('#D5FFF8', 6)) +
          path(sevenSides(88), '#0F4A58', 'fill-opacity=".55"'),
      ),
  ),
  'us_panel/unknown.png': words('?', 100),
  'us_panel/stage.png': stage,
  'us_panel/ic_title.png': emblem('ticket'),
  'us_panel/tt_title.png': words('万能券', 64),

  'login_box_panel/img_day2.png': tile(false),
  'login_box_panel/img_day7.png': picture(904, 420, field(904, 420, '#FFD25E', '#8A4BD0', '#3B1F78', C.gold)),
  'login_box_panel/img_jll.png': tile(false, 72),
  'login_box_panel/img_jll2.png': tile(true, 72),
  'login_box_panel/tick.png': tick(108),
  'login_box_panel/ic_title.png': emblem('gift'),
  'login_box_panel/tt_title.png': words('登录有礼', 64),
  'old_login_box_panel/img_day2.png': tile(false),
  'old_login_box_panel/img_day7.png': picture(904, 420, field(904, 420, '#FFD25E', '#8A4BD0', '#3B1F78', C.gold)),
  'old_login_box_panel/img_jll.png': tile(false, 72),
  'old_login_box_panel/img_jll2.png': tile(true, 72),
  'old_login_box_panel/ic_title.png': emblem('gift'),
  'old_login_box_panel/tt_title.png': words('登录有礼', 64),

  'everydayMedal/img_mrxz.png': panelTitle('每日勋章'),
  'everydayMedal/bt_jrydc.png': button('off', 520, 136, '今日已达成', 52),
  'everydayMedal/bt_ljgk.png': button('gold', 520, 136, '立即观看', 56, 'video'),
  'everydayMedal/stage.png': stage,
  'everydayMedal/ic_title.png': emblem('medal'),

  'limitTime/img_xshl{1-2}.png': n => panelTitle(n === '1' ? '限时好礼' : '新人特惠'),
  'limitTime/bt_lq{1-3}.png': n => [button('green', 320, 108, '领取', 52), gotIt, notYet][+n - 1],
  'limitTime/bt_ljgk.png': button('gold', 580, 132, '立即观看', 56, 'video'),
  'limitTime/bt_buy2.png': button('gold', 320, 104),
  'limitTime/img_xxbox.png': picture(120, 120, row(120, 120, 28, '#FBF3DF', '#EBDAB6', C.paperEdge), 40),
  'limitTime/stage.png': picture(904, 520, field(904, 520, '#FFD25E', '#8A4BD0', '#3B1F78', C.gold)),
  'limitTime/day.png': tile(false),
  'limitTime/day_on.png': tile(true),
  'limitTime/gift{1-3}.png': n =>
    [
      present(330, 360, 1, ['#FFC0B4', '#FF8A7A', '#C23A48']),
      present(330, 360, 2, ['#C5F5C9', '#74D67F', '#2B8A58']),
      present(560, 440, 3, ['#A9D0FF', '#5FA0F0', '#2E52B8']),
    ][+n - 1],
  'limitTime/ic_title.png': emblem('hourglass'),

  'task/bg_rwwwc.png': listRow(148),
  'task/bg_rwywc.png': listRow(148, true),
  'task/img_fxyl.png': emblem('share'),
  'task/bt_lqjl.png': button('green', 260, 96, '领取奖励', 40),
  'task/stage.png': picture(
    760,
    150,
    ellipse(380, 75, 370, 66, '#8FB4FF', 'fill-opacity=".18"') +
      ellipse(380, 75, 280, 44, C.goldLight, 'fill-opacity=".3"'),
  ),
  'task/tt_title.png': words('每日挑战', 60),
  'task/ic_title.png': emblem('flag'),

  'invite_panel/bg_invite.png': picture(984, 336, harbour),
  'invite_panel/bg_player.png': picture(
    920,
    280,
    rect(3, 3, 914, 274, 34, INK, '') +
      clip(
        9,
        9,
        902,
        262,
        28,
        rect(0, 0, 920, 180, 0, grad('#27347C', '#4A46A8'), '') +
          rect(0, 176, 920, 110, 0, grad('#3F56B8', '#1B2A78'), ''),
      ),
  ),
  'invite_panel/ic_addavatar.png': picture(
    122,
    122,
    rect(4, 4, 114, 114, 26, '#1B2359', stroke(INK, 6)) +
      rect(14, 14, 94, 94, 18, 'none', `${stroke('#8FA2E8', 5)} stroke-dasharray="14 10"`) +
      icon('plus', 61, 61, 56),
  ),
  'invite_panel/boat.png': picture(640, 270, boat),

  'adv_panel/tt_mggt.png': words('免广告特权', 64),
  'adv_panel/img_kx.png': picture(904, 470, field(904, 470, '#8FB4FF', C.raised, '#1B2359', C.line)),
  'adv_panel/noads.png': sign('noads', 280),
  'adv_panel/skipped.png': picture(
    820,
    176,
    film +
      line(leap, INK, 26) +
      line(leap, C.gold, 14) +
      path('M506 44 L500 124 L432 82 Z', C.gold, stroke(INK, 6)) +
      icon('gift', 600, 100, 136),
  ),
}
