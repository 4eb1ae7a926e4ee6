import { type DisplayNode, type Label, type Picture, tweens } from '../../engine'

const UP_MS = 100
const SHOW_MS = 1500
const HIDE_MS = 100

const BLACK = '#0'
/** Of the paper around its text. */
const MARGIN = 52
const NARROWEST = 400

/** Lets the content of a toast rise and come to light. */
export function rise(content: DisplayNode, from: number, ms = UP_MS, done?: () => void) {
  content.y = from
  content.alpha = 0
  tweens.to(content, { y: 0, alpha: 1 }, ms, { done })
}

/** The same, and after a while it fades. */
export function riseAndFade(content: DisplayNode, from: number, done: () => void) {
  rise(content, from, UP_MS, () => tweens.to(content, { alpha: 0 }, HIDE_MS, { delay: SHOW_MS, done }))
}

/** Writes a message in its colour, on paper that is as large as the message wants. */
export function write({ bg, txt_tips }: { bg: Picture; txt_tips: Label }, text: string, color = BLACK) {
  Object.assign(txt_tips, { text, color })
  bg.width = Math.max(txt_tips.textWidth + 2 * MARGIN, NARROWEST)
  bg.height = txt_tips.textHeight + MARGIN
}
