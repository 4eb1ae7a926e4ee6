/*
 * Draws a night pier split into equal places, each with a lamp above and a pool of light on the
 * planks. `pier` builds view, planks and lights as strings and joins them from back to front.
 * `lamps` uses the same lamp and cone, with a wider reach and a glow.
 */
import { C, circle, clip, dice, each, ellipse, glow, grad, INK, line, path, rect, stroke } from './svg'

/** Background for heroes: a pier at night, with a lamp over each place. */

const lamp = (x: number) =>
  line(`M${x} 0 V34`, INK, 9) +
  path(`M${x - 30} 58 C${x - 26} 30 ${x + 26} 30 ${x + 30} 58 Z`, grad(C.goldLight, C.goldDeep), stroke(INK, 5)) +
  ellipse(x, 60, 20, 8, '#FFF8E0')

/** The light below a lamp, down to `bottom`. */
const cone = (x: number, bottom: number, reach: number) =>
  path(`M${x - 26} 60 L${x + 26} 60 L${x + reach} ${bottom} L${x - reach} ${bottom} Z`, '#FFE9A0', 'fill-opacity=".2"')

/** Lamps with their light and without the pier, to hang in front of a list. */
export const lamps = (places: number[], height: number) =>
  places.map(x => glow(x, 66, 100, 84, '#FFE9A0', 0.7) + cone(x, height, 130) + lamp(x)).join('')

export function pier(w: number, h: number, places: number): string {
  const roll = dice(5)
  // With w = 900 and 3 places a bay is 300: lamps hang at 150, 450 and 750, and bars stand at 300
  // and 600. `places` must be at least 1.
  const bay = w / places
  const floor = h - 112
  const middles = Array.from({ length: places }, (_, i) => bay * (i + 0.5))
  const stars = each(34, () => {
    const [x, y, r, opacity] = [roll() * w, roll() * 150, 1.5 + roll() * 2, 0.3 + roll() * 0.5]
    return circle(Math.round(x), Math.round(y), +r.toFixed(1), '#FFFFFF', `fill-opacity="${opacity.toFixed(2)}"`)
  })
  const view =
    rect(0, 0, w, h, 0, grad('#1B2468', '#5A52BE'), '') +
    stars +
    glow(w * 0.8, 110, 150, 150, '#C9B8FF', 0.5) +
    circle(w * 0.8, 110, 58, grad('#FFF4CF', '#F3C98F'), '') +
    path(
      `M-10 ${floor - 70} C80 ${floor - 140} 170 ${floor - 150} 280 ${floor - 84} C340 ${floor - 60} 380 ${floor - 60} 420 ${floor - 64} V${floor} H-10 Z`,
      '#20256C',
      '',
    ) +
    rect(0, floor - 66, w, 90, 0, grad('#3F56B8', '#27347C'), '')
  // The joints fan out from the middle: those at 0 and w on the far edge end at -0.25w and 1.25w
  // at the bottom, which gives the planks depth. `clip` cuts off what overshoots.
  const planks =
    rect(-6, floor, w + 12, 130, 0, grad('#C08A52', '#7A4A38'), stroke(INK, 6)) +
    each(11, i => line(`M${(i / 10) * w} ${floor + 3} L${w / 2 + (i / 10 - 0.5) * w * 1.5} ${h}`, '#8A5A3A', 4))
  const lights = middles.map(x => cone(x, h - 52, 92) + ellipse(x, h - 56, 84, 26, '#FFE9A0', 'fill-opacity=".5"'))
  const bars = each(places - 1, i => {
    const bar = `M${bay * (i + 1)} 10 V${h - 10}`
    return line(bar, INK, 9) + line(bar, C.gold, 3)
  })
  // The bars come after the clipped scene and the frame, so they lie over both.
  return (
    clip(0, 0, w, h, 24, view + planks + lights.join('') + middles.map(lamp).join('')) +
    rect(4, 4, w - 8, h - 8, 22, 'none', stroke(C.goldEdge, 8)) +
    rect(5, 5, w - 10, h - 10, 21, 'none', stroke(C.goldLight, 4)) +
    bars
  )
}
