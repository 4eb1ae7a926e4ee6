import { type DisplayNode, tweens } from '../../engine'

const POP_MS = 250
const APART_MS = 100
/** Not 0, since a snapshot may be taken of a thing while it is small. */
const SMALL = 0.01

/** Lets things pop up one after another, each from its pivot. */
export function popUp(things: readonly DisplayNode[]) {
  for (const [place, thing] of things.entries()) {
    tweens.clear(thing)
    thing.scaleX = thing.scaleY = SMALL
    tweens.to(thing, { scaleX: 1, scaleY: 1 }, POP_MS, { delay: place * APART_MS, ease: 'backOut' })
  }
}
