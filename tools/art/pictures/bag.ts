/*
 * Draws the store room of the bag, the place where a chosen thing is shown, and the doors to the
 * collections. Shelves, cabinet and stage take their colours from one set of wood tones, so a
 * change there reaches all of them. The doors are built in steps: a colour set and a name go to
 * the large or small door, which adds light, things and lettering and hands them to the common
 * frame. Groups of cards and stones are composed beforehand around the spot where a large door
 * puts its light.
 */
import { roundButton, roundFace } from '../blocks'
import { CARD } from '../cards'
import { type IconName, icon } from '../icons'
import { type Drawings, type Picture, picture, words } from '../picture'
import { rune } from '../runes'
import { lanternHall } from '../scenery'
import { at, C, clip, each, ellipse, glow, grad, INK, line, path, rect, shade, stroke, text } from '../svg'
import { emblem } from './shared'

/** The bag is the store room of the lighthouse: shelves, things in their light, and doors to the collections. */

const WOOD = { light: '#C99468', top: '#A8714F', low: '#6E4540', grain: '#5A3838' }
/**
 * Joints are placed by eighths of the width and rounded to whole units: for 996 the step is 124.5,
 * which gives 0, 125, 249, 374 and so on. They start at x 0, so a caller with an opening elsewhere
 * has to move the result.
 */
const boards = (w: number, h: number) =>
  rect(0, 0, w, h, 0, grad('#38398F', '#10164A'), '') +
  each(8, i => rect(Math.round((i * w) / 8), 0, 3, h, 0, C.well, 'fill-opacity=".35"'))

/** The frame around the shelves, lit from above. Only the part below the light stretches. */
function cabinet(): Picture {
  // The opening starts at 30, 40 and measures 996 by 634. The upper margin of 400 has to stay
  // below the lights: the lowest ends at 60 + 330 = 390, so a taller cabinet does not pull them
  // out of shape. The stops of the wood's gradient, 57 and 91 percent, lie near the bounds of the
  // stretching part, 400 and 640.
  const [w, h] = [1056, 700]
  return picture(
    w,
    h,
    rect(3, 3, w - 6, h - 6, 34, grad(WOOD.top, WOOD.low, 'v', [57, 91]), stroke(INK, 6)) +
      rect(12, 12, w - 24, h - 24, 26, 'none', `${stroke(WOOD.light, 4)} stroke-opacity=".8"`) +
      clip(
        30,
        40,
        w - 60,
        h - 66,
        20,
        at(30, 40, boards(w - 60, h - 66)) +
          glow(w / 2, 60, 620, 330, '#FFC98A', 0.55) +
          glow(238, 90, 230, 250, '#FFE9A0', 0.6) +
          glow(w - 238, 90, 230, 250, '#FFE9A0', 0.6),
      ) +
      rect(30, 40, w - 60, h - 66, 20, 'none', stroke(INK, 6)),
    '400,60,60,60',
  )
}
/** Lantern that swings from its upper end. */
const lantern = picture(
  72,
  134,
  at(
    36,
    92,
    line('M0 -90 V-34', INK, 10) +
      line('M0 -90 V-34', '#8C97B8', 4) +
      path('M-26 -30 L0 -50 L26 -30 Z', C.goldDeep) +
      rect(-24, -30, 48, 54, 8, '#FFF3C0') +
      glow(0, -4, 22, 26, C.gold, 1) +
      line('M0 -30 V24', INK, 4) +
      rect(-30, 22, 60, 14, 6, C.goldDeep),
  ),
)
/** The board under one cell; the boards of neighbours join. */
const plank = picture(
  196,
  64,
  rect(0, 20, 196, 44, 0, C.well, 'fill-opacity=".35"') +
    rect(0, 6, 196, 14, 0, WOOD.light, '') +
    rect(0, 20, 196, 26, 0, grad(WOOD.top, WOOD.low), '') +
    line('M-9 5 H205 M-9 47 H205', INK, 5) +
    line('M-9 20 H205', '#7E5145', 3) +
    line('M35 32 h40 M122 38 h34', WOOD.grain, 3),
)
/**
 * The outline runs round the right end and returns to 19, 28, half the height, which cuts the
 * notch on the left. There is no margin, since stretching would bend that notch.
 */
const tag = picture(
  96,
  56,
  path('M4 5 L80 5 C87 5 91 9 91 16 L91 40 C91 47 87 51 80 51 L4 51 L19 28 Z', C.paper, stroke(INK, 4)),
)

/** The lit place in front of the shelves for the chosen thing. */
function stage(height: number): Picture {
  // Everything near the thing is measured from the plank: a height of 388 puts it at 330, a height
  // of 338 at 280. The lower wood is 60 high and runs past the bottom, where the clip cuts it, so
  // no gap can open there.
  const [w, plankY] = [772, height - 58]
  return picture(
    w,
    height,
    clip(
      3,
      3,
      w - 6,
      height - 6,
      24,
      boards(w, height) +
        path(
          `M${w / 2 - 60} 0 L${w / 2 + 60} 0 L${w / 2 + 250} ${plankY} L${w / 2 - 250} ${plankY} Z`,
          '#FFE9A8',
          'fill-opacity=".2"',
        ) +
        glow(w / 2, plankY - 130, 250, 210, '#FFD98A', 0.9) +
        rect(0, plankY, w, 16, 0, WOOD.light, '') +
        rect(0, plankY + 16, w, 60, 0, grad(WOOD.top, WOOD.low), '') +
        line(`M0 ${plankY} H${w}`, INK, 5) +
        ellipse(w / 2, plankY + 5, 120, 11, '#4A2A2C', 'fill-opacity=".5"'),
    ) + rect(3, 3, w - 6, height - 6, 24, 'none', stroke(INK, 6)),
  )
}
/**
 * The gold line is 4 wide around the edge at 7, so it covers 5 to 9 and leaves 3 of the dark rim.
 * The margin of 34 holds the whole corner, which ends at 2 + 26 = 28.
 */
const band = picture(
  200,
  92,
  rect(2, 2, 196, 88, 26, INK, '') + rect(7, 7, 186, 78, 21, grad(C.raised, '#27347C'), stroke(C.gold, 4)),
  34,
)

/** A page of the album: violet leather with a golden seam, paper on top. */
const page = picture(
  300,
  300,
  rect(3, 3, 294, 294, 36, grad('#6A4CA8', '#3A2468', 'v', [33, 67]), stroke(INK, 6)) +
    rect(13, 13, 274, 274, 28, 'none', `${stroke(C.gold, 4)} stroke-opacity=".8"`) +
    rect(26, 22, 248, 254, 20, C.paperEdge, stroke(INK, 5)) +
    rect(30, 26, 240, 238, 17, grad(C.paper, '#E6D3AA', 'v', [33, 67]), ''),
  100,
)

/** Button for the least amount or, mirrored, for the greatest. */
const end = (direction: 1 | -1) =>
  picture(
    96,
    96,
    roundFace(96) +
      at(
        48,
        45,
        path('M-14 0 L16 -20 L16 20 Z', C.gold, stroke(INK, 5)) +
          line('M-20 -20 V20', INK, 13) +
          line('M-20 -20 V20', C.gold, 6),
        [direction, 1],
      ),
  )

// ---- doors to the collections, with their names

type Paint = [from: string, to: string, edge: string]
/**
 * The second colour of a set does double work: it ends the gradient of the face and, darkened by
 * half, paints the body behind it.
 */
const VIOLET: Paint = ['#8C7BFF', '#4436A8', '#C9BBFF']
const TEAL: Paint = ['#35C2C8', '#14607E', '#A8F3EE']
const BLUE: Paint = ['#4E63CC', '#27347C', '#7C93F2']

/**
 * The face ends 15 above the bottom and the body 3 above it, so 12 of the dark body show below as
 * thickness, against 4 at the top. What is inside uses the coordinates of the whole picture and is
 * cut at the face; the edge is drawn last, over it.
 */
const door = (w: number, h: number, [from, to, edge]: Paint, inside: string) =>
  picture(
    w,
    h,
    rect(3, 3, w - 6, h - 6, 30, shade(to, -0.5), stroke(INK, 6)) +
      clip(7, 7, w - 14, h - 22, 26, rect(0, 0, w, h, 0, grad(from, to), '') + inside) +
      rect(10, 10, w - 20, h - 28, 23, 'none', stroke(edge, 4)),
  )
/**
 * The anchor is the start of the words, so names of different length begin at the same x.
 */
const outlined = (x: number, y: number, words: string, size: number) =>
  text(x, y, words, size, C.light, { anchor: 'start', edge: INK, edgeWidth: 8 })
/** Door to a large collection. The counter of its things stands below the name. */
const largeDoor = (paint: Paint, name: string, things: string) =>
  door(500, 216, paint, glow(118, 108, 150, 130, '#FFFFFF', 0.45) + things + outlined(228, 62, name, 44))
/**
 * The sign reaches from 54 - 39 = 15 to 93, within the face, which spans 7 to 109 here.
 */
const smallDoor = (sign: IconName, name: string) =>
  door(328, 124, BLUE, glow(66, 56, 90, 80, '#A9BCFF', 0.55) + icon(sign, 68, 54, 78) + outlined(116, 56, name, 40))
/**
 * The card is drawn around its own middle so that the angle turns it in place. Keywords count from
 * 1 and the table from 0: keyword 3 reads CARD[2]. A keyword of 0 would find no entry and throw.
 */
const card = (x: number, y: number, angle: number, keyword: number, sign: IconName) =>
  at(
    x,
    y,
    rect(-44, -62, 88, 124, 12, CARD[keyword - 1][1], stroke(INK, 5)) +
      rect(-35, -53, 70, 106, 8, 'none', `${stroke('#FFFFFF', 3)} stroke-opacity=".5"`) +
      icon(sign, 0, 0, 58),
    1,
    angle,
  )
/**
 * The middle card comes last to lie over its neighbours, which stand 50 to either side of x 118,
 * the centre of the door's light.
 */
const cards = card(68, 116, -16, 1, 'exp') + card(168, 116, 14, 3, 'sword') + card(118, 102, 0, 2, 'energy')
/**
 * Again the middle one is last and largest; the outer two stand 58 to either side of 118.
 */
const stones = at(60, 104, rune(52, 2, 1), 0.9) + at(176, 106, rune(53, 1, 1), 0.9) + at(118, 98, rune(51, 3, 1), 1.25)

/**
 * The two round buttons differ only in the sign of the horizontal scale, which mirrors the mark
 * but not the face below it. The button of 104 is moved by 18 to stand in the middle of 140.
 */
export const bag: Drawings = {
  'bag_scene/bg_bb.png': picture(1080, 1920, lanternHall()),
  'bag_scene/bg_useprop.png': stage(388),
  'bag_scene/cabinet.png': cabinet(),
  'bag_scene/lantern.png': lantern,
  'bag_scene/plank.png': plank,
  'bag_scene/tag.png': tag,
  'bag_scene/page.png': page,
  'bag_scene/band.png': band,
  'bag_scene/ic_tj.png': largeDoor(VIOLET, '卡牌图鉴', cards),
  'bag_scene/img_fwtj.png': largeDoor(TEAL, '符文图鉴', stones),
  'bag_scene/ic_txk.png': smallDoor('person', '头像框'),
  'bag_scene/ic_fyt.png': smallDoor('home', '防御塔'),
  'bag_scene/ic_xgs.png': smallDoor('chat', '表情'),
  'bag_scene/ic_zftj.png': picture(
    140,
    144,
    at(18, 0, roundButton(104, 'bless')) + text(70, 122, '祝福图鉴', 30, C.light, { edge: INK, edgeWidth: 7 }),
  ),
  'bag_scene/img_zf.png': emblem('bless'),
  'bag_scene/img_zfa.png': emblem('pact'),
  'bag_scene/tt_title.png': words('背包', 60),
  'bag_son/bg_sell.png': stage(338),
  'bag_son/round_least.png': end(1),
  'bag_son/round_most.png': end(-1),
  'bag_son/ic_title.png': emblem('gold'),
  'bag_son/tt_title.png': words('出售', 60),
}
