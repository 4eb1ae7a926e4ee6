import { type DisplayNode, timers } from '../../engine'

const DOUBLE_TAP_MS = 400

const wake = (node: DisplayNode) => {
  node.mouseEnabled = true
}

/** Makes a node ignore the second half of a double tap, which is not meant for what the first half has changed. */
export function ignoreSecondTap(node: DisplayNode) {
  node.mouseEnabled = false
  timers.once(DOUBLE_TAP_MS, node, wake, { args: [node] })
}
