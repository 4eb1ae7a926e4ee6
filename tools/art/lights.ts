import { at, C, clip, diamond, dice, each, fade, glow, halo, line, path, rise, shade, star, stroke, turn } from './svg'

/** Light effects, frame by frame: rings, streaks and diamonds with a white core. All stand around 0, 0. */

const ring = (r: number, colour: string, width: number, opacity = 1, rest = '') =>
  `<circle r="${r.toFixed(1)}" fill="none" stroke="${colour}" stroke-width="${width.toFixed(1)}" stroke-opacity="${opacity.toFixed(2)}" ${rest}/>`
const ray = (from: number, to: number, width: number, colour: string) =>
  path(
    `M0 ${-from} L${width} ${-(from + (to - from) * 0.3)} L0 ${-to} L${-width} ${-(from + (to - from) * 0.3)} Z`,
    colour,
    '',
  )

const core = (r: number) => glow(0, 0, r, r, '#FFFFFF', 1) + glow(0, 0, r * 0.7, r * 0.7, '#FFFFFF', 1)

/** A flash: light gathers until `peak`, then scatters. `time` runs from 0 to 1, `r` is the room around the centre. */
export function burst(r: number, time: number, colour: string = C.gold, peak = 0.45): string {
  const light = shade(colour, 0.6)
  if (time < peak) {
    const k = time / peak
    const sparks = each(8, i =>
      turn(i * 45 + k * 40, at(0, -r * (0.95 - 0.6 * k), path(diamond(4 + 3 * k, 9 + 6 * k), light, ''))),
    )
    return (
      glow(0, 0, r * (0.3 + 0.7 * k), r * (0.3 + 0.7 * k), colour, 0.3 + 0.6 * k) +
      ring(r * (0.9 - 0.45 * k), light, 3 + 5 * k, 0.4 + 0.6 * k) +
      sparks +
      core(r * (0.12 + 0.4 * k))
    )
  }
  const k = (time - peak) / (1 - peak)
  const rest = 1 - k
  const scattered = each(10, i =>
    turn(
      i * 36 + (i % 2) * 12,
      at(0, -r * (0.35 + 0.52 * k), path(diamond(8 * rest + 1, 15 * rest + 2), i % 2 ? light : '#FFFFFF', '')),
    ),
  )
  return (
    glow(0, 0, r, r, colour, rest) +
    fade(
      rest,
      each(12, i => turn(i * 30, ray(r * 0.2, r * (i % 2 ? 0.7 : 0.96), 7, light))),
    ) +
    ring(r * (0.4 + 0.5 * k), '#FFFFFF', 12 * rest + 1, rest) +
    ring(r * (0.3 + 0.42 * k), colour, 8 * rest + 1, rest) +
    scattered +
    fade(rest, core(r * (0.2 + 0.4 * rest)))
  )
}

/** Light that fades with the distance, straight up from 0, 0. */
export const beam = (reach: number, width: number, opacity = 1) =>
  path(`M${-width} ${-reach} L${width} ${-reach} L0 0 Z`, rise('#FFE9A0'), `fill-opacity="${opacity.toFixed(2)}"`)

/** Broad soft beams behind something precious. */
export const beams = (r: number, colour: string, count = 12, angle = 0) =>
  glow(0, 0, r, r, colour, 0.75) +
  fade(
    0.5,
    each(count, i =>
      turn(
        (i * 360) / count + angle,
        path(`M0 0 L${-r * 0.11} ${-r * 0.9} L${r * 0.11} ${-r * 0.9} Z`, rise(colour), ''),
      ),
    ),
  ) +
  glow(0, 0, r * 0.55, r * 0.55, '#FFFFFF', 0.55)

/** Rays that fade towards their ends, so that they need no frame. They form one shape, with one round gradient. */
export function fadingRays(r: number, colour: string, count: number, opacity: number, angle = 0): string {
  const end = (degrees: number) => {
    const a = (degrees * Math.PI) / 180
    return `${(Math.sin(a) * r).toFixed(1)} ${(-Math.cos(a) * r).toFixed(1)}`
  }
  const half = 90 / count
  const rays = each(count, i => {
    const middle = (i * 360) / count + angle
    return `M0 0 L${end(middle - half)} L${end(middle + half)} Z`
  })
  return fade(opacity, path(rays, halo(colour), ''))
}

/** Bright scraps in a wide ring. */
export function confetti(count: number): string {
  const roll = dice(3)
  const colours = ['#FFFFFF', C.goldLight, C.gold, '#FF8FB0', '#8FE3FF']
  return each(count, i => {
    const angle = roll() * Math.PI * 2
    const distance = 230 + roll() * 250
    const size = 9 + roll() * 12
    const scrap = i % 3 ? diamond(size * 0.65, size) : star(size)
    const place = [Math.cos(angle), Math.sin(angle)].map(n => Math.round(n * distance))
    return at(place[0], place[1], path(scrap, colours[i % 5], ''), 1, Math.round(roll() * 90))
  })
}

/** Light that runs around a square place; `time` goes from 0 to 1 for one turn. */
export function running(d: number, time: number, colour: string = C.gold): string {
  const side = d - 24
  const length = side * 4 - 30
  const dashes = (share: number) =>
    `stroke-dasharray="${(length * share).toFixed(1)} ${(length * (0.5 - share)).toFixed(1)}" stroke-dashoffset="${(-length * time).toFixed(1)}"`
  const frame = (width: number, paint: string, dash: string) =>
    `<rect x="${-side / 2}" y="${-side / 2}" width="${side}" height="${side}" rx="${side * 0.17}" fill="none" ${stroke(paint, width)} ${dash}/>`
  return (
    fade(0.35, frame(9, colour, '')) + fade(0.6, frame(14, colour, dashes(0.2))) + frame(6, '#FFFFFF', dashes(0.14))
  )
}

/** Ring, as on water, at the place where a finger taps. */
export const ripple = (r: number, time: number, colour = '#FFF0B0') =>
  ring(r * (0.2 + 0.7 * time), colour, 9 * (1 - time) + 2, 1 - time * 0.85) +
  ring(r * (0.05 + 0.5 * time), '#FFFFFF', 5 * (1 - time) + 1, 1 - time * 0.9)

/** Chain lightning from left to right, w x h from 0, 0. */
export function chain(w: number, h: number, frame: number, colour: string): string {
  const roll = dice(frame * 97 + 11)
  const zigzag = (swing: number) => {
    const steps = Array.from(
      { length: 8 },
      (_, i) => `${((w / 9) * (i + 1)).toFixed(0)} ${(h / 2 + (roll() - 0.5) * h * swing).toFixed(0)}`,
    )
    return `M2 ${h / 2} L${steps.join(' L')} L${w - 2} ${h / 2}`
  }
  const main = zigzag(0.62)
  return (
    fade(0.35, line(main, colour, 16)) +
    line(main, colour, 8) +
    fade(0.8, line(zigzag(0.9), shade(colour, 0.3), 3)) +
    line(main, '#FFFFFF', 3.5) +
    each(4, () =>
      path(star(5 + roll() * 5, 0.3, 4, w * (0.1 + 0.8 * roll()), h * (0.15 + 0.7 * roll())), '#FFFFFF', ''),
    )
  )
}

/** Light that rises around a hero and fades upwards and sideways. One half is drawn behind the hero, one in front. */
export function column(w: number, h: number, colour: string, front: boolean): string {
  const [left, right, low] = [w * 0.06, w * 0.94, h - w * 0.2]
  const [rx, ry] = [w * 0.44, w * 0.15]
  const rim = `${rx} ${ry} 0 0 ${front ? 0 : 1} ${right} ${low}`
  const light = glow(w / 2, low, rx, low, colour, 1) + glow(w / 2, low, rx, low * 0.8, shade(colour, 0.4), 0.7)
  const shaft = clip(left, -rx, 2 * rx, low + ry + rx, rx, light)
  const motes = each(front ? 5 : 6, i =>
    path(
      diamond(5, 11, w * (0.18 + 0.128 * i), h * (front ? 0.64 - 0.1 * (i % 3) : 0.25 + 0.12 * (i % 3))),
      shade(colour, 0.6),
      '',
    ),
  )
  return (
    (front ? '' : shaft) +
    line(`M${left} ${low} A${rim}`, shade(colour, 0.5), 7) +
    line(`M${left} ${low} A${rim}`, '#FFFFFF', 3) +
    motes
  )
}

/** Clear rays on the night: violet haze, pale wedges that fade outwards, a warm core. */
export const rays = (r: number, count = 16) =>
  glow(0, 0, r, r, '#8F7BFF', 0.6) +
  each(count, i =>
    turn(
      (i * 360) / count + 6,
      path(`M0 0 L${-r * 0.085} ${-r} L${r * 0.085} ${-r} Z`, rise('#FFF6D8'), 'fill-opacity=".42"'),
    ),
  ) +
  glow(0, 0, r * 0.6, r * 0.6, '#FFE7A8', 0.9)
