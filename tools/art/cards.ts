import { paper } from './blocks'
import { icon } from './icons'
import { C, clip, diamond, grad, hex, INK, path, rect, star, stroke } from './svg'

/** Colours of a card by its keyword: light, middle, dark. 1 experience, 2 energy, 3 tactic, 4 rule. */
export const CARD = [
  ['#FFE27A', '#C8921E', '#6B4710'],
  ['#84D5FF', '#2E78D0', '#1C3F86'],
  ['#FFAE98', '#C4513D', '#6F261B'],
  ['#D0A8FF', '#7A4CC8', '#422780'],
]

/** What shines behind a card's picture, since not every eye tells the colours apart: a sun, a gem, a hexagon, a disc. */
const FORMS: ((size: number) => string)[] = [
  size => star(size * 1.1, 0.82, 12),
  size => diamond(size * 1.25, size * 1.15),
  size => hex(size * 1.08),
  size => `M${-size} 0 A${size} ${size} 0 0 0 ${size} 0 A${size} ${size} 0 0 0 ${-size} 0 Z`,
]

/** Upper part of a card's face, 256 x 384: the name stands above 62, the picture between 64 and 200. */
export function upperPlate(keyword: number): string {
  const [light, middle, dark] = CARD[keyword - 1]
  return (
    rect(3, 3, 250, 378, 22, dark, stroke(INK, 5)) +
    rect(8, 8, 240, 368, 18, 'none', stroke(light, 5)) +
    clip(
      12,
      64,
      232,
      136,
      10,
      rect(12, 64, 232, 136, 0, middle, '') +
        `<g transform="translate(128 140)">${[
          [92, 0.35],
          [60, 0.5],
        ]
          .map(([size, opacity]) => path(FORMS[keyword - 1](size), light, `fill-opacity="${opacity}"`))
          .join('')}</g>`,
    ) +
    path('M12 28 C12 18 18 12 28 12 L228 12 C238 12 244 18 244 28 L244 62 L12 62 Z', grad(middle, dark), '')
  )
}
/** Paper for the description, 236 x 170, with a ribbon on its upper edge for the owner's name. */
export function textPlate(keyword: number): string {
  const [light, , dark] = CARD[keyword - 1]
  return `<g transform="translate(0 14)">${paper(236, 170, 16)}</g>${rect(38, 2, 160, 36, 18, dark, stroke(light, 3))}`
}
/** Hexagon for the cost. */
export const costPlate = (r: number) =>
  path(hex(r), grad('#7FD4FF', '#2468C8'), stroke(INK, r * 0.12)) +
  path(hex(r * 0.8), 'none', `${stroke('#D6F3FF', 3)} stroke-opacity=".8"`)

/** Back of a card. Its lines are thick, since the opponent's hand shows it at a fifth of its size. */
export const cardBack = () =>
  rect(5, 5, 246, 374, 24, INK, stroke(INK, 10)) +
  rect(17, 17, 222, 350, 16, grad('#4257B8', '#232E74'), stroke(C.gold, 16)) +
  `<g transform="translate(128 192)">${path(hex(78), C.ground, stroke(C.gold, 14))}</g>` +
  icon('home', 128, 190, 100)

/** Square plate in the colours of a keyword, behind a round or small icon. */
export function keywordPlate(d: number, keyword: number): string {
  const [light, middle, dark] = CARD[keyword - 1]
  const edge = d / 24
  const face = rect(edge, edge, d - 2 * edge, d - 2 * edge, d * 0.19, grad(middle, dark), stroke(light, edge))
  return rect(0, 0, d, d, d * 0.23, INK, '') + face
}
