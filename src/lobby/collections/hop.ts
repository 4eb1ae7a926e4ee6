import { type DisplayNode, tweens } from '../../engine'

const HEIGHT = 10
const HALF_MS = 80

/** Lets a tapped node hop. `rest` is where it stands, since it may still be in the air. */
export function hop(node: DisplayNode, rest: number) {
  const land = () => tweens.to(node, { y: rest }, HALF_MS, { ease: 'quartIn' })
  tweens.clear(node)
  tweens.to(node, { y: rest - HEIGHT }, HALF_MS, { ease: 'cubicOut', done: land })
}
