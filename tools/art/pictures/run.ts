/*
 * Draws what an adventure needs from start to end: the line of chapters, the bag and the place for
 * selling, the rewards of a level, the banners and the screens that close the run. Full
 * backgrounds go through one function that puts a body 1920 high into a picture of 2400, 240 from
 * the top, and fills both ends with plain colours. Bodies that should reach into the upper end
 * therefore begin at y -240. Rewards that are not cards share one frame, so they can lie beside
 * real cards.
 */
import { tower } from '../../figures/towers'
import { hexPlate, roundFace } from '../blocks'
import { type IconName, icon } from '../icons'
import { button, type Drawings, picture } from '../picture'
import { nightSea } from '../scenery'
import {
  at,
  C,
  circle,
  clip,
  each,
  ellipse,
  fade,
  glow,
  grad,
  INK,
  line,
  path,
  rect,
  rise,
  star,
  stroke,
  text,
} from '../svg'
import { tick } from './shared'

/** Background of a screen, made higher at both ends for the tallest phones. */
const ground = (body: string, top: string, low: string) =>
  picture(1080, 2400, rect(0, 0, 1080, 260, 0, top, '') + rect(0, 2140, 1080, 260, 0, low, '') + at(0, 240, body))
/**
 * Used twice: plain for the night screen and as the lowest layer of the storm, so a change here
 * shows in both.
 */
const night = nightSea([540, 470, 250], 990)

// ---- the board

const [FIRST, PITCH] = [66, 180]
/** A line of three hexagons, one for each chapter. */
const chapters =
  line(`M${FIRST} 52 h${2 * PITCH}`, INK, 16) +
  line(`M${FIRST} 52 h${2 * PITCH}`, C.line, 8) +
  each(3, i => at(FIRST + i * PITCH, 52, hexPlate(36, C.raised, '#27347C', '#8FA2E8')))

/**
 * The left edge lies on x 36, the line of the pole. The pole is drawn in two goes, its dark
 * outline before the cloth and its light core after, so the cloth seems fastened behind it.
 */
const cloth = 'M36 26 C52 16 62 36 82 26 V56 C62 66 52 46 36 56 Z'
/** White flag on the button that gives the run up. */
const surrender =
  roundFace(104, 'red') +
  line('M36 26 V78', INK, 14) +
  path(cloth, '#FFFFFF', stroke(INK, 5)) +
  line('M36 26 V78', '#E9C98A', 6)

// ---- the heroes

const seam = (x: number, y: number, w: number, h: number) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="24" fill="none" ${stroke('#E9B878', 4)} stroke-dasharray="18 12"/>`
/**
 * The stitches are inset by 13 and so run in the strip between the outer edge at 4 and the dark
 * lining at 18. Changing one of these insets can push them onto the lining.
 */
const leather =
  rect(4, 4, 1012, 380, 30, grad('#9A6238', '#5B3528'), stroke(INK, 7)) +
  rect(18, 18, 984, 352, 22, '#2E1A2C', 'fill-opacity=".6"') +
  seam(13, 13, 994, 362)
/**
 * The words stand at y 56 in a field that reaches from 6 to 184, which leaves its lower part
 * empty.
 */
const counter =
  rect(6, 6, 1028, 178, 40, '#8C2238', `fill-opacity=".86" ${stroke('#FF9C88', 7)} stroke-dasharray="24 16"`) +
  text(520, 56, '拖到此处出售', 54, '#FFFFFF', { edge: INK, edgeWidth: 10 })

// ---- what fights bring

const CLOUD =
  'M-150 30 C-176 30 -176 -6 -142 -6 C-136 -40 -84 -44 -70 -18 C-52 -56 16 -52 22 -14 C44 -34 92 -24 90 4 C124 -4 140 30 108 30 Z'
/** A dark sea, with clouds before the moon. */
function storm(): string {
  // Place and scale of each cloud. The outline is drawn around 0, 0, so a larger scale lets a
  // cloud grow about its place instead of pushing it away.
  const clouds = [
    [330, 420, 2.2],
    [760, 350, 2.6],
    [560, 600, 2.4],
  ]
  // The veil lies between the night and the clouds: it dims sea and moon but not the clouds. It
  // starts at -240 and is 2400 high, so after the shift by 240 in ground it covers the whole
  // picture, the plain ends included. With the height of the body alone the ends would stay
  // brighter.
  return (
    night +
    rect(0, -240, 1080, 2400, 0, '#0D1238', 'fill-opacity=".62"') +
    clouds.map(([x, y, scale]) => at(x, y, path(CLOUD, grad('#3B4680', '#232B62'), ''), scale)).join('')
  )
}
/**
 * Place and size of the small stars. They are written out by hand to surround the big star, so
 * they need new values if that one moves.
 */
const sparks = [
  [66, 230, 34],
  [796, 270, 40],
  [116, 550, 26],
  [776, 570, 30],
  [436, 40, 26],
]
/**
 * The inner line has the same ratio of 0.56 as the star, so its corners lie on the same rays, 214
 * out instead of 270. Stars of another ratio would not run along the edge.
 */
const level =
  at(
    436,
    390,
    path(star(270, 0.56), grad('#FFF3C0', C.goldDeep), stroke(INK, 14)) +
      path(star(214, 0.56), 'none', stroke('#FFF8E0', 8)),
  ) + sparks.map(([x, y, r]) => path(star(r, 0.35, 4, x, y), '#FFFFFF', '')).join('')
/**
 * The light face lies 8 inside the dark block at the top and sides but 14 at the bottom, since it
 * ends at 222 and the block at 236. The wider strip below reads as thickness.
 */
const best =
  glow(200, 130, 190, 130, '#FFE7A8', 0.8) +
  rect(94, 24, 212, 212, 44, C.goldEdge, stroke(INK, 8)) +
  rect(102, 32, 196, 190, 38, grad(C.goldLight, C.goldDeep), '')
/**
 * Tag in the colours of the block above; the text is centred at 110, the middle of a rectangle
 * that runs from 4 to 216.
 */
const ofBest =
  rect(4, 4, 212, 66, 30, grad(C.goldLight, C.goldDeep), stroke(INK, 7)) + text(110, 36, 'MVP', 46, C.goldInk)

/** Something other than a card that a new level offers, as large as a card. */
const offer = (from: string, to: string, edge: string, body: string, scale = 1) =>
  picture(
    298 * scale,
    446 * scale,
    at(
      0,
      0,
      rect(4, 4, 290, 438, 30, INK, '') + rect(10, 10, 278, 426, 26, grad(from, to), stroke(edge, 6)) + body,
      scale,
    ),
  )
/** One of two choices: a card is removed, or one more is drawn. */
const choice = (sign: IconName, light: string, mark: string, words: string) =>
  offer(
    '#5A6FD6',
    '#27347C',
    '#8FA2E8',
    glow(149, 176, 140, 150, light, 0.5) +
      icon(sign, 149, 170, 190) +
      circle(214, 244, 38, mark, stroke(INK, 7)) +
      line(mark === C.bad ? 'M198 244 H230' : 'M198 244 H230 M214 228 V260', '#FFFFFF', 12) +
      text(149, 366, words, 46, C.light, { edge: INK, edgeWidth: 9 }),
    1.5,
  )
/**
 * The larger coin is added last and covers the inner edges of the other two. The group is centred
 * near 149, half the width of the card from offer.
 */
const coins = icon('silver', 106, 206, 120) + icon('silver', 192, 210, 120) + icon('silver', 148, 146, 150)

// ---- the end of the run

const hill = path(
  'M120 1000 C180 900 360 850 540 850 C720 850 900 900 960 1000 C840 1050 240 1050 120 1000 Z',
  grad('#7CCB92', '#2B7478'),
  stroke(INK, 10),
)
/**
 * Common to the two end pictures, which differ in the lamp alone: one adds a glow at 540, 396, the
 * other a dark rectangle from 462, 352 to 618, 430. If the tower is moved or scaled, both have to
 * follow it.
 */
const lighthouse = hill + at(540, 900, tower(0), 2.3)
/**
 * The coloured face ends at 146 and the lip at 166, so 20 of the lip shows below against 8 above,
 * which makes the board look thick.
 */
const banner = (words: string, lip: string, from: string, to: string, edge: string) =>
  picture(
    940,
    172,
    rect(6, 6, 928, 160, 44, lip, stroke(INK, 10)) +
      rect(16, 14, 908, 132, 36, grad(from, to), '') +
      rect(34, 28, 872, 14, 7, '#FFFFFF', 'fill-opacity=".5"') +
      text(470, 78, words, 112, '#FFFFFF', { edge, edgeWidth: 20 }),
  )

/**
 * Rises from y -50 to -250 above the bowl. Placed at 268 in a picture 440 high, it ends 18 below
 * the upper edge, and the foot of the bowl ends at 430, so there is little room to enlarge either.
 */
const smoke = line('M0 -50 C-34 -90 30 -120 -4 -160 C-34 -196 10 -220 0 -250', '#8FA2E8', 12)
/** A fire bowl gone out; one ember is left. */
const embers =
  glow(0, 0, 300, 190, C.line, 0.7) +
  fade(0.7, smoke) +
  path('M-90 -10 C-80 60 -40 84 0 84 C40 84 80 60 90 -10 Z', grad('#8C97C8', '#3B4672'), stroke(INK, 9)) +
  ellipse(0, -10, 92, 24, '#2A3164', stroke(INK, 9)) +
  rect(-20, 82, 40, 60, 6, grad('#8C97C8', '#3B4672'), stroke(INK, 8)) +
  rect(-62, 136, 124, 26, 10, grad('#A9B4E0', '#4B5690'), stroke(INK, 8)) +
  path('M-34 -16 L-10 -34 L12 -20 L36 -30 L24 -8 H-26 Z', '#1B2258', stroke(INK, 5)) +
  circle(24, -26, 8, '#FF8A4E', '') +
  glow(24, -26, 36, 30, '#FF8A4E', 0.9)

// ---- runes washed ashore

const surf = 'M-60 900 C120 780 260 820 420 770 C640 710 880 800 1140 720 V1960 H-60 Z'
/**
 * The same outline is used twice: pale as foam, then 30 lower as sand, which leaves a strip of
 * foam along the water. The pebbles are spread by remainders and so lie the same on each run;
 * number 5 is at 275, 1785. The outline reaches beyond the sides and down to 1960, so the caller
 * clips the shore at 1920 before it goes into ground, or the sand would cover much of the plain
 * lower end.
 */
const shore =
  nightSea([540, 330, 190], 620) +
  rect(0, -240, 1080, 2160, 0, C.well, 'fill-opacity=".3"') +
  path(surf, '#DDF6FF', 'fill-opacity=".5"') +
  at(0, 30, path(surf, grad('#D9B27C', '#5B3F4A'), stroke(INK, 8))) +
  each(40, i => ellipse((i * 271) % 1080, 1000 + ((i * 157) % 900), 14 + (i % 9), 5, '#2E1A2C', 'fill-opacity=".25"')) +
  rect(0, 1360, 1080, 560, 0, rise(C.well), 'fill-opacity=".7"')
/** A run of the adventure: its board, its heroes, its fights and its end. */
export const run: Drawings = {
  'adventure_scene/img_dqgbox.png': picture(492, 104, chapters),
  'adventure_scene/img_dqg.png': picture(88, 100, at(44, 50, hexPlate(44, C.goldLight, C.goldDeep, '#FFF3C0'))),
  'adventure_scene/bt_fq.png': picture(104, 104, surrender),
  'adventure_scene/img_bag.png': picture(1020, 388, leather),
  'adventure_scene/img_sellbox.png': picture(1040, 190, counter),
  'adventure_scene/img_mxcg.png': banner('冒险成功', C.goldEdge, C.goldLight, C.goldDeep, '#8A4A0C'),
  'adventure_scene/img_mxsb.png': banner('冒险失败', '#3B4672', '#B4C0E8', '#6A78B4', '#343F7C'),

  'adventure_result/img_dt1.png': picture(1080, 1060, lighthouse + glow(540, 396, 230, 170, '#FFF3C0', 1)),
  'adventure_result/img_dt2.png': picture(
    1080,
    1060,
    lighthouse + rect(462, 352, 156, 78, 0, '#20255C', 'fill-opacity=".82"'),
  ),
  'adventure_result/night.jpg': ground(night, '#0D1238', '#121A4E'),
  'adventure_result/storm.jpg': ground(storm(), '#0D1238', '#121A4E'),
  'adventure_result/img_level.png': picture(872, 680, level),
  'adventure_result/img_mvp.png': picture(400, 260, best),
  'adventure_result/tag_mvp.png': picture(220, 76, ofBest),
  'adventure_result/img_yb.png': offer(
    '#8C97B8',
    '#3B4672',
    '#E4E9F8',
    glow(149, 186, 138, 150, '#FFFFFF', 0.6) + coins,
  ),
  'adventure_result/img_yc.png': choice('discard', '#FF9C88', C.bad, '移除卡牌'),
  'adventure_result/img_bp.png': choice('deck', '#9BE88F', '#3FB069', '补牌增加'),
  'adventure_result/img_gou.png': tick(92),
  'adventure_result/img_huo.png': picture(640, 440, at(320, 268, embers)),
  'adventure_result/bt_zxx.png': button('blue', 320, 104, '再想想', 42),
  'adventure_result/beach.jpg': ground(clip(0, -240, 1080, 2160, 0, shore), '#0D1238', '#26223A'),
}
