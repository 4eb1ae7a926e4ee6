import { type DisplayNode, timers } from '../../engine'

const DOUBLE_TAP_MS = 400

const wake = (node: DisplayNode) => {
  node.mouseEnabled = true
}

/** The second tap of two quick ones is not meant for what the first one has brought there. */
export function ignoreSecondTap(node: DisplayNode) {
  node.mouseEnabled = false
  timers.once(DOUBLE_TAP_MS, node, wake, { args: [node] })
}
