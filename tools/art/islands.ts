/*
 * Composes SVG text from small drawings, each made around its own 0, 0 and then moved and scaled
 * into place. What is joined later lies on top, so the order of the terms is the order of depth.
 * Scattered things take their places from dice with fixed starting numbers; one more or one less
 * roll shifts everything rolled after it. The stages, the road and the meadow share coordinates
 * and have to change together.
 */
import { tower } from '../figures/towers'
import { hexPlate } from './blocks'
import { type IconName, icon } from './icons'
import { at, C, circle, dice, each, ellipse, fade, glow, grad, INK, line, path, rect, rise, shade, stroke } from './svg'

/** The parts of the adventure's map: night sea, islands, clouds, and the fire bowls of the stages. */

// ---- the sea

const WAVE = 'M-46 0 C-34 -12 -22 -12 -10 0 C2 -12 14 -12 26 0 C34 -8 42 -8 48 0'
/**
 * The hump from -20, -34 to 88, -26 is the same curve in `ISLET_TOP`, so that the lighter top
 * meets the outline exactly. Change both together.
 */
const ISLET = 'M-130 10 C-110 -34 -60 -44 -20 -34 C10 -74 70 -64 88 -26 C120 -22 138 -4 130 12 C60 30 -70 30 -130 10 Z'
const ISLET_TOP =
  'M-120 4 C-100 -34 -60 -44 -20 -34 C10 -74 70 -64 88 -26 C60 -34 20 -30 0 -14 C-40 -24 -90 -20 -120 4 Z'

/** A dark islet far away, with a lighthouse if `isLit`. */
const islet = (x: number, y: number, scale: number, isLit = false) =>
  at(
    x,
    y,
    ellipse(0, 14, 150, 34, '#8FB4FF', 'fill-opacity=".16"') +
      path(ISLET, '#26306F', '') +
      path(ISLET_TOP, '#34438F', '') +
      (isLit
        ? path('M20 -50 L26 -110 L38 -110 L44 -50 Z', '#1B2258', '') +
          rect(24, -126, 16, 16, 3, '#FFE9A0', '') +
          path('M20 -126 L32 -142 L44 -126 Z', '#1B2258', '') +
          glow(32, -118, 60, 40, '#FFE9A0', 0.7)
        : ''),
    scale,
  )

/** The sea in moonlight, 1080 x `height`; the moon of the hard map is red. Both ends may be cut. */
export function moonlitSea(height: number, isHard = false): string {
  // Glints and waves share these dice: 52 glints take three rolls each, so the waves begin at roll
  // 157.
  const roll = dice(17)
  // Taken by position, so both lists need the same order. The islets keep their blue on either
  // map.
  const [top, low, moon, haze, crest, glint] = isHard
    ? ['#4A2A68', '#160F3A', '#FF8A7A', '#A8407A', '#C98FE0', '#FFD9CF']
    : ['#3F56B8', '#101848', '#7C8CFF', '#2FA5C0', '#8FB4FF', '#DDE6FF']
  const glints = each(52, i => {
    // The sum of two rolls bunches the glints around 830, below the moon. The path of light widens
    // from 60 to either side at the first glint to 417 at the last.
    const x = 830 + (roll() + roll() - 1) * (60 + i * 7)
    // Falls from 0.42 to 0.06 at the last glint, number 51. With more than 60 glints it would go
    // below zero.
    const opacity = (0.42 - i * 0.007).toFixed(2)
    // The square spreads the glints towards the viewer: the first two are 0.8 apart, the last two
    // about 81. They reach down to 2281, whatever the height.
    const y = 200 + i * i * 0.8
    return ellipse(Math.round(x), Math.round(y), Math.round(20 + roll() * 46), 3, glint, `fill-opacity="${opacity}"`)
  })
  const waves = each(70, () =>
    at(
      Math.round(roll() * 1080),
      Math.round(roll() * height),
      fade(0.26, line(WAVE, crest, 5)),
      +(0.5 + roll() * 0.8).toFixed(2),
    ),
  )
  // Islets stand at fixed heights, so a picture of 1400 loses the lower two, while haze and waves
  // adapt to `height`.
  return (
    rect(0, 0, 1080, height, 0, grad(top, low), '') +
    glow(820, 240, 620, 900, moon, 0.5) +
    glow(540, height * 0.45, 760, 620, haze, 0.25) +
    glints +
    islet(90, 570, 1, true) +
    islet(1000, 1000, 0.9) +
    islet(60, 1470, 0.9) +
    islet(1010, 1800, 1.1, true) +
    waves
  )
}

// ---- the island

/** Places of the island's ten stages, in the order of the way. The layouts have the same places. */
const STAGES = [
  ...[
    [240, 1480],
    [490, 1560],
    [750, 1500],
    [868, 1310],
    [650, 1190],
  ],
  ...[
    [390, 1170],
    [224, 990],
    [440, 850],
    [716, 900],
    [836, 700],
  ],
]
/**
 * Shadow, surf, cliff, sand and grass all use this one outline, moved or shrunk, so a change here
 * moves every layer of the island.
 */
const SHORE =
  'M560 400 C770 370 1000 470 985 690 C1010 850 930 930 985 1150 C1040 1400 960 1640 700 1680 C420 1760 110 1700 96 1440 C60 1280 150 1190 96 1020 C40 780 250 420 560 400 Z'
/**
 * Runs through the points of `STAGES` in their order; a stage that moves needs its point changed
 * here too. Each S mirrors the control point before it, which keeps the road free of kinks at the
 * stages.
 */
const ROAD =
  'M240 1480 C300 1530 390 1572 490 1560 S680 1560 750 1500 S900 1400 868 1310 S760 1196 650 1190 S480 1210 390 1170 S196 1090 224 990 S340 850 440 850 S600 920 716 900 S850 800 836 700'

const SHADOW = 'fill-opacity=".35"'
/**
 * Ends at -6, -74, where the leaves are fastened. It is drawn 18 wide in ink and then 11 wide in
 * brown, which leaves an outline of 3.5 on both sides.
 */
const TRUNK = 'M0 0 C6 -30 4 -52 -6 -74'
const palm =
  ellipse(14, 2, 44, 12, '#163F4A', SHADOW) +
  line(TRUNK, INK, 18) +
  line(TRUNK, '#9A6238', 11) +
  each(6, i => {
    const leaf = path('M0 0 C14 -30 50 -30 66 6 C42 -8 20 -6 0 0 Z', i % 2 ? '#4FBF74' : '#2F8A5E')
    // Angles run from -205 to 25 in steps of 46, so the crown is even about straight up, -90, and
    // stays open around the trunk.
    return at(-6, -74, leaf, 1, i * 46 - 205)
  })
const bush =
  path('M-40 14 C-56 -8 -34 -30 -14 -24 C-4 -46 30 -40 32 -18 C52 -16 50 14 30 16 Z', '#3C9A6A') +
  line('M-20 -8 C-16 -20 0 -24 8 -18', '#8FE0A0', 5)
const rock =
  path('M-38 14 L-30 -16 L-6 -30 L22 -18 L38 14 Z', '#7F8BC0', stroke(INK, 5)) +
  path('M-22 -12 L-6 -23 L8 -10 L-8 0 Z', '#C5CBEA', '')
/**
 * The glow comes last and is centred on the window, whose middle is 26, 6. The walls end at y 34,
 * so a hut stands lower than its place says, unlike a palm, whose trunk starts at 0.
 */
const hut =
  ellipse(0, 32, 70, 16, '#163F4A', SHADOW) +
  rect(-40, -16, 80, 50, 6, grad('#F3D9A8', '#C99863'), stroke(INK, 5)) +
  path('M-58 -12 L0 -62 L58 -12 Z', grad('#E86E5C', '#A83A4C'), stroke(INK, 5)) +
  rect(-10, 0, 22, 34, 4, '#5B3320') +
  rect(18, -2, 16, 16, 3, '#FFE9A0', stroke(INK, 3)) +
  glow(26, 6, 40, 34, '#FFE39A', 0.7)
const tuft = line('M-14 0 C-12 -10 -16 -14 -18 -18 M0 0 C0 -12 0 -18 2 -24 M14 0 C12 -10 16 -12 20 -16', '#A9E8A0', 5)
const flowers = circle(0, 0, 5, '#FFF3C0', '') + circle(14, 8, 4, '#FFB0C0', '') + circle(-8, 10, 4, '#C9E6FF', '')

/**
 * The foot is at y 0 and the top near -h. The lower edge bulges by 0.135 of `h`, about 14 for a
 * hill 104 high, so that it seems to lie on the ground.
 */
const hill = (w: number, h: number) =>
  path(
    `M${-w} 0 C${-w * 0.7} ${-h * 0.9} ${-w * 0.25} ${-h * 1.1} 0 ${-h} C${w * 0.4} ${-h * 0.95} ${w * 0.75} ${-h * 0.6} ${w} 0 C${w * 0.4} ${h * 0.18} ${-w * 0.4} ${h * 0.18} ${-w} 0 Z`,
    grad('#8AD39A', '#479A80'),
    stroke('#2D6F6A', 5),
  ) + line(`M${-w * 0.72} ${-h * 0.32} C${-w * 0.5} ${-h * 0.84} ${-w * 0.2} ${-h * 0.98} 0 ${-h * 0.9}`, '#C9F2B8', 7)

/** Light of the lighthouse, fading over the sea before it reaches the picture's edge. */
const beam = (angle: number, length: number, width: number) =>
  at(
    0,
    0,
    path(`M-8 0 L${-width} ${-length} L${width} ${-length} L8 0 Z`, rise('#FFF0B0'), 'fill-opacity=".7"'),
    1,
    angle,
  )

type Place = [x: number, y: number, scale: number]
/**
 * Later places are drawn over earlier ones.
 */
const put = (drawing: string, places: Place[]) => places.map(([x, y, scale]) => at(x, y, drawing, scale)).join('')

/** Grass and flowers in places without a stage. */
function meadow() {
  const roll = dice(3)
  const places: Place[] = []
  // Counts accepted places, not attempts, so it ends only while enough ground lies clear of the
  // stages. A larger distance or more stages make it run longer.
  while (places.length < 60) {
    const [x, y, scale] = [170 + roll() * 750, 560 + roll() * 1010, 0.7 + roll() * 0.5]
    // A place at 300, 1400 is 60 and 80 away from the first stage, which makes 100, so it is
    // thrown away together with its three rolls.
    if (STAGES.every(([a, b]) => Math.hypot(a - x, b - y) > 105))
      places.push([Math.round(x), Math.round(y), +scale.toFixed(2)])
  }
  // Goes by the index in `places`: 0, 3, 6 up to 57 give 20 groups of flowers and leave 40 tufts.
  // Both filters must therefore run over the full list.
  const isFlower = (_: Place, i: number) => i % 3 === 0
  const grass = places.filter((place, i) => !isFlower(place, i))
  return fade(0.7, put(tuft, grass)) + put(flowers, places.filter(isFlower))
}

/** Surf, cliff, sand and grass, with huts, a pond and the way from stage to stage up to the lighthouse. 1080 x 1800. */
export function stageIsland(): string {
  // Half of the stroke lies inside the outline, where the cliff, drawn afterwards, covers much of
  // it; what remains visible is the surf.
  const coast = (down: number, colour: string, width: number, opacity: number) =>
    at(0, down, path(SHORE, 'none', `${stroke(colour, width)} stroke-opacity="${opacity}"`))
  // `rest` is joined directly to the stroke's attributes, so it has to begin with a space.
  const road = (colour: string, width: number, rest = '') => path(ROAD, 'none', stroke(colour, width) + rest)
  return (
    at(0, 64, path(SHORE, '#0B1240', 'fill-opacity=".5"')) +
    coast(44, '#BFD8FF', 64, 0.16) +
    coast(40, '#E6F2FF', 28, 0.4) +
    at(0, 50, path(SHORE, grad('#8A5E58', '#4A3560'), stroke(INK, 8))) +
    path(SHORE, grad('#F3D9A0', '#CFA074'), stroke(INK, 8)) +
    at(70, 114, path(SHORE, grad('#7CCB92', '#2B7478'), stroke('#2D6F6A', 8)), [0.87, 0.89]) +
    at(77, 122, path(SHORE, 'none', `${stroke('#C9F2B8', 8)} stroke-opacity=".6"`), [0.857, 0.88]) +
    glow(420, 700, 330, 260, '#E9F7A8', 0.6) +
    glow(420, 1400, 420, 300, '#9FE0A0', 0.25) +
    meadow() +
    at(300, 760, hill(120, 104)) +
    at(560, 1060, hill(120, 76)) +
    at(720, 1066, hill(80, 50)) +
    ellipse(560, 1400, 136, 58, '#2F7FB4', stroke('#2D6F6A', 7)) +
    ellipse(548, 1392, 100, 36, '#7FCBEA', 'fill-opacity=".85"') +
    ellipse(520, 1384, 40, 8, '#FFFFFF', 'fill-opacity=".6"') +
    road('#1F5A5A', 50, ' stroke-opacity=".45"') +
    road('#E9C98A', 36) +
    road('#FFF3C0', 11, ' stroke-dasharray="2 30"') +
    at(560, 560, beam(-62, 560, 130) + beam(118, 510, 120)) +
    at(560, 740, tower(0), 0.86) +
    glow(560, 600, 120, 100, '#FFF3C0', 1) +
    put(hut, [
      [282, 1330, 0.8],
      [180, 1290, 1.05],
      [900, 1010, 0.95],
      [800, 1030, 0.7],
    ]) +
    put(palm, [
      [140, 1180, 1.05],
      [958, 1590, 1.1],
      [968, 930, 0.9],
      [380, 640, 1],
      [160, 860, 0.95],
      [960, 1230, 0.8],
      [730, 610, 0.85],
    ]) +
    put(bush, [
      [690, 1340, 1],
      [330, 1640, 0.9],
      [950, 600, 0.8],
      [430, 1010, 0.9],
      [330, 1040, 0.7],
      [470, 560, 0.9],
      [760, 1140, 0.7],
    ]) +
    put(rock, [
      [222, 1186, 0.8],
      [620, 1640, 1],
      [970, 1330, 0.7],
      [640, 800, 0.8],
    ])
  )
}

/** A sailing boat with a lantern at its bow, around the middle of its deck. */
export const boat =
  ellipse(0, 26, 110, 22, '#0B1240', 'fill-opacity=".4"') +
  path('M-92 -6 L92 -6 C82 34 54 40 0 40 C-54 40 -82 34 -92 -6 Z', grad('#B9793F', '#74452A'), stroke(INK, 6)) +
  line('M-78 10 H78', '#E9B878', 4) +
  line('M0 -6 V-126', INK, 14) +
  line('M0 -6 V-126', '#9A6238', 7) +
  path('M10 -120 C70 -96 80 -50 66 -18 L10 -18 Z', grad('#FFF8E6', '#E0C9A8'), stroke(INK, 5)) +
  path('M-10 -100 C-50 -74 -56 -42 -52 -18 L-10 -18 Z', grad('#FF8A7A', '#C4475C'), stroke(INK, 5)) +
  line('M-84 -4 V-22', INK, 6) +
  glow(-84, -26, 50, 46, '#FFE39A', 0.9) +
  circle(-84, -22, 10, '#FFF3C0')

// ---- clouds

/** A bank of clouds that hides the way to the next island; it ends softly at both sides. */
export function cloudBank(width: number): string {
  const roll = dice(9)
  // One pair for each row, from the dark one at the back to the pale one in front; a fourth row
  // would need a fourth pair.
  const colours = [
    ['#A9B0F4', '#6F78D4'],
    ['#C9CEFF', '#868EE2'],
    ['#EEF0FF', '#9AA2EC'],
  ]
  const step = 93
  // Leaves 120 free at both sides. For a width of 1080 that is 840 / 93, rounded down to 9, plus
  // 1: ten clouds in a row.
  const count = Math.floor((width - 240) / step) + 1
  const middle = (count - 1) / 2
  return each(3, row =>
    each(count, i => {
      // Of ten clouds the outermost are 4.5 away. The radius is multiplied by 0.62 there, by 0.82
      // at the next one and by 1 from the third on.
      const away = Math.abs(i - middle)
      // The middle row stands 40 further right, so that its clouds cover gaps of the row behind.
      const x = 120 + i * step + (row % 2) * 40 - 20 + roll() * 20
      // The back row sinks by up to 40 at its ends and forms an arch; the other two sink by only
      // 8.
      const y = 190 + row * 56 + away * 9 * (row ? 0.2 : 1) + roll() * 24
      // the clouds are smaller towards the ends
      const r = (88 + roll() * 34) * Math.min(1, 0.62 + (middle - away) * 0.2)
      const [light, dark] = colours[row]
      return circle(Math.round(x), Math.round(y), Math.round(r), grad(light, dark), '')
    }),
  )
}

// ---- stages: a stone with a fire bowl

const stone = (from: string, to: string) =>
  ellipse(0, 34, 74, 38, shade(to, -0.45), stroke(INK, 6)) + ellipse(0, 20, 74, 38, grad(from, to), stroke(INK, 6))
/**
 * Foot and rim are shades of the one metal, so a new bowl needs a single colour. The rim is drawn
 * last and hides the upper edge of the bowl.
 */
const bowl = (metal: string) =>
  path('M-30 -18 L30 -18 L20 10 L-20 10 Z', metal, stroke(INK, 5)) +
  rect(-8, 8, 16, 18, 3, shade(metal, -0.3)) +
  rect(-36, -26, 72, 14, 7, shade(metal, 0.25), stroke(INK, 5))

/** Bowl of a stage that can be played. Its fire is a drawing of its own, so that it can flicker. */
export const litBowl = glow(0, -10, 110, 110, '#FFD873', 0.85) + stone('#FFE9B0', '#D9963F') + bowl('#C9833F')
export const coldBowl =
  glow(0, 10, 110, 94, '#0B1A48', 0.6) + stone('#8E9AC4', '#56618F') + bowl('#5A648F') + icon('lock', 0, -48, 54)
/** The fire of a lit bowl, around the middle of its foot. */
export const fire =
  path(
    'M0 -96 C26 -66 38 -52 30 -28 C26 -16 -26 -16 -30 -28 C-38 -54 -12 -60 0 -96 Z',
    grad('#FFC23D', '#FF7A3D'),
    stroke(INK, 5),
  ) + path('M2 -62 C14 -46 18 -38 14 -28 C8 -20 -10 -20 -14 -28 C-18 -42 -4 -46 2 -62 Z', '#FFF3C0', '')
/**
 * The darker ellipse, 14 lower, is the side of the stone. The upper face is centred on 0, 0,
 * whereas `stone` has its face at y 20.
 */
export const goldStone =
  ellipse(0, 14, 104, 38, shade(C.goldDeep, -0.45), stroke(INK, 6)) +
  ellipse(0, 0, 104, 38, grad('#FFF3C0', C.goldDeep), stroke(INK, 6))
/** The sign over the next stage. */
export const stageSign = (name: IconName) => hexPlate(112, '#FF8A6A', '#B52E4E', C.goldLight) + icon(name, 0, 0, 136)
