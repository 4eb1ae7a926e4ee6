/*
 * Builds the backgrounds and holders for three collections, while the frames and towers that go
 * into the holders are separate pictures. State flows from hook and rock into plate and canvas, so
 * the parts of one holder agree in colour. canvas and largeFrame both enlarge a 148 square to 264,
 * which makes a head frame fit its portrait; change one and the other must follow. The scattered
 * stars, glints and marks take their places from a dice stream, where the order of the calls
 * matters. The bubble and the hint paint their tail before and after the paper, so that the second
 * pass hides the seam.
 */
import { tower } from '../../figures/towers'
import { paper, row } from '../blocks'
import { headFrame } from '../frames'
import { type Drawings, type Picture, picture, words } from '../picture'
import {
  at,
  C,
  circle,
  clip,
  diamond,
  dice,
  each,
  ellipse,
  glow,
  grad,
  INK,
  line,
  path,
  rect,
  star,
  stroke,
  text,
} from '../svg'
import { tick } from './shared'

/** Head frames, towers and emotes: a gallery of portraits, a coast with towers, cushions with emotes. */

/** State of a thing: 1 in use, 2 owned, 3 missing. */
type State = 1 | 2 | 3

/** Brass plate for a name. */
function plate(w: number, h: number, state: State) {
  // The lookup has one row for each State, so a new state needs a row here, in canvas and in the
  // other choices by state.
  const [from, to, edge] = {
    1: ['#FFB648', '#E07A1C', C.goldLight],
    2: ['#8B86B8', '#56527A', '#B7B2DC'],
    3: ['#D6DBE8', '#AEB6CC', '#F2F4FB'],
  }[state]
  const nail = (x: number) => circle(x, h / 2, 4, INK, 'fill-opacity=".55"')
  // The face lies 4 inside the dark shape, which leaves an outline even below the bright edge. The
  // nails come last and sit 20 from either end, whatever the width.
  return (
    rect(3, 3, w - 6, h - 6, 14, INK, '') +
    rect(7, 7, w - 14, h - 14, 11, grad(from, to), stroke(edge, 3)) +
    nail(20) +
    nail(w - 20)
  )
}

// ---- head frames

/** A portrait without a face. */
function canvas(state: State) {
  const [from, to, figure] = {
    1: ['#FFF1C9', '#F3C98F', '#C98B54'],
    2: ['#5B78D8', '#2B3C96', '#8EA8F4'],
    3: ['#34305C', '#221E46', '#4A4578'],
  }[state]
  // The portrait uses the full 148 square, centred on 74, but shows only from 16 to 132; a head
  // frame drawn on the same square covers the cut edge.
  return clip(
    16,
    16,
    116,
    116,
    24,
    rect(0, 0, 148, 148, 0, grad(from, to), '') +
      circle(74, 66, 26, figure, '') +
      path('M26 148 C28 112 52 100 74 100 C96 100 120 112 122 148 Z', figure, ''),
  )
}
/** A lamp over the picture in use. */
const lamp =
  path('M-60 22 L60 22 L146 336 L-146 336 Z', '#FFE9A8', 'fill-opacity=".17"') +
  glow(0, 172, 165, 165, '#FFE3A0', 0.75) +
  line('M0 -30 V0', INK, 12) +
  line('M0 -30 V0', C.goldDeep, 5) +
  rect(-66, -2, 132, 28, 14, grad(C.goldLight, C.goldDeep)) +
  rect(-52, 20, 104, 9, 4, '#FFF8DC', '')
/** A place below a golden rod of its own, since the wall behind may be wider than three places. */
function hook(state: State): Picture {
  // The middle of the rod, which is 6 left of the picture's own middle. The cords, portrait and
  // plate are measured from it (188 - 132 and 188 - 146 are half their widths), but the rod and
  // its end knobs have fixed numbers and would not follow a change.
  const x = 188
  // Two cords in one path, stroked twice below: dark at 8, then light at 4, which leaves a rim of
  // 2 on either side.
  const cords = `M${x} 14 L${x - 74} 112 M${x} 14 L${x + 74} 112`
  return picture(
    388,
    504,
    rect(32, 4, 312, 15, 7, grad('#FFD97A', '#B8701E'), stroke(INK, 5)) +
      line('M44 8 H332', '#FFF1C2', 3) +
      circle(34, 12, 9, C.gold) +
      circle(342, 12, 9, C.gold) +
      ellipse(x + 8, 376, 126, 16, '#0B0826', 'fill-opacity=".35"') +
      line(cords, INK, 8) +
      line(cords, state === 3 ? '#8A84B0' : '#E9CF9A', 4) +
      circle(x, 12, 9, C.gold) +
      at(x - 132, 96, canvas(state), 264 / 148) +
      at(x - 146, 384, plate(292, 76, state)),
  )
}
/**
 * The enlarged frame is 264 wide, so the shift of 8 leaves an equal border in the 280 square.
 */
const largeFrame = (name: string) => picture(280, 280, at(8, 8, headFrame(name), 264 / 148))

/** A papered wall at night. */
function gallery() {
  // Twelve steps of 90 fill the width of 1080.
  const stripes = each(12, i => rect(i * 90 + 8, 0, 44, 1920, 0, '#FFFFFF', 'fill-opacity=".028"'))
  const pattern = each(60, i => {
    // Six marks make a row, and odd rows move right by 90, half a step. Mark 7 is in row 1, column
    // 1, at x 330 and y 250. Inside this callback the name hides the imported row.
    const row = Math.floor(i / 6)
    return path(diamond(10, 16, (i % 6) * 180 + 60 + (row % 2) * 90, row * 190 + 60), '#E9B7FF', 'fill-opacity=".08"')
  })
  return (
    rect(0, 0, 1080, 1920, 0, grad('#57356E', '#1B1440'), '') +
    stripes +
    pattern +
    glow(540, 0, 800, 560, '#FFCF8A', 0.35)
  )
}

// ---- towers

const [TOWER_X, TOWER_FOOT] = [254, 372]
/** The rock of a tower in the sea, with a plate before it; lit by the tower's lantern, or in mist. */
function rock(state: State): Picture {
  // States 1 and 2 share the same rock; what sets them apart is the lantern glow of state 2 and
  // the colour of the plate.
  const [from, to, grass] = state === 3 ? ['#5C6690', '#3C4570', '#7882A8'] : ['#7A6A8E', '#4A3F68', '#74B98A']
  // Centre and radii of each patch, relative to the tower's foot; used for state 3 alone.
  const mist = [
    [-120, 6, 130, 40],
    [100, 14, 140, 42],
    [-10, 34, 240, 44],
  ]
  // The lantern glow lies behind the rest, 255 above the foot. The plate is 320 wide and starts
  // 160 left of TOWER_X, so it stays centred if that constant moves.
  return picture(
    524,
    506,
    (state === 2 ? glow(TOWER_X, TOWER_FOOT - 255, 100, 100, '#FFE9A0', 0.5) : '') +
      ellipse(TOWER_X, TOWER_FOOT + 44, 216, 34, '#0D1238', 'fill-opacity=".4"') +
      at(
        TOWER_X,
        TOWER_FOOT,
        path(
          'M-196 10 C-190 -34 -120 -52 -40 -56 C60 -60 170 -46 196 4 C180 44 110 66 10 66 C-100 66 -180 48 -196 10 Z',
          grad(from, to),
          stroke(INK, 6),
        ) +
          path('M-166 -4 C-150 -32 -90 -44 -30 -47 C50 -50 140 -38 162 -6 C110 16 -90 22 -166 -4 Z', grass, '') +
          (state === 3 ? mist.map(([x, y, rx, ry]) => glow(x, y, rx, ry, '#C8D2F4', 0.7)).join('') : ''),
      ) +
      at(TOWER_X - 160, TOWER_FOOT + 28, plate(320, 80, state)),
  )
}
/** A tower at its place within the cell. */
const largeTower = (style: number) => picture(300, 400, at(150, 358 + 14, tower(style), 1.16))
/** The light of the tower in use, which shines over the sea to both sides. */
const lighthouseBeam = picture(
  760,
  380,
  path('M380 190 L0 110 L0 270 L380 190 L760 110 L760 270 Z', 'url(#r_FFF0B0)', 'fill-opacity=".85"') +
    glow(380, 190, 190, 190, '#FFE9A0', 0.95),
)

/** Moonlight on the water between the towers. */
function coast() {
  // Stars and glints draw from one stream. The 70 stars take four values each, so the glints begin
  // after 280, and another number of stars would move every glint.
  const roll = dice(7)
  // The horizon. The sky runs 4 past it so that no gap can open where the water begins.
  const sea = 470
  const stars = each(70, () =>
    circle(
      Math.round(roll() * 1080),
      Math.round(roll() * 400),
      +(1.5 + roll() * 2.6).toFixed(1),
      '#DDE4FF',
      `fill-opacity="${(0.3 + roll() * 0.5).toFixed(2)}"`,
    ),
  )
  // Two rolls minus 1 lie between -1 and 1 and favour 0, so the glints gather below the moon;
  // their spread grows from 120 to 435 towards the viewer. The opacity falls from 0.55 to 0.17 and
  // would drop below zero from i = 92, which limits how many there can be.
  const glints = each(64, i =>
    ellipse(
      Math.round(540 + (roll() + roll() - 1) * (120 + i * 5)),
      Math.round(sea + 14 + i * 19),
      Math.round(20 + roll() * (26 + i)),
      3.4,
      i % 3 ? '#FFE3A8' : '#A9B8FF',
      `fill-opacity="${(0.55 - i * 0.006).toFixed(2)}"`,
    ),
  )
  const crater = (x: number, y: number, r: number) => circle(540 + x, 380 + y, r, '#E9B97C', 'fill-opacity=".45"')
  // The moon reaches down to 548, so the water painted after it hides the part below the horizon
  // at 470. The hills also come before the water, which covers their lower edge.
  return (
    rect(0, 0, 1080, sea + 4, 0, grad('#0D1238', '#6A5CC8'), '') +
    stars +
    glow(540, 380, 420, 380, '#C9B8FF', 0.6) +
    circle(540, 380, 168, grad('#FFF4CF', '#F3C98F'), '') +
    crater(-80, -60, 26) +
    crater(70, -80, 34) +
    crater(-20, 30, 20) +
    path(`M-20 ${sea + 6} C60 ${sea - 50} 200 ${sea - 66} 330 ${sea + 6} Z`, '#20256C', '') +
    path(`M760 ${sea + 6} C860 ${sea - 60} 1000 ${sea - 70} 1100 ${sea + 6} Z`, '#20256C', '') +
    rect(0, sea, 1080, 1460, 0, grad('#4A5FC8', '#121A4E'), '') +
    glow(540, sea + 20, 300, 900, '#FFE3A8', 0.28) +
    glints
  )
}

// ---- emotes

function dusk() {
  const roll = dice(8)
  // Every third mark is a star, which takes one roll for its size where a diamond takes two.
  // Changing that choice therefore shifts the places of all later marks. The last roll tilts a
  // mark by up to 30 degrees either way.
  const scattered = each(34, i =>
    at(
      Math.round(roll() * 1080),
      Math.round(roll() * 1720),
      path(
        i % 3 === 1 ? star(16 + roll() * 14) : diamond(12 + roll() * 8, 20 + roll() * 10),
        '#FFFFFF',
        'fill-opacity=".07"',
      ),
      1,
      Math.round(roll() * 60 - 30),
    ),
  )
  return (
    rect(0, 0, 1080, 1920, 0, grad('#8A4A86', '#1E1850'), '') + glow(540, 360, 760, 520, '#FF9E8A', 0.5) + scattered
  )
}
function cushion(owned: boolean): Picture {
  // Both rows have the same order: outer ring, the two ends of the gradient, seam. The row for a
  // missing emote is greyer.
  const [edge, from, to, seam] = owned
    ? ['#4A3C9E', '#7C6BE0', '#43379A', '#C9BBFF']
    : ['#3A3560', '#565080', '#37325C', '#8782AA']
  // The centre is at 136, not 138, which leaves room for the shadow to show below the cushion.
  return picture(
    276,
    276,
    at(
      138,
      136,
      ellipse(0, 108, 118, 26, C.well, 'fill-opacity=".35"') +
        circle(0, 0, 132, edge, stroke(INK, 6)) +
        circle(0, 0, 121, grad(from, to), '') +
        circle(0, 0, 121, 'none', `${stroke(seam, 4)} stroke-opacity=".8"`),
    ),
  )
}
const seat = picture(
  208,
  208,
  circle(104, 104, 100, '#E2CDA0', 'fill-opacity=".55"') +
    circle(104, 104, 100, 'none', `${stroke(C.paperEdge, 5)} stroke-dasharray="16 14"`),
)
/** Large speech bubble that holds the emotes for the fight, with a sign on its edge. */
const bubble = picture(
  1032,
  460,
  path('M212 376 L182 448 L314 376 Z', C.paperEdge, stroke(INK, 6)) +
    at(0, 32, paper(1032, 362, 60)) +
    path('M226 370 L194 432 L300 370 Z', C.paperLow, ''),
)
/**
 * In this module sign and plate are local drawings, not the helpers of those names that other
 * picture modules import.
 */
const sign = picture(
  268,
  76,
  row(268, 76, 24, '#6A4CA8', '#43307C', C.gold) + text(134, 37, '出战表情', 42, C.light, { edge: INK, edgeWidth: 7 }),
)

/** Paper with a tail, which says where a thing can be had. */
const hint = picture(
  316,
  118,
  path('M138 83 L158 112 L178 83 Z', C.paperEdge, stroke(INK, 4)) +
    paper(316, 92, 18) +
    path('M141 80 L158 99 L175 80 Z', C.paperLow, ''),
)

/**
 * The digit in img_txkk and img_fytk is the State itself, while cushion1 is owned and cushion2 is
 * not. {tower} passes the whole name, so 'tower3' is cut after its first five letters to give
 * style 3; {frame} goes on to headFrame unchanged. Number 0 of both has its own line.
 */
export const finery: Drawings = {
  'bag_scene/bg_txk.jpg': picture(1080, 1920, gallery()),
  'bag_scene/lamp.png': picture(340, 376, at(170, 34, lamp)),
  'bag_scene/img_txkk1.png': hook(1),
  'bag_scene/img_txkk2.png': hook(2),
  'bag_scene/img_txkk3.png': hook(3),
  'bag_scene/{frame}.png': largeFrame,
  'bag_scene/img_txk_0.png': largeFrame('frame0'),

  'bag_scene/bg_fyt.jpg': picture(1080, 1920, coast()),
  'bag_scene/img_fytk1.png': rock(1),
  'bag_scene/img_fytk2.png': rock(2),
  'bag_scene/img_fytk3.png': rock(3),
  'bag_scene/beam.png': lighthouseBeam,
  'bag_scene/{tower}.png': name => largeTower(Number(name.slice('tower'.length))),
  'bag_scene/tower0.png': largeTower(0),

  'bag_scene/bg_bq.jpg': picture(1080, 1920, dusk()),
  'bag_scene/bubble.png': bubble,
  'bag_scene/img_czbq.png': sign,
  'bag_scene/seat.png': seat,
  'bag_scene/cushion1.png': cushion(true),
  'bag_scene/cushion2.png': cushion(false),
  'bag_scene/tt_bq.png': words('表情', 60),

  'bag_scene/hint.png': hint,
  'comp/tick.png': tick(74),
}
