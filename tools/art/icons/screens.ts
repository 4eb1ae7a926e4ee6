/*
 * Draws the pictograms for lobby and fight buttons, again as SVG strings made once at load time
 * and painted back to front. Shapes needed more than once, such as the sword and the chest, are
 * small functions above the object, and they must stay above it because its initialiser calls them
 * at once. Two results travel further: signs.ts reuses fight inside critHurt and deck inside draw
 * and drawEver, so editing either one also changes those icons. The keys become part of IconName
 * through index.ts, so renaming one changes that type.
 */
import { at, C, circle, diamond, each, INK, line, path, rect, shade, shaped, star, stroke, tube, turn } from '../svg'

/**
 * Colour of the written lines on paper in mailOpen, rule, news and advice. It differs from the
 * imported INK only by case, and both are plain colours, so a mix-up compiles without complaint.
 * The rule icon uses both: INK for the spine, this one for the text.
 */
const ink = '#C7A97A'
/**
 * Drawn upright around 0, 0 and then turned, so the angle alone sets the lean. The guard covers y
 * 8 to 15 and is painted after the blade, hiding the blade's foot at 10; the grip starts at 14 to
 * overlap the guard by one unit. In fight the sword at -42 is painted over the one at 42. The
 * haste sign uses gear.sword instead, so changes here don't reach it.
 */
const sword = (angle: number) =>
  turn(
    angle,
    path('M-6 10 L-6 -22 L0 -31 L6 -22 L6 10 Z', C.steel) +
      rect(-13, 8, 26, 7, 3, C.coin) +
      rect(-4, 14, 8, 14, 4, C.wood),
  )
/**
 * Only the lid part depends on open; the box and lock are shared and painted afterwards. The
 * closed lid ends at y -4 and the box begins at -5, so the box hides the seam. The lock spans -11
 * to 6 and therefore has to come last to lie across both. When open, the middle coin, centred at
 * -18 with radius 7, reaches down to -11, just where the lock begins. box1 and box1o pass the same
 * colour so that they read as one chest; change them together.
 */
const chest = (colour: string, open = false) =>
  (open
    ? path('M-25 -14 C-27 -38 27 -38 25 -14 Z', shade(colour, -0.22)) +
      path('M-25 -5 L-21 -18 L21 -18 L25 -5 Z', '#FFF3C4') +
      circle(-11, -13, 7, C.coin, stroke(C.coinLow, 3)) +
      circle(10, -14, 7, C.coin, stroke(C.coinLow, 3)) +
      circle(0, -18, 7, C.coin, stroke(C.coinLow, 3))
    : path('M-27 -4 C-27 -28 27 -28 27 -4 Z', shade(colour, 0.18))) +
  rect(-27, -5, 54, 30, 5, colour) +
  rect(-7, -11, 14, 17, 4, C.coin)
/**
 * Widens from 52 at the top to 60 at the bottom. The red stripes in shop repeat its left corners,
 * -26 -24 and -30 -6, as literals, so moving a corner here means moving the stripe too.
 */
const awning = 'M-26 -24 L26 -24 L30 -6 L-30 -6 Z'
/**
 * Fills of the three cards in deck, from back to front, looked up by card index. The cards get
 * angles -12, 0 and 12 and shifts -5, 0 and 5. A fourth card would need a fourth colour, or its
 * fill would be undefined. The diamond in deck repeats the last card's turn of 12 and shift of 5
 * to stay on the front card.
 */
const cardFan = ['#3A4AA0', '#4C60C4', '#6F86EE']

/** Icons of the buttons that open something in the lobby and in the fight. */
export const screens = {
  mail: rect(-28, -19, 56, 40, 7, C.paper) + line('M-24 -14 L0 6 L24 -14', INK, 4) + circle(0, 8, 7, C.bad),
  mailOpen:
    path('M-28 -2 L0 -28 L28 -2 Z', C.paperLow) +
    rect(-19, -16, 38, 30, 3, '#FFFFFF') +
    line('M-11 -8 L11 -8 M-11 0 L5 0', ink, 4) +
    path('M-28 -2 L0 14 L28 -2 L28 25 L-28 25 Z', C.paper),
  rule:
    path(
      'M0 -18 C-8 -26 -20 -26 -29 -22 L-29 20 C-20 16 -8 16 0 24 C8 16 20 16 29 20 L29 -22 C20 -26 8 -26 0 -18 Z',
      C.paper,
    ) +
    line('M0 -16 L0 22', INK, 3.5) +
    line('M-21 -10 L-8 -8 M-21 0 L-8 2 M8 -8 L21 -10 M8 2 L21 0', ink, 4),
  news:
    path('M-24 -22 L24 -22 L24 16 C24 26 12 26 12 18 L-16 18 C-26 18 -24 8 -24 4 Z', C.paper) +
    rect(-15, -13, 15, 14, 2, C.energy, '') +
    line('M7 -10 L16 -10 M7 -2 L16 -2 M-15 9 L12 9', ink, 4),
  horn:
    path('M-26 2 C-10 2 4 -8 22 -26 L26 14 C8 10 -8 16 -20 18 Z', C.coin) +
    circle(-22, 10, 9, C.coinLow) +
    line('M8 22 C12 26 18 26 22 22', C.light, 5),
  board:
    rect(-10, -18, 20, 44, 3, C.coin) +
    rect(-30, -2, 20, 28, 3, C.steel) +
    rect(10, 6, 20, 20, 3, '#E2A06B') +
    path(star(9, 0.45, 5, 0, -23), '#FFF0B0', stroke(INK, 3)),
  gift:
    rect(-25, -4, 50, 30, 4, C.bad) +
    rect(-29, -14, 58, 13, 4, '#FF8F7D') +
    rect(-6, -14, 12, 40, 0, C.coin) +
    path('M0 -14 C-8 -32 -28 -26 -18 -14 Z', C.coin) +
    path('M0 -14 C8 -32 28 -26 18 -14 Z', C.coin),
  noads:
    path('M-26 -22 C-12 -22 -6 -25 0 -30 C6 -25 12 -22 26 -22 C28 4 18 22 0 30 C-18 22 -28 4 -26 -22 Z', C.energy) +
    path('M-8 -12 L14 0 L-8 12 Z', '#FFFFFF', ''),
  forum:
    path('M-28 -22 L12 -22 L12 6 L-10 6 L-20 16 L-20 6 L-28 6 Z', C.light) +
    path('M-4 -8 L28 -8 L28 18 L22 18 L22 27 L12 18 L-4 18 Z', C.good) +
    circle(6, 5, 3, INK, '') +
    circle(16, 5, 3, INK, ''),
  heroes:
    turn(-12, rect(-24, -24, 32, 46, 5, C.violet)) +
    turn(
      8,
      rect(-10, -24, 34, 48, 5, C.paper) + circle(7, -4, 9, '#F4A56A') + path('M-5 16 C-4 6 18 6 19 16 Z', C.energy),
    ),
  home:
    path('M-14 26 L-9 -6 L9 -6 L14 26 Z', C.light) +
    path('M-12 12 L-10 2 L10 2 L12 12 Z', C.bad, '') +
    rect(-10, -18, 20, 13, 2, '#FFF0B0') +
    path('M-14 -17 L0 -31 L14 -17 Z', C.bad) +
    line('M-30 -16 L-18 -13 M30 -16 L18 -13', '#FFE07A', 5) +
    path('M-28 27 C-16 20 16 20 28 27 Z', '#6CA8C9'),
  bag:
    tube('M-12 -16 C-12 -32 12 -32 12 -16', C.wood, 4, 6) +
    path('M-24 -16 L24 -16 C30 0 30 18 24 26 L-24 26 C-30 18 -30 0 -24 -16 Z', '#D98B4C') +
    path('M-25 -16 L25 -16 L20 4 L-20 4 Z', '#B86B35') +
    rect(-7, -2, 14, 14, 4, C.coin),
  shop:
    rect(-22, -4, 44, 30, 3, C.paper) +
    rect(-5, 6, 15, 20, 2, C.wood) +
    shaped(awning, C.light, path('M-26 -24 L-13 -24 L-14 -6 L-30 -6 Z M0 -24 L13 -24 L15 -6 L0 -6 Z', C.bad, '')),
  fight: sword(42) + sword(-42),
  flag:
    path('M-28 26 C-18 8 18 8 28 26 Z', C.good) +
    tube('M-8 16 L-8 -27', '#E9D9B4', 4, 6) +
    path('M-5 -28 C6 -34 14 -20 27 -26 L27 -2 C14 4 6 -10 -5 -4 Z', C.bad),
  island:
    path('M-30 14 C-22 0 -8 -2 2 -2 C14 -2 26 2 30 14 Z', C.good) +
    path('M-30 14 L30 14 C24 26 -24 26 -30 14 Z', '#D9B27A') +
    line('M4 0 C6 -10 4 -16 0 -20', C.wood, 5) +
    path(
      'M0 -20 C-12 -30 -20 -22 -22 -14 C-12 -18 -6 -18 0 -20 C6 -32 20 -30 24 -18 C14 -22 8 -20 0 -20 Z',
      C.leaf,
      stroke(INK, 3),
    ),
  chat:
    path('M-28 -22 L28 -22 L28 12 L2 12 L-12 26 L-12 12 L-28 12 Z', C.light) +
    each(3, i => circle(i * 13 - 13, -5, 4, '#5A68B0', '')),
  bless:
    line('M0 -31 L0 -24', INK, 5) +
    path('M-12 -24 L12 -24 L20 -12 L20 14 L12 24 L-12 24 L-20 14 L-20 -12 Z', C.bad) +
    circle(0, 1, 12, '#FFE9A0', '') +
    line('M-7 24 L-7 30 M7 24 L7 30', C.coin, 4) +
    rect(-13, -27, 26, 6, 3, C.coin),
  supply:
    rect(-26, -14, 52, 38, 4, '#D79A58') +
    line('M-22 -10 L22 20 M22 -10 L-22 20', '#A5692F', 5) +
    rect(-26, -20, 52, 10, 3, '#E9B577'),
  buy:
    path('M-14 -14 C-30 0 -30 27 0 27 C30 27 30 0 14 -14 Z', '#D98B4C') +
    path('M-14 -28 L14 -28 L9 -15 L-9 -15 Z', '#E9B577') +
    circle(0, 8, 11, C.coin) +
    rect(-15, -17, 30, 6, 3, C.bad),
  stats:
    rect(-28, -26, 56, 52, 7, '#3A4AA0') +
    rect(-19, 2, 9, 16, 2, C.bad, '') +
    rect(-4.5, -8, 9, 26, 2, C.coin, '') +
    rect(10, -17, 9, 35, 2, C.good, ''),
  deck:
    each(3, i => turn(i * 12 - 12, at((i - 1) * 5, 0, rect(-16, -24, 32, 46, 5, cardFan[i])))) +
    turn(12, at(5, 0, path(diamond(8, 11), C.coin, ''))),
  discard: turn(-8, rect(-18, -25, 36, 48, 5, '#57608F') + line('M-8 -8 L8 8 M8 -8 L-8 8', C.mist, 5)),
  video: rect(-28, -20, 56, 40, 8, '#3A4AA0') + path('M-8 -11 L13 0 L-8 11 Z', '#FFFFFF', ''),
  box1: chest('#C97F43'),
  box1o: chest('#C97F43', true),
  box2: chest('#5F8CE8'),
  box3: chest('#4FB38A'),
  box4: chest('#A56BE0'),
  /** Strategies of other players. */
  advice:
    rect(-22, -24, 44, 52, 5, C.wood) +
    rect(-16, -17, 32, 39, 2, C.paper) +
    rect(-9, -29, 18, 11, 4, C.steel) +
    line('M-9 -6 L9 -6 M-9 3 L9 3 M-9 12 L3 12', ink, 4),
  season:
    rect(-25, -20, 50, 46, 7, C.paper) +
    path('M-25 -6 L-25 -13 C-25 -18 -22 -20 -18 -20 L18 -20 C22 -20 25 -18 25 -13 L25 -6 Z', C.bad) +
    line('M-12 -26 L-12 -15 M12 -26 L12 -15', INK, 6) +
    path(star(12, 0.5, 5, 0, 10), C.coin, stroke(INK, 3)),
  trophyRoad:
    line('M-22 26 C-4 20 -18 2 2 0 C20 -2 8 -16 16 -20', INK, 11) +
    line('M-22 26 C-4 20 -18 2 2 0 C20 -2 8 -16 16 -20', '#FFE9A0', 5) +
    path(star(13, 0.5, 5, 16, -18), C.coin),
  friends:
    circle(12, -10, 9, '#F3BE93') +
    path('M-4 26 C-4 2 28 2 28 26 Z', C.good) +
    circle(-9, -12, 11, '#FFDDBF') +
    path('M-29 26 C-29 -2 11 -2 11 26 Z', C.energy),
}
