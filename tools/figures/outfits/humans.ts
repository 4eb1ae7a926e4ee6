/*
 * Describes outfits as records of functions that turn a figure's traits into SVG for hat, coat and
 * weapon and, for some, a back layer or a shield. A back layer given here replaces the default
 * one, so outfits that keep their hair add hairBehind() themselves. Motifs such as the lantern,
 * the snowflake and the windmill are drawn around 0, 0 and then placed at different sizes.
 * Headband, helmet and veil are shared with the plain headgear and change with it.
 */
import { at, both, C, circle, each, ellipse, INK, line, path, rect, shade, stroke, tube } from '../../art/svg'
import { hairBehind } from '../head'
import { HEADBAND, HELMET, VEIL } from '../headgear'
import { BODY } from '../torso'
import { bow } from '../weapons'
import { canopy, DYE, ear, type Outfit } from './outfit'

/** A lantern that hangs from 0, 0, some 70 high. */
const lantern = (trim: string) =>
  line('M0 62 L0 78', DYE.red, 5) +
  ellipse(0, 34, 29, 25, DYE.red, stroke(INK, 4)) +
  ellipse(0, 34, 13, 23, DYE.glow) +
  line('M-15 14 C-22 26 -22 42 -15 54 M15 14 C22 26 22 42 15 54', DYE.wine, 3) +
  rect(-14, 4, 28, 9, 3, trim) +
  rect(-14, 55, 28, 9, 3, trim)

/** Red silk with gold, and lanterns on the staff and around the head. */
export const lanterns: Outfit = {
  // The halo is a dark ring 16 wide under a light one 9 wide, which leaves an edge of 3.5 on
  // either side. A lantern hung at y -80 with scale 0.56 ends with its tassel near y -36.
  behind: t =>
    hairBehind(t) +
    ellipse(0, -32, 67, 62, 'none', stroke(INK, 16)) +
    ellipse(0, -32, 67, 62, 'none', stroke(C.coin, 9)) +
    both(at(47, -80, lantern(C.coin), 0.56)),
  hat: ({ cloth, trim }) =>
    path(VEIL, cloth) +
    line('M-47 50 C-58 6 -50 -34 0 -40 C50 -34 58 6 47 50', C.coin, 3) +
    path('M-44 -18 L-50 -46 L-24 -38 L0 -72 L24 -38 L50 -46 L44 -18 C24 -32 -24 -32 -44 -18 Z', trim) +
    path('M0 -56 L9 -42 L0 -30 L-9 -42 Z', DYE.red),
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    path('M-34 2 L-8 120 L8 120 L34 2 L14 0 L0 30 L-14 0 Z', DYE.glow) +
    both(line('M28 10 L8 96', DYE.red, 4)) +
    path('M0 34 L12 52 L0 70 L-12 52 Z', trim),
  // The lantern hangs from y -134, and at 0.95 its lower cap ends near y -73, just over the top of
  // the rod at -74. It comes after the rod, so that cap and tassel lie in front.
  weapon: ({ trim }) =>
    rect(-5, -74, 10, 148, 5, '#8A2B3A') + circle(0, -128, 7, trim) + at(0, -134, lantern(trim), 0.95),
}

/** A straw hat, ears of wheat, and one more between the teeth. */
export const harvest: Outfit = {
  sleeve: '#F1E4C4',
  behind: t => hairBehind(t) + at(46, -36, ear(DYE.straw), 1.1, 38) + at(34, -44, ear(DYE.straw), 1.05, 14),
  // The crown comes before the brim, which covers its lower edge. The stalk ends at -48, 22; the
  // ear is set close to that point and tilted to the left to carry the stalk on.
  hat: ({ trim }) =>
    path('M-40 -28 C-40 -78 40 -78 40 -28 Z', DYE.straw) +
    line('M-24 -54 C-10 -62 10 -62 24 -54', shade(DYE.straw, -0.22), 3) +
    path('M-41 -40 C-20 -50 20 -50 41 -40 L42 -24 C20 -34 -20 -34 -42 -24 Z', trim) +
    path('M-88 -12 C-70 -42 70 -42 88 -12 C60 -22 -60 -22 -88 -12 Z', DYE.straw) +
    line('M-62 -24 L-70 -18 M-36 -30 L-40 -22 M36 -30 L40 -22 M62 -24 L70 -18', shade(DYE.straw, -0.25), 3) +
    tube('M6 28 C-16 32 -34 30 -48 22', '#8DBB4A', 3, 5) +
    at(-46, 23, ear(DYE.straw), 0.42, -66),
  // Stripe 0 runs from x -40 to -44 and stripe 3 from 38 to 40, so the stripes spread towards the
  // hem.
  coat: ({ cloth, trim }) =>
    path(BODY, DYE.cream) +
    each(4, i => line(`M${i * 26 - 40} 4 L${i * 28 - 44} 60`, '#F3A7A0', 3)) +
    both(line('M30 2 L24 52', INK, 19) + line('M30 2 L24 52', cloth, 12)) +
    path('M-32 40 L32 40 L34 70 L58 84 L60 120 L-60 120 L-58 84 L-34 70 Z', cloth) +
    both(circle(25, 48, 7, trim)) +
    rect(-15, 62, 30, 22, 5, shade(cloth, -0.2)),
  weapon: ({ trim }) => bow(DYE.straw, trim),
}

/**
 * Shared by the tail, the cap and the robe, which therefore do not follow the figure's cloth.
 */
const TIGER = '#FF9A2E'
const MAPLE =
  'M0 -38 L7 -26 L14 -30 L11 -11 L21 -20 L23 -13 L34 -13 L29 -2 L33 3 L15 15 L17 22 L3 18 L3 34 L-3 34 L-3 18 L-17 22 L-15 15 L-33 3 L-29 -2 L-34 -13 L-23 -13 L-21 -20 L-11 -11 L-14 -30 L-7 -26 Z'

/** A tiger for a cap, its tail behind the robe, and the first red leaf on the staff. */
export const tiger: Outfit = {
  behind: t =>
    hairBehind(t) +
    tube('M-36 74 C-80 72 -84 34 -70 10 C-62 -6 -74 -18 -82 -10', TIGER, 14) +
    line('M-69 60 L-60 70 M-82 40 L-68 42 M-77 14 L-64 20', DYE.dusk, 6),
  // The ears go under the cap. The animal's own eyes lie at y -46, clear of the opening for the
  // face, whose upper edge is at y -24.
  hat: ({ trim }) =>
    both(circle(42, -68, 18, TIGER) + circle(42, -67, 9, DYE.cream, '')) +
    path(
      'M-56 8 C-66 -60 -40 -88 0 -88 C40 -88 66 -60 56 8 L42 -4 C36 -20 20 -24 0 -24 C-20 -24 -36 -20 -42 -4 Z',
      TIGER,
    ) +
    both(
      path('M57 -36 L36 -32 L55 -24 Z M56 -14 L42 -14 L57 -4 Z', DYE.dusk, '') +
        circle(27, -46, 7, INK, '') +
        circle(25, -48, 2.5, DYE.white, ''),
    ) +
    ellipse(0, -34, 17, 11, DYE.cream, stroke(INK, 3)) +
    path('M-6 -40 L6 -40 L0 -33 Z', INK, '') +
    line('M-11 -78 L11 -78 M-9 -69 L9 -69 M-12 -59 L12 -59 M0 -78 L0 -59', DYE.dusk, 4.5) +
    both(circle(50, 8, 6, trim)),
  coat: ({ trim }) =>
    path(BODY, TIGER) +
    both(path('M58 44 L34 52 L60 60 Z M62 78 L30 86 L61 94 Z', DYE.dusk, '')) +
    path('M-22 40 L22 40 L26 120 L-26 120 Z', DYE.cream, '') +
    path('M-38 2 C-50 16 -40 34 -22 30 C-14 44 14 44 22 30 C40 34 50 16 38 2 Z', DYE.cream) +
    circle(0, 38, 9, trim),
  // The stem of the leaf reaches down to about y -65, over the top of the rod at -76. The collar
  // from -70 to -58 is painted last to hide the joint.
  weapon: ({ trim }) =>
    rect(-5, -76, 10, 150, 5, DYE.wood) +
    at(0, -98, path(MAPLE, DYE.red) + line('M0 20 L0 -18 M0 4 L16 -8 M0 4 L-16 -8', '#FFB35C', 3.5), 0.98) +
    rect(-11, -70, 22, 12, 5, trim),
  grip: [162, 146, 2],
}

const snowflake = (size: number) => {
  const arms = each(6, i => `<g transform="rotate(${i * 60})"><path d="M0 0 L0 -30 M0 -17 L-9 -26 M0 -17 L9 -26"/></g>`)
  // All six arms are drawn as a dark group and then again as a light one, 14 against 6 wide, which
  // leaves an edge of 4. Outlining them one by one would lay dark strokes over light ones at the
  // centre. The size scales the strokes too.
  return at(0, 0, `<g ${stroke(INK, 14)}>${arms}</g><g ${stroke('#8FDCFF', 6)}>${arms}</g>`, size)
}

/** A coat and a cap of white fur, the horns covered with ice. */
export const firstSnow: Outfit = {
  sleeve: '#E6F0FC',
  // This outfit has no back layer, so the hair and the profession's own part are still drawn
  // behind the head.
  hat: ({ trim }) =>
    both(
      path('M20 -50 L30 -104 L42 -76 L60 -92 L56 -60 L72 -54 L48 -22 Z', DYE.ice) +
        path('M29 -48 L32 -84 L42 -46 Z M47 -42 L55 -78 L53 -46 Z', DYE.white, ''),
    ) +
    path('M-44 -30 C-44 -86 44 -86 44 -30 Z', DYE.steel) +
    path(
      'M-56 -8 L-62 -16 L-58 -24 L-62 -34 L-50 -40 C-24 -52 24 -52 50 -40 L62 -34 L58 -24 L62 -16 L56 -8 L46 -10 C20 -22 -20 -22 -46 -10 Z',
      DYE.white,
    ) +
    line('M-40 -32 L-36 -24 M-20 -38 L-18 -29 M0 -40 L0 -30 M20 -38 L18 -29 M40 -32 L36 -24', DYE.rime, 4) +
    at(0, -60, snowflake(0.48)) +
    both(path('M44 -12 L58 -10 L60 20 L52 32 L46 18 Z', DYE.white) + circle(52, 34, 7, trim)),
  // The seam runs from y 40 to 150 and is painted early, so that the fur hides both its ends: the
  // collar reaches down to y 56 in the middle, and the hem begins near y 132.
  coat: ({ trim }) =>
    path('M-60 120 C-66 40 -60 12 -28 0 L28 0 C60 12 66 40 60 120 L66 152 L-66 152 Z', '#E6F0FC') +
    line('M0 40 L0 150', DYE.rime, 4) +
    path(
      'M-70 158 C-80 146 -70 134 -56 138 C-44 130 -32 130 -22 138 C-10 130 10 130 22 138 C32 130 44 130 56 138 C70 134 80 146 70 158 Z',
      DYE.white,
    ) +
    both(circle(14, 66, 7, trim) + circle(14, 96, 7, trim)) +
    path(
      'M-40 2 C-24 -8 24 -8 40 2 L64 12 L60 22 L70 32 L54 36 L50 48 L34 42 L22 54 L10 44 L0 56 L-10 44 L-22 54 L-34 42 L-50 48 L-54 36 L-70 32 L-60 22 L-64 12 Z',
      DYE.white,
    ) +
    line('M-44 16 L-46 28 M-22 22 L-22 34 M0 24 L0 36 M22 22 L22 34 M44 16 L46 28', DYE.rime, 4),
  weapon: ({ trim }) =>
    rect(-5, -70, 10, 144, 5, DYE.rime) + rect(-11, -70, 22, 12, 5, trim) + at(0, -100, snowflake(0.85)),
  grip: [166, 156, 2],
}

/**
 * The windmill and the flags on the coat take four entries by index, and the headband takes the
 * first three. A shorter list would leave a vane without a colour.
 */
const VANES = ['#FF6B5E', C.coin, DYE.sky, DYE.green]
/** A toy windmill around 0, 0. */
const pinwheel = (radius: number, hub: string) => {
  const vane = (colour: string) =>
    path('M0 0 L0 -40 C16 -38 30 -26 28 -10 Z', colour) +
    path('M0 0 L0 -40 C4 -26 10 -14 28 -10 Z', shade(colour, -0.22), '')
  // A vane is 40 long, so radius / 40 is the scale: 39 gives 0.975. The vanes stand at 10, 100,
  // 190 and 280 degrees, and the hub comes last to cover the point where they meet.
  return at(0, 0, each(4, i => at(0, 0, vane(VANES[i]), 1, i * 90 + 10)) + circle(0, 0, 7, hub), radius / 40)
}

/** Toy windmills on a stick and in the hair, and a string of flags. */
export const windmills: Outfit = {
  behind: t => hairBehind(t) + at(-4, -76, pinwheel(31, C.coin)),
  hat: ({ cloth, trim }) =>
    path(HEADBAND, cloth) +
    each(3, i => at(i * 24 - 24, -34, path('M-10 0 L10 0 L0 18 Z', VANES[i]))) +
    circle(44, -22, 7, trim),
  // Flags follow the sagging cord: numbers 0 and 3 hang at y 32, and 1 and 2 at y 41. Their x
  // values are -40, -13, 14 and 41.
  coat: ({ cloth, trim }) =>
    path(BODY, cloth) +
    path('M-24 0 L0 34 L24 0 Z', DYE.white) +
    line('M-56 22 C-30 50 30 50 56 22', INK, 5) +
    each(4, i => at(i * 27 - 40, i % 3 ? 41 : 32, path('M-12 0 L12 0 L0 25 Z', VANES[i]))) +
    rect(-60, 92, 120, 14, 4, trim),
  weapon: ({ trim }) => rect(-5, -84, 10, 110, 5, DYE.white) + at(0, -84, pinwheel(39, trim)),
  weaponSize: 0.85,
  grip: [161, 164, 4],
}

const PAPER = '#F0653A'
/**
 * Five petals at steps of 72 degrees, each of radius 8 and 9 from the centre, so a flower of size
 * 1 reaches 17 outwards.
 */
const blossom = (size: number) =>
  at(0, 0, each(5, i => at(0, 0, circle(0, -9, 8, '#FFE9EE', ''), 1, i * 72)) + circle(0, 0, 5, DYE.red, ''), size)

/** A paper umbrella over the shoulder, and lacquer in place of steel. */
export const umbrella: Outfit = {
  // The blossoms are inside the group of the canopy, so they move and tilt with it. No hair is
  // added, so none shows behind the head.
  behind: ({ trim }) =>
    at(14, -16, canopy(92, PAPER, 10) + at(52, -38, blossom(1.2)) + at(0, -70, blossom(1)), 1, 8) +
    circle(14, -16, 8, trim),
  // Same pieces as for profession 12, but in cloth for every race. The plume does not appear, as
  // the umbrella takes its layer.
  hat: ({ cloth, trim }) =>
    path(HELMET, cloth) + path('M-6 -62 L6 -62 L8 -14 L-8 -14 Z', trim) + both(circle(47, 8, 4, trim, '')),
  coat: ({ cloth, trim }) =>
    path('M-36 6 L36 6 L42 120 L-42 120 Z', cloth) +
    line('M-34 40 L34 40 M-38 66 L38 66 M-40 92 L40 92', trim, 5) +
    both(circle(50, 24, 20, cloth) + at(50, 24, blossom(0.8))),
  // The hook starts at y 14, exactly where the straight handle ends.
  weapon: ({ trim }) =>
    path('M-15 -28 L-5 -112 L5 -112 L15 -28 L5 -20 L-5 -20 Z', PAPER) +
    line('M-5 -30 L-1 -104 M6 -30 L2 -104', shade(PAPER, -0.35), 3) +
    path('M-13 -48 L13 -48 L14 -38 L-14 -38 Z', DYE.cream, '') +
    rect(-4, -122, 8, 14, 4, trim) +
    rect(-5, -20, 10, 34, 4, DYE.wood) +
    tube('M0 14 C0 28 16 28 16 16', DYE.wood, 6),
  // At level 0 the disc has the fixed coin colour; from level 1 on it takes a lighter trim.
  shield: ({ level, trim }) =>
    circle(0, 0, 42, level ? shade(trim, 0.2) : C.coin) + canopy(36, PAPER, 8) + circle(0, 0, 8, trim),
}
