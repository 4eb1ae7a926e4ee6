import { type ButtonKind, buttonFace, caption, roundButton } from './blocks'
import { type IconName, icon } from './icons'
import { C, grad, INK, text, textWidth } from './svg'

/** A picture as the tables of this tool describe it. Words in it are written in simplified Chinese. */
export interface Picture {
  width: number
  height: number
  body: string
  /** Nine-slice margins: top, right, bottom, left. */
  grid?: string
}

/** The drawing of each file in the catalogue; for a name with a placeholder, a function of the placeholder's value. */
export type Drawings = Record<string, Picture | ((value: string) => Picture)>

export const picture = (width: number, height: number, body: string, margin?: number | string): Picture => ({
  width,
  height,
  body,
  grid: typeof margin === 'number' ? Array(4).fill(margin).join() : margin,
})

/** An icon alone. */
export const sign = (name: IconName, size = 64) => picture(size, size, icon(name, size / 2, size / 2, size * 0.94))

/** A button. Without words it can be stretched. */
export function button(kind: ButtonKind, width: number, height: number, words = '', size = 40, mark?: IconName) {
  const body = buttonFace(width, height, kind) + (words || mark ? caption(width, height, kind, words, size, mark) : '')
  return picture(width, height, body, words || mark ? undefined : 32)
}
export const round = (d: number, name: IconName, kind: ButtonKind = 'blue') => picture(d, d, roundButton(d, name, kind))

// ---- lettering: words and digits as pictures

/** Colours of letters: from, to, edge. */
const LETTERS = {
  gold: ['#FFF3C0', C.gold, '#8A4A0C'],
  white: ['#FFFFFF', '#D5DEFF', '#2A367C'],
  red: ['#FFD9CF', C.bad, '#7C1F36'],
  green: ['#E9FFDF', C.good, '#1D6A48'],
  blue: ['#E8FAFF', C.energy, '#1C3F86'],
  grey: ['#F2F4FF', '#A5AECB', '#3B4266'],
} as const
type Letters = keyof typeof LETTERS

/** Words with two outlines, their middle at x, y. */
export function lettering(x: number, y: number, words: string, size: number, letters: Letters = 'gold'): string {
  const [from, to, edge] = LETTERS[letters]
  return (
    text(x, y, words, size, INK, { edge: INK, edgeWidth: Math.round(size * 0.3) }) +
    text(x, y, words, size, grad(from, to), { edge, edgeWidth: Math.round(size * 0.13) })
  )
}
/** Words as a picture, large enough for all of their outlines. */
export function words(what: string, size: number, letters?: Letters, taken = textWidth(what, size)): Picture {
  const width = Math.ceil(taken + size * 0.5)
  const height = Math.ceil(size * 1.45)
  return picture(width, height, lettering(width / 2, height / 2, what, size, letters))
}
export const digits =
  (size: number, letters?: Letters) =>
  (digit: string): Picture =>
    words(digit, size, letters)
