/*
 * Draws lighthouses, either as one still picture or as a model that idles, attacks and collapses.
 * A style gives the wall its colours and decoration, a side adds the colours of its owner, and
 * both are turned into separate layers in one of two sizes. The still picture joins these layers,
 * while the model gives them timed keys so that they can move apart. The foot stands on 0, 0 and
 * heights are negative, which also holds for the lamp and gallery positions used in the
 * animations.
 */
import { at, both, C, circle, each, ellipse, glow, INK, line, path, rect, shade, stroke } from '../art/svg'
import { bit, core } from './effects/bits'
import { assemble, ease, type Piece, paling, pose, run } from './effects/piece'
import type { Model } from './model'

interface Style {
  /** Colours of the wall in the light and in the shade. */
  wall: [light: string, dark: string]
  foot: string
  glass: string
  /** Things that grow or hang on the wall, for a tower of this half width and height. */
  dress: (w: number, h: number) => string
}

/**
 * The same branches twice, 13 wide in ink and then 7 wide in colour, which leaves an edge of 3 all
 * along.
 */
const coral = (colour: string) => {
  const branch = 'M0 0 L0 -30 M0 -10 L-14 -24 L-14 -36 M0 -18 L13 -30 M-14 -26 L-22 -30'
  return line(branch, INK, 13) + line(branch, colour, 7)
}
/**
 * Four bars through the middle, turned by 45 degrees from one to the next, make eight teeth that
 * stand out 6 beyond the disc.
 */
const cog = (r: number) =>
  each(4, i => at(0, 0, rect(-5, -r - 6, 10, r * 2 + 12, 3, '#D9962F'), 1, i * 45)) +
  circle(0, 0, r, C.coin) +
  circle(0, 0, r * 0.4, '#8A5A1E')
const icicle = (x: number, y: number, l: number) => path(`M${x - 6} ${y} L${x + 6} ${y} L${x} ${y + l} Z`, '#E6F8FF')
const leaves = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-34 12 C-46 -8 -26 -26 -10 -20 C-2 -36 26 -32 26 -14 C44 -10 42 14 24 14 Z', '#57A650') +
      path('M-18 -2 C-16 -12 -4 -16 4 -12', 'none', stroke('#9EDB7C', 5)),
    size,
  )

/** The tower that every account has, then those that a player can get, in the order of their ids. */
const STYLES: Style[] = [
  { wall: ['#F2F0FF', '#C5CBEA'], foot: '#7C88B8', glass: '#FFE9A0', dress: () => '' },
  {
    wall: ['#FFE6DA', '#EFB9AE'],
    foot: '#5FA9B8',
    glass: '#FFE9A0',
    dress: (w, h) =>
      at(-w - 2, 0, coral('#FF8A7A')) +
      at(w + 4, -2, coral('#FFB04F'), 0.8) +
      at(-w * 0.5, -h * 0.62, circle(0, 0, 7, '#FFFFFF') + circle(14, 10, 4, '#FFFFFF')),
  },
  {
    wall: ['#E3C58F', '#B98F52'],
    foot: '#6A6F93',
    glass: '#B5F5FF',
    // Sizes follow the half width, so the larger cog has a radius of 18.6 on a big tower and 13.8
    // on a small one.
    dress: (w, h) => at(w * 0.32, -h * 0.68, cog(w * 0.3)) + at(-w * 0.42, -h * 0.86, cog(w * 0.17)),
  },
  {
    wall: ['#E6F8FF', '#9AD3F0'],
    foot: '#7FA6D8',
    glass: '#8FF0FF',
    // The icicles start at -h + 4, exactly the lower edge of the gallery. Their lengths are fixed
    // and paired with the x values by index, so both lists need the same number of entries.
    dress: (w, h) =>
      line(`M${-w * 0.5} ${-h * 0.9} L${-w * 0.2} ${-h * 0.62} L${-w * 0.55} ${-h * 0.55}`, '#FFFFFF', 5) +
      [-0.62, -0.3, 0.1, 0.5].map((x, i) => icicle(x * w, -h + 4, [26, 16, 30, 20][i])).join(''),
  },
  {
    wall: ['#B58A5E', '#83603F'],
    foot: '#5E8A55',
    glass: '#FFF3A0',
    // Dividing by 62, the half width of a big tower, draws the leaves at full size there and at
    // about 0.74 on a small one.
    dress: (w, h) =>
      line(`M${-w * 0.45} -14 C${-w * 0.3} ${-h * 0.3} ${-w * 0.5} ${-h * 0.4} ${-w * 0.3} ${-h * 0.9}`, '#83603F', 5) +
      leaves(-w * 0.8, -h + 6, w / 62) +
      leaves(w * 0.7, -h + 12, (w / 62) * 1.1),
  },
]
/**
 * Styles are chosen by their index, so valid numbers run from 0 to one less than this. Inserting a
 * style in the middle would change the look of those after it.
 */
export const TOWER_STYLES = STYLES.length

/**
 * The first colour is for the band, the roof and the light of an attack, the second for the
 * gallery.
 */
const SIDES = { own: [C.own, '#2B5FC4'], foe: [C.foe, '#B43347'] } as const
type Side = keyof typeof SIDES

/** Soft light around a lamp, at a third of its size: nobody sees that it is enlarged. */
const shine = (colour: string) =>
  glow(0, 0, 27, 27, colour, 0.3) + glow(0, 0, 17, 17, colour, 0.4) + glow(0, 0, 10, 10, '#FFFFFF', 0.5)

interface Parts {
  /** Heights of the lantern's middle and of the gallery. */
  lamp: number
  gallery: number
  shadow: string
  wall: string
  lantern: string
  roof: string
  ruin: string
}

/**
 * Makes the layers without joining them. The lamp's height, -h - 30, is the middle of the glass,
 * which reaches from -h - 50 to -h - 10; glow and shot are centred there, so it has to change
 * along with the glass.
 */
function parts(style: number, big: boolean, side: Side, isLit = true): Parts {
  const { wall, foot, glass, dress } = STYLES[style]
  const [bright, dark] = SIDES[side]
  const [w, h, roof] = big ? [62, 190, 64] : [46, 138, 46]
  // Half width at the top of the wall, some 42 for a big tower. Lantern, gallery and roof are
  // measured from it, and the coloured band follows the same taper: halfway up it is 0.84 of w.
  const t = w * 0.68
  return {
    lamp: -h - 30,
    gallery: -h,
    shadow: ellipse(0, 0, w + 26, 18, C.well, 'opacity=".4"'),
    wall:
      path(`M${-w - 14} 2 C${-w - 18} -22 ${w + 18} -22 ${w + 14} 2 C${w} 14 ${-w} 14 ${-w - 14} 2 Z`, foot) +
      path(`M${-w} -6 L${-t} ${-h} L${t} ${-h} L${w} -6 C${w * 0.5} 4 ${-w * 0.5} 4 ${-w} -6 Z`, wall[0]) +
      path(
        `M${w * 0.3} -1 L${t * 0.3} ${-h} L${t} ${-h} L${w} -6 C${w * 0.8} -2 ${w * 0.5} 0 ${w * 0.3} -1 Z`,
        wall[1],
        '',
      ) +
      path(
        `M${-w * 0.93} ${-h * 0.24} L${-w * 0.84} ${-h * 0.5} L${w * 0.84} ${-h * 0.5} L${w * 0.93} ${-h * 0.24} Z`,
        bright,
      ) +
      rect(-13, -34, 26, 34, 12, '#3A2C5C') +
      dress(w, h),
    lantern:
      rect(-t + 6, -h - 50, t * 2 - 12, 40, 6, isLit ? glass : C.ground) +
      line(`M0 ${-h - 48} L0 ${-h - 14}`, '#D9962F', 4) +
      rect(-t - 12, -h - 12, t * 2 + 24, 16, 6, dark),
    roof:
      path(`M${-t - 8} ${-h - 48} L0 ${-h - 48 - roof} L${t + 8} ${-h - 48} Z`, bright) +
      circle(0, -h - 50 - roof, 7, C.coin),
    ruin:
      path(
        `M${-w - 14} 2 C${-w - 18} -22 ${w + 18} -22 ${w + 14} 2 C${w} 14 ${-w} 14 ${-w - 14} 2 Z`,
        shade(foot, -0.2),
      ) +
      path(
        `M${-w} -6 L${-w * 0.93} ${-h * 0.3} L${-w * 0.6} ${-h * 0.22} L${-w * 0.4} ${-h * 0.42} L${-w * 0.05} ${-h * 0.2} L${w * 0.3} ${-h * 0.34} L${w * 0.55} ${-h * 0.16} L${w * 0.94} ${-h * 0.22} L${w} -6 C${w * 0.5} 4 ${-w * 0.5} 4 ${-w} -6 Z`,
        shade(wall[1], -0.15),
      ) +
      path(`M-13 0 L-13 -22 C-13 -38 13 -38 13 -22 L13 0 Z`, '#2A2048') +
      both(at(w + 4, 0, path('M-16 6 L-12 -12 L4 -18 L18 -4 L14 8 Z', wall[1]))),
  }
}

/** A whole lighthouse, standing on 0, 0. */
export function tower(style: number, big = true, side: Side = 'own', isLit = true): string {
  // From back to front: the lantern with its gallery covers the top of the wall, and the roof
  // covers the top of the lantern.
  const { shadow, wall, lantern, roof } = parts(style, big, side, isLit)
  return shadow + wall + lantern + roof
}

const still = (drawing: string): Piece => ({ shown: [[0, drawing]], way: [] })

/** The tower on the board: it glows, fires from its lantern, and falls into a smoking ruin. */
export function towerModel(style: number, big: boolean, side: Side): Model {
  const { lamp, gallery, shadow, wall, lantern, roof, ruin } = parts(style, big, side)
  const size = big ? 1 : 0.75
  // Spreads the sizes evenly over the time: three sizes in 2000 ms fall at 0, 1000 and 2000. The
  // lists used below end on the size they start with, so the light does not jump when the
  // animation repeats.
  const light = (ms: number, drawing: string, sizes: number[]): Piece => ({
    shown: [[0, drawing]],
    way: sizes.map((s, i) => [(i * ms) / (sizes.length - 1), pose(0, lamp, s * size)]),
  })
  // Sways sideways ever more strongly, then follows the given keys and vanishes at the last of
  // them, or when the shaking ends if there are none. Times in those keys count from the start of
  // the animation, not from the end of the shaking.
  const shaking = (drawing: string, until: number, after: Piece['way']): Piece => ({
    shown: [
      [0, drawing],
      [after.at(-1)?.[0] ?? until, undefined],
    ],
    way: [...run(0, until, t => ({ x: Math.sin(t * 28) * 5 * t }), 9), ...after],
  })
  // Puffs start 60 ms apart, from 480 to 720 for the five used below. The third rises straight up,
  // and the others drift away from the middle as they grow.
  const smoke = (i: number): Piece => {
    const from = 480 + i * 60
    return {
      shown: paling(bit('puff', 'smoke'), from, 1400, 0.4),
      way: ease(from, 1400, t => pose((i - 2) * 34 * size * (0.5 + t), -20 - 70 * t, (0.8 + t * 1.6) * size)),
    }
  }
  // Hidden until 560, just after the ruin appears at 520. It flares to one and a half times its
  // size at 900 and settles by 1500. The gallery's height is negative, so a quarter of it lies
  // above the ground.
  const flame = (x: number, s: number): Piece => ({
    shown: [
      [0, undefined],
      [560, bit('flame', 'fire')],
    ],
    way: [
      [560, pose(x, gallery * 0.25, 0.2)],
      [900, pose(x, gallery * 0.33, s * 1.5)],
      [1500, pose(x, gallery * 0.3, s)],
    ],
  })
  // In the attack the light peaks at 450 and the shot at 460, so changes to one timing concern the
  // other. In the collapse the ruin appears at 520 while the wall is still sinking until 760,
  // which leaves no gap between them. The roof repeats the shaking formula with the same 420 ms to
  // sway along with wall and lantern, but has its own keys because it stays visible. Minus gallery
  // moves things down: the big tower's roof ends 190 * 1.06 + 44, about 245, lower.
  return assemble({
    Idle: {
      ms: 2000,
      pieces: [
        still(shadow),
        light(2000, shine(STYLES[style].glass), [5.1, 6, 5.1]),
        still(wall),
        still(lantern),
        still(roof),
      ],
    },
    ATK: {
      ms: 900,
      pieces: [
        still(shadow),
        light(900, shine(SIDES[side][0]), [5.1, 7.8, 9.6, 7.2, 5.1]),
        {
          shown: [[0, wall]],
          way: [
            [0, {}],
            [400, { scaleY: 0.97, scaleX: 1.02 }],
            [520, { scaleY: 1.02 }],
            [900, {}],
          ],
        },
        still(lantern),
        still(roof),
        {
          shown: [
            [300, core()],
            [640, undefined],
          ],
          way: [
            [300, pose(0, lamp, 0.2)],
            [460, pose(0, lamp, 1.3 * size)],
            [640, pose(0, lamp, 0.1)],
          ],
        },
      ],
    },
    Dead: {
      ms: 1500,
      pieces: [
        still(shadow),
        {
          shown: [
            [0, undefined],
            [520, ruin],
          ],
          way: [],
        },
        shaking(wall, 420, [
          [560, { y: 10, scaleY: 0.8 }],
          [760, { y: 6, scaleY: 0.12, scaleX: 1.1 }],
        ]),
        shaking(lantern, 420, [
          [600, { x: -10, y: -gallery * 0.2, rotation: -6 }],
          [820, { x: -30, y: -gallery * 0.9, rotation: -16 }],
        ]),
        {
          shown: [[0, roof]],
          way: [
            ...run(0, 420, t => ({ x: Math.sin(t * 28) * 5 * t }), 9),
            [620, { x: 12, y: -gallery * 0.25, rotation: 3 }],
            [860, { x: gallery * 0.24, y: -gallery * 1.06 + 44 * size, rotation: -7 }],
            [940, { x: gallery * 0.24, y: -gallery * 1.04 + 40 * size, rotation: -5 }],
            [1500, { x: gallery * 0.24, y: -gallery * 1.06 + 44 * size, rotation: -7 }],
          ],
        },
        flame(-24 * size, 1.3 * size),
        flame(20 * size, size),
        ...Array.from({ length: 5 }, (_, i) => smoke(i)),
      ],
    },
  })
}
