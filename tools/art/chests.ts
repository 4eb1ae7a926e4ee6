import { type IconName, icon } from './icons'
import { chest } from './icons/screens'
import { at, C, circle, diamond, each, ellipse, glow, INK, path, shade, star, stroke } from './svg'

/** Boxes by what earns them: victory, consolation, adventure, crazy. */
export const BOX = { sl: '#5F8CE8', gl: '#C97F43', mx: '#4FB38A', ky: '#A56BE0' }
export type BoxKind = keyof typeof BOX
const EMBLEM: Record<BoxKind, IconName> = { sl: 'fight', gl: 'heart', mx: 'island', ky: 'flame' }

/** A box some 220 wide around 0, 0, its emblem on the lid. */
export const box = (kind: BoxKind, open = false) =>
  ellipse(0, 96, 120, 20, C.well, 'fill-opacity=".45"') +
  (open ? glow(0, -40, 150, 130, '#FFE9A0', 0.9) : '') +
  at(0, 0, chest(BOX[kind], open), 3.6) +
  (open ? sparkles : icon(EMBLEM[kind], 0, -62, 62))
const sparkles = [
  [-70, -84, 16],
  [58, -104, 20],
  [0, -132, 14],
  [92, -58, 10],
]
  .map(([x, y, r]) => path(star(r, 0.35, 4, x, y), '#FFFFFF', ''))
  .join('')

/** Reward of the bounty: the more wins, the richer the box. */
export function bountyBox(wins: number): string {
  const colour = ['#8A6A50', '#C97F43', '#5F8CE8', '#A56BE0', '#E0912A'][Math.min(4, Math.floor(wins / 3))]
  const size = 2.5 + wins * 0.08
  const gems = each(wins % 3, i => path(diamond(5, 7, i * 34 - 17, 12), [C.bad, C.energy][i], stroke(INK, 2.5)))
  return (
    ellipse(0, size * 26, size * 34, 16, C.well, 'fill-opacity=".45"') +
    (wins > 5 ? glow(0, 0, 130, 120, shade(colour, 0.4), 0.3 + wins * 0.05) : '') +
    at(
      0,
      0,
      chest(colour, wins === 12) + gems + (wins > 8 && wins < 12 ? circle(0, -24, 5, C.coin, stroke(INK, 2.5)) : ''),
      size,
    ) +
    (wins > 9 ? sparkles : '')
  )
}
