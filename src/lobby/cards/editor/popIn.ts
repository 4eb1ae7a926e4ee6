import { type DisplayNode, tweens } from '../../../engine'

const SMALL = 0.8
const POP_MS = 150

/** Lets the buttons of a chosen card pop up. */
export function popIn(buttons: DisplayNode) {
  Object.assign(buttons, { visible: true, scaleX: SMALL, scaleY: SMALL })
  tweens.clear(buttons)
  tweens.to(buttons, { scaleX: 1, scaleY: 1 }, POP_MS, { ease: 'backOut' })
}
