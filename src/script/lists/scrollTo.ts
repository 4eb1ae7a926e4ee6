import { doubleTap, type Scroll, tweens } from '../../engine'

const SCROLL_MS = 200

/** Brings what the player has just opened into view. */
export function scrollTo(scroll: Scroll, value: number) {
  scroll.stop()
  doubleTap.changed()
  tweens.to(scroll, { value }, SCROLL_MS, { ease: 'quartOut' })
}
