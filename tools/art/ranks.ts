/*
 * Draws the badge of a rank from its two metal colours, with wings, stars and a crown that depend
 * on its place in METAL.
 */
import { icon } from './icons'
import { at, both, C, each, grad, hex, INK, path, shade, star, stroke } from './svg'

/** Metals of the ranks, from the lowest to the highest: light, dark. */
const METAL: Record<string, [string, string]> = {
  clay: ['#D08A5E', '#7A3F26'],
  iron: ['#A9B4CC', '#47527A'],
  brass: ['#FFD25E', '#B06A14'],
  silver: ['#EDF2FF', '#7A88B4'],
  violet: ['#C79BFF', '#5F35A8'],
  platinum: ['#7FE3D2', '#1F7C7C'],
  diamond: ['#8FCBFF', '#2A5FD0'],
  master: ['#FF9AB4', '#A32A5C'],
  grand: ['#FFA057', '#A83218'],
  legend: ['#FFF0A8', '#D9781A'],
}
/**
 * Follows the order in which METAL lists its keys, so moving an entry can change the wings and
 * stars of others.
 */
export const RANKS = Object.keys(METAL)

/** Badge of a rank around 0, 0, some 280 x 240: each third step has one wing and one star more. */
export function rank(name: string, stars = true): string {
  const [light, dark] = METAL[name]
  // Clay, iron and brass give 1, silver 2, diamond 3 and legend alone 4, where a crown stands in
  // for a fourth wing.
  const step = Math.floor(RANKS.indexOf(name) / 3) + 1
  const wing = (i: number) => {
    const [x, y] = [134 - i * 14, i * 28]
    return path(
      `M40 ${y - 30} C80 ${y - 74} ${x - 18} ${y - 66} ${x} ${y - 84} C${x + 2} ${y - 30} ${x - 34} ${y + 14} 44 ${y + 20} Z`,
      i % 2 ? dark : shade(light, 0.2),
      stroke(INK, 5),
    )
  }
  // Runs from the lowest feather up to number 0, the widest, so that each upper one lies over the
  // one below.
  const wings = each(Math.min(step, 3), i => wing(Math.min(step, 3) - 1 - i))
  return (
    both(wings) +
    (step > 3 ? path('M-36 -78 L-48 -114 L-18 -98 L0 -122 L18 -98 L48 -114 L36 -78 Z', C.gold, stroke(INK, 6)) : '') +
    path(hex(92), dark, stroke(INK, 7)) +
    path(hex(76), grad(shade(light, 0.35), light), '') +
    path(hex(56), shade(dark, -0.35), stroke(dark, 4)) +
    icon('home', 0, -2, 86) +
    each(stars ? step : 0, i => at((i - (step - 1) / 2) * 40, 92, path(star(23, 0.5), C.gold, stroke(INK, 5))))
  )
}
