import type { DisplayNode } from '../node'
import { tweens } from '../time/tweens'

/** A text that is enlarged less, as by a button that pulses, is sharp enough. */
const LEAST = 1.1
/** Most pixels along each axis, for one of the text in its own size; more would cost too much memory. */
const MOST = 2.5

/**
 * How much larger than in its own size a text is shown. What is just growing counts as if it had its own size already,
 * since panels open so.
 */
export function enlargement(text: DisplayNode): number {
  let scale = 1
  for (let node: DisplayNode | undefined = text; node; node = node.parent) {
    if (!tweens.isMoving(node, 'scaleX')) scale *= Math.abs(node.scaleX)
  }
  return scale > LEAST ? Math.min(scale, MOST) : 1
}

/** Whether a text that was drawn for one enlargement looks right at another. */
export const isSharp = (drawn: number, shown: number) => Math.max(drawn, shown) <= LEAST * Math.min(drawn, shown)
