/*
 * Draws treasure chests as strings of SVG around 0, 0. Both `bareBox` and `bountyBox` pass
 * colours, an open flag and an emblem to `chest`; `box` puts light behind the result and, when
 * open, sparkles in front. What is joined later is painted on top.
 */
import { type IconName, icon } from './icons'
import { at, C, circle, diamond, each, ellipse, glow, grad, INK, line, path, rect, shade, star, stroke } from './svg'

const edge = stroke(INK, 7)
const sparkles = [
  [-76, -92, 16],
  [62, -112, 20],
  [-6, -138, 14],
  [98, -62, 10],
]
  .map(([x, y, r]) => path(star(r, 0.35, 4, x, y), '#FFFFFF', ''))
  .join('')

/** A wooden box with metal bands around 0, 0, some 220 wide and 190 high, its emblem on the lid. */
function chest(colour: string, metal: string, open: boolean, emblem = ''): string {
  const [light, dark] = [shade(colour, 0.2), shade(colour, -0.22)]
  const bands = (y: number, h: number) =>
    [-74, 46].map(x => rect(x, y, 28, h, 0, grad(shade(metal, 0.35), metal), stroke(INK, 5))).join('')
  const coins = each(7, i => {
    // The seven coins form a heap: the outer ones lie at x -72 and 72, y -26, the middle one at 0,
    // -59.
    const [x, y] = [(i - 3) * 24, -26 - (3 - Math.abs(i - 3)) * 11]
    return circle(x, y, 19, C.coin, stroke(C.coinLow, 5)) + path(diamond(5, 7, x, y), '#FFF0B0', '')
  })
  // An open lid shows coins and leaves the emblem out, even if one is passed.
  const lid = open
    ? path('M-98 -46 C-112 -150 112 -150 98 -46 Z', dark, edge) +
      path('M-84 -46 C-94 -128 94 -128 84 -46 Z', shade(colour, -0.5), '') +
      path('M-98 -46 L98 -46 L100 0 L-100 0 Z', shade(colour, -0.5), edge) +
      coins
    : path('M-104 -8 C-108 -108 108 -108 104 -8 Z', light, edge) +
      line('M-92 -42 C-60 -50 60 -50 92 -42', dark, 4) +
      [-1, 1]
        .map(side =>
          at(0, 0, path('M46 -78 L74 -68 L74 -8 L46 -8 Z', grad(shade(metal, 0.35), metal), stroke(INK, 5)), [side, 1]),
        )
        .join('') +
      emblem
  const body =
    rect(-104, -12, 208, 104, 14, colour, edge) +
    line('M-92 24 H92 M-92 58 H92', dark, 4) +
    bands(-9, 98) +
    [-60, 60].map(x => circle(x, 8, 4, INK, '') + circle(x, 74, 4, INK, '')).join('')
  const lock =
    rect(-24, -32, 48, 58, 12, grad(shade(metal, 0.35), metal), stroke(INK, 6)) +
    circle(0, -8, 7, INK, '') +
    line('M0 -6 L0 9', INK, 7)
  // The body hides the lower edge of the lid and coins, and the lock covers the seam, so this
  // order matters.
  return lid + body + lock
}

/** Boxes by what earns them: victory, consolation, adventure, crazy. */
const BOX = { sl: '#5F8CE8', gl: '#C97F43', mx: '#4FB38A', ky: '#A56BE0' }
export type BoxKind = keyof typeof BOX
const EMBLEM: Record<BoxKind, IconName> = { sl: 'fight', gl: 'heart', mx: 'island', ky: 'flame' }

/** The box alone, without its surroundings. */
export const bareBox = (kind: BoxKind, open = false) => chest(BOX[kind], C.gold, open, icon(EMBLEM[kind], 0, -58, 42))
/** The light behind a box. */
export const boxGround = (open = false) =>
  ellipse(0, 94, 124, 18, C.well, 'fill-opacity=".45"') + (open ? glow(0, -40, 150, 130, '#FFE9A0', 0.9) : '')
export const box = (kind: BoxKind, open = false) => boxGround(open) + bareBox(kind, open) + (open ? sparkles : '')

/** Box with the reward of the bounty: the more wins, the richer it looks. */
export function bountyBox(wins: number): string {
  // Three wins make a step: 7 wins give step 2. The limit keeps the index inside the five colours.
  const step = Math.min(4, Math.floor(wins / 3))
  const colour = ['#8A6A50', '#C97F43', '#5F8CE8', '#A56BE0', '#E2504E'][step]
  // Wins within the step appear as gems at x -92 and 92: none at 6, one at 7, two at 8.
  const gems = each(wins % 3, i => path(diamond(9, 13, i * 184 - 92, 41), [C.bad, C.energy][i], stroke(INK, 4)))
  // The scale grows from 0.66 without a win to 1.02 at 12, the one count that opens the box and
  // thereby drops the crown.
  return at(
    0,
    0,
    ellipse(0, 94, 124, 18, C.well, 'fill-opacity=".45"') +
      (wins > 5 ? glow(0, 0, 150, 140, shade(colour, 0.4), 0.3 + wins * 0.05) : '') +
      chest(colour, step ? C.gold : '#9FB0CE', wins === 12, step > 2 ? icon('crown', 0, -56, 42) : '') +
      gems +
      (wins > 9 ? sparkles : ''),
    0.66 + wins * 0.03,
  )
}
