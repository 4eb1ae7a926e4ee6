import { figure } from '../figures/portrait'
import { type BoxKind, box } from './chests'
import { type IconName, icon } from './icons'
import { demon, halo, pupils, statue } from './idols'
import { rays } from './lights'
import { at, C, circle, clip, dice, each, ellipse, glow, grad, INK, path, rect, shade, stroke } from './svg'

/**
 * Events of the adventure are shown on postcards with an islet: 1032 x 456, of which the upper 56 are left free for
 * things that rise above the frame. What stands on the islet is a picture of its own, 420 x 420 at 0, 36. The rest is
 * room for words and buttons.
 */

/** The sky from top to bottom, and the light in which the islet stands. */
const SKIES = {
  fight: ['#3A1C4E', '#8C2F52', '#FFB07A'],
  doom: ['#3A1030', '#A83048', '#FF8A6E'],
  wish: ['#1B2A70', '#3D5BB8', '#FFE9A0'],
  treasure: ['#2C1E66', '#6A45B0', '#C79BFF'],
  shore: ['#123A5E', '#2FA58B', '#9FF0C0'],
  market: ['#33275E', '#8A5F5A', '#FFD8A0'],
} as const
export type Sky = keyof typeof SKIES
export const skies = Object.keys(SKIES) as Sky[]

const FRAME = 400
const HEADROOM = 56

/** The card with its empty islet. */
export function postcard(sky: Sky): string {
  const [top, low, light] = SKIES[sky]
  const roll = dice(skies.indexOf(sky) + 3)
  const stars = each(24, () =>
    circle(
      Math.round(roll() * 1032),
      Math.round(roll() * 180),
      +(1.5 + roll() * 2).toFixed(1),
      '#FFFFFF',
      `fill-opacity="${(0.2 + roll() * 0.5).toFixed(2)}"`,
    ),
  )
  const glints = each(9, i =>
    ellipse(
      Math.round(60 + roll() * 960),
      332 + i * 7,
      Math.round(18 + roll() * 40),
      3,
      '#DDE6FF',
      'fill-opacity=".3"',
    ),
  )
  const islet =
    ellipse(210, 354, 196, 46, C.well, 'fill-opacity=".4"') +
    ellipse(210, 344, 184, 44, '#E9C98A', stroke(INK, 6)) +
    ellipse(210, 336, 156, 32, '#74B98A')
  const view =
    rect(0, 0, 1032, FRAME, 0, grad(top, low), '') +
    stars +
    at(210, 216, glow(0, 0, 300, 300, light, 0.5) + rays(300, 14) + glow(0, 0, 240, 240, light, 0.6)) +
    rect(0, 318, 1032, 90, 0, shade(top, -0.15), '') +
    glints +
    islet
  return at(
    0,
    HEADROOM,
    rect(3, 3, 1026, FRAME - 6, 34, INK, '') +
      clip(8, 8, 1016, FRAME - 16, 30, view) +
      rect(12, 12, 1008, FRAME - 24, 26, 'none', `${stroke(light, 5)} stroke-opacity=".75"`),
  )
}

// ---- what stands on the islets, around the middle of the ground

/** Three opponents; the one in the middle leads them. */
const gang = (left: number, right: number, leader: number, size: number, crown = '') =>
  at(-100, -6, figure(left), 0.97) + at(106, -6, figure(right), 0.97) + at(0, 8, figure(leader), size) + crown

export const rivals = gang(120901, 130501, 130901, 1.3)
export const chief = gang(130601, 130501, 120401, 1.45)
export const tyrant = gang(130601, 120901, 130901, 1.45, icon('crown', 0, -306, 110))

/** Places a drawing on the islet. */
export const onIslet = (art: string) => at(210, 358, art)

export const chest = (kind: BoxKind, open = false) => at(0, -96, box(kind, open), 1.12)
export const sign = (name: IconName) => ellipse(0, 6, 96, 20, C.well, 'fill-opacity=".35"') + icon(name, 0, -108, 230)
export const wishes = at(0, -128, statue + halo, 0.44)
export const pact = at(0, -104, demon + pupils, 0.62)

/** A stall with an awning, and its goods on the counter. */
export const stall = (colour: string, goods: IconName) =>
  rect(-118, -196, 236, 190, 8, grad(shade(colour, -0.45), shade(colour, -0.6)), stroke(INK, 7)) +
  glow(0, -120, 110, 90, '#FFD873', 0.7) +
  icon(goods, 0, -116, 132) +
  rect(-134, -58, 268, 62, 12, grad('#F0C58A', '#A86A3C'), stroke(INK, 7)) +
  each(6, i =>
    path(
      `M${-150 + i * 50} -252 H${-100 + i * 50} V-196 C${-100 + i * 50} -166 ${-150 + i * 50} -166 ${-150 + i * 50} -196 Z`,
      i % 2 ? '#FFF3DC' : colour,
      stroke(INK, 6),
    ),
  )
