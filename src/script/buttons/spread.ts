import type { DisplayNode } from '../../engine'

/**
 * Lets a button also take the taps on all of what it stands in, such as a cell that looks like one button. Not for a
 * button that spends something at once, unless the next tap gives it back.
 */
export function spread(button: DisplayNode) {
  const { x, y, width, height } = button.bounds()
  const { width: w = 0, height: h = 0 } = button.parent ?? {}
  button.hitArea = [
    { x: 0, y: 0, width, height },
    { x: -x, y: -y, width: w, height: h },
  ]
}
