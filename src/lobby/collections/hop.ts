import { type DisplayNode, tweens } from '../../engine'

const HEIGHT = 10
const HALF_MS = 80

/** What was tapped hops. `rest` is where it stands, since it may be in the air still. */
export function hop(node: DisplayNode, rest: number) {
  const land = () => tweens.to(node, { y: rest }, HALF_MS, { ease: 'quartIn' })
  tweens.clear(node)
  tweens.to(node, { y: rest - HEIGHT }, HALF_MS, { ease: 'cubicOut', done: land })
}
