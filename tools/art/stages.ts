/*
 * Builds backdrops as SVG text for a panel of the size that the caller gives. Each scene is joined
 * from back to front, since later shapes cover earlier ones, and most of it goes through `within`,
 * which clips it and then lays the ink frame over the cut edge. Shapes may therefore run past the
 * panel. Some measures follow the width and height while others are fixed, so a very different
 * size changes the composition.
 */
import { fadingRays } from './lights'
import { glints, moonDisc, stars } from './scenery'
import { at, C, clip, dice, each, ellipse, glow, grad, INK, line, path, QUALITY, rect, shade, stroke } from './svg'

/** Stages within panels, on which a hero, a figure or a rune stands. */

const within = (w: number, h: number, r: number, scene: string) =>
  clip(3, 3, w - 6, h - 6, r, scene) + rect(3, 3, w - 6, h - 6, r, 'none', stroke(INK, 6))

/** Night sea with a large moon behind the hero. */
export function moonlitSea(w: number, h: number, moon: [x: number, y: number, r: number], horizon: number): string {
  // The fixed seed gives the same sky on every run. Stars and glints share this one sequence, so
  // another number of stars can also move the glints.
  const roll = dice(13)
  const [x] = moon
  // The foot lies 6 below the horizon, where the sea painted later hides it. The curve reaches
  // only three quarters of the way to its control points: a height of 90 rises about 66 above the
  // horizon.
  const island = (at: number, width: number, height: number) =>
    path(
      `M${at} ${horizon + 6} C${at + width * 0.3} ${horizon - height} ${at + width * 0.7} ${horizon - height} ${at + width} ${horizon + 6} Z`,
      '#20256C',
      '',
    )
  return within(
    w,
    h,
    26,
    rect(0, 0, w, horizon + 4, 0, grad('#1A1F66', '#6A5CC8'), '') +
      stars(roll, 44, w, horizon * 0.8, 0.5) +
      moonDisc(...moon) +
      island(-40, 330, 90) +
      island(w - 400, 480, 130) +
      rect(0, horizon, w, h - horizon, 0, grad('#4A5FC8', '#1B2566'), '') +
      glints(roll, x, horizon, 16),
  )
}

/** A theatre with its curtains open. */
export function theatre(w: number, h: number): string {
  const dark = '#5A1638'
  // Each fold hangs 40 further in than the last, but its foot is drawn back by 16 per fold, which
  // gathers the curtain to the side: fold 4 starts at 160 and its foot at 100.
  const fold = (i: number) => {
    const x = i * 40
    const lean = i * -16
    const d = `M${x} 0 L${x + 44} 0 C${x + 40 + lean} ${h * 0.5} ${x + 34 + lean} ${h * 0.8} ${x + 50 + lean} ${h} L${x + 4 + lean} ${h} C${x - 4 + lean} ${h * 0.7} ${x + lean / 2} ${h * 0.4} ${x} 0 Z`
    return path(d, grad('#E0567E', '#8C2452'), stroke(dark, 4))
  }
  // Innermost fold first, so that each outer one overlaps its neighbour. The right curtain is this
  // same text mirrored at the right edge.
  const curtain = each(5, i => fold(4 - i))
  // One of seven scallops, widened by 2 on both sides so that neighbours overlap without a gap.
  const valance = (i: number) => {
    const [left, right] = [(i * w) / 7 - 2, ((i + 1) * w) / 7 + 2]
    return path(
      `M${left} 0 L${right} 0 C${right} 84 ${left} 84 ${left} 0 Z`,
      grad('#F06C92', '#A62E5E'),
      stroke(dark, 5),
    )
  }
  // The boards run from the bottom edge to this line, where they are drawn in to 70% of their
  // distance from the middle: with a width of 800, the first goes from 0 to 120.
  const floor = h - 96
  return within(
    w,
    h,
    26,
    rect(0, 0, w, h, 0, grad('#4A2A86', '#2A1A5E'), '') +
      path(
        `M${w / 2 - 90} -40 L${w / 2 + 90} -40 L${w / 2 + 400} ${h} L${w / 2 - 400} ${h} Z`,
        '#FFF0C0',
        'fill-opacity=".2"',
      ) +
      glow(w / 2, h * 0.45, 420, 420, '#FFE3A0', 0.85) +
      rect(0, floor, w, 100, 0, grad('#B9794A', '#6E4540'), '') +
      each(9, i => line(`M${(i * w) / 8} ${h} L${w / 2 + ((i * w) / 8 - w / 2) * 0.7} ${floor}`, '#5A3838', 4)) +
      ellipse(w / 2, h - 46, 330, 44, '#FFE9B0', 'fill-opacity=".6"') +
      curtain +
      at(w, 0, curtain, [-1, 1]) +
      each(7, valance) +
      line(`M0 6 H${w}`, C.gold, 12),
  )
}

/** Five lit lanes for the figures of a hero, each in the colour of its level. */
export function levelLanes(w: number, h: number): string {
  // Lanes share the width, but a pedestal is 168 wide in any case, so below a width of 840 it
  // reaches into the lanes beside it.
  const step = w / 5
  const lane = (i: number) => {
    // Lane 0 has the colour of quality 1; the sixth colour isn't used here.
    const colour = QUALITY[i]
    const x = (i + 0.5) * step
    return (
      rect(i * step, 0, step + 1, h, 0, grad(shade(colour, -0.42), shade(colour, -0.02)), '') +
      path(`M${x - 26} 0 L${x + 26} 0 L${x + 82} ${h - 30} L${x - 82} ${h - 30} Z`, '#FFFFFF', 'fill-opacity=".16"') +
      ellipse(x, h - 30, 84, 20, shade(colour, -0.45)) +
      ellipse(x, h - 36, 80, 18, shade(colour, 0.45))
    )
  }
  return (
    within(w, h, 24, each(5, lane) + each(4, i => line(`M${(i + 1) * step} 0 V${h}`, INK, 4))) +
    rect(8, 8, w - 16, h - 16, 20, 'none', `${stroke('#FFFFFF', 3)} stroke-opacity=".25"`)
  )
}

/** Altar lit from within, 430 x 140 around the middle of its top. */
export const altar =
  path('M-168 0 L168 0 L212 88 L-212 88 Z', grad('#5466BE', '#27347C')) +
  ellipse(0, 0, 200, 46, '#8FA2E8', stroke(INK, 5)) +
  ellipse(0, -2, 164, 32, shade('#55C8FF', 0.5), '') +
  ellipse(0, -2, 110, 20, '#FFFFFF', 'fill-opacity=".8"')

/** An arch with an altar. The rune floats above that, in the middle of the width and at 0.42 of the height. */
export function runeNiche(w: number, h: number): string {
  // Glow and rays are centred on this point, so a rune placed elsewhere would lose its light. The
  // altar stands lower, at 0.72 of the height, and isn't scaled to the panel.
  const [x, y] = [w / 2, h * 0.42]
  return (
    within(
      w,
      h,
      28,
      rect(0, 0, w, h, 0, grad('#26317F', '#121846'), '') +
        path(
          `M${w * 0.14} ${h + 9} L${w * 0.14} ${h * 0.42} C${w * 0.14} ${h * -0.08} ${w * 0.86} ${h * -0.08} ${w * 0.86} ${h * 0.42} L${w * 0.86} ${h + 9} Z`,
          '#1A2263',
          stroke(C.raised, 8),
        ) +
        glow(x, y, w * 0.36, h * 0.5, '#39D0D8', 0.8) +
        at(x, y, fadingRays(h * 0.62, '#FFFFFF', 16, 0.35, 13)) +
        at(x, h * 0.72, altar),
    ) + rect(9, 9, w - 18, h - 18, 23, 'none', stroke(C.line, 4))
  )
}
