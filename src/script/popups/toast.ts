import { type DisplayNode, type Label, type Picture, tweens } from '../../engine'
import { BaseScene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'

const UP_MS = 100
const SHOW_MS = 1500
const HIDE_MS = 100

const BLACK = '#0'
/** Margin of the paper around its text. */
const MARGIN = 52
const NARROWEST = 400

/** Lets the content of a toast rise and fade in. */
export function rise(content: DisplayNode, from: number, ms = UP_MS, done?: () => void) {
  content.y = from
  content.alpha = 0
  tweens.to(content, { y: 0, alpha: 1 }, ms, { done })
}

/** Lets the content of a toast rise and fade in, and fade out after a while. */
export function riseAndFade(content: DisplayNode, from: number, done: () => void) {
  rise(content, from, UP_MS, () => tweens.to(content, { alpha: 0 }, HIDE_MS, { delay: SHOW_MS, done }))
}

/** Height of a panel's title, which stands at the panel's upper edge. */
const TITLE = 88
const GAP = 12
/** Layers of panels. */
const PANELS = /^(panel|app)/

/** Upper edge of a screen when its opening animation is over. */
const topOf = ({ params, pivotY, y }: BaseScene) => y - pivotY * params.scaleY

/** Moves a toast above the title of the open panel if its paper would hide the title. */
export function keepOffTitle(toast: BaseScene, paper: Picture) {
  const panels = sceneLayer.layers.filter(({ name }) => PANELS.test(name)).flatMap(({ c }) => c.children)
  const panel = panels.findLast(view => view instanceof BaseScene)
  if (!panel) return
  const { scaleY } = toast.params
  const title = topOf(panel as BaseScene)
  const top = topOf(toast) + (paper.y - paper.height * paper.anchorY) * scaleY
  const bottom = top + paper.height * scaleY
  if (bottom > title && top < title + TITLE * scaleY) toast.y -= bottom + GAP - title
}

/** Writes a message in a colour, and fits the paper to it. */
export function write({ bg, txt_tips }: { bg: Picture; txt_tips: Label }, text: string, color = BLACK) {
  Object.assign(txt_tips, { text, color })
  bg.width = Math.max(txt_tips.textWidth + 2 * MARGIN, NARROWEST)
  bg.height = txt_tips.textHeight + MARGIN
}
