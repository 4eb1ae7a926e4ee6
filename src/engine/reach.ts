import { around, corners, type Point } from './geometry'
import type { DisplayNode } from './node'

/** Fingers are broad, so a node takes taps in at least a square of this size, in design units. */
const REACH = 88

const onStage = (node: DisplayNode) => {
  const { width, height } = node
  return around(corners({ x: 0, y: 0, width, height }).map(point => node.toStage(point)))
}

/** How far a node that is smaller than a finger lies from the point, if the finger covers both. */
function distance(node: DisplayNode, { x, y }: Point): number | undefined {
  const rect = onStage(node)
  const least = Math.min(rect.width, rect.height)
  if (!least || least >= REACH) return
  const [right, down] = [x - rect.x - rect.width / 2, y - rect.y - rect.height / 2].map(Math.abs)
  const spaces = [right - rect.width / 2, down - rect.height / 2]
  const isCovered = right < Math.max(rect.width, REACH) / 2 && down < Math.max(rect.height, REACH) / 2
  return isCovered ? Math.hypot(...spaces.map(space => Math.max(space, 0))) : undefined
}

/** Whether the node stands on one of the grounds, that is, whether its middle lies on it. */
function standsOn(grounds: (DisplayNode | undefined)[], node: DisplayNode): boolean {
  const { x, y, width, height } = onStage(node)
  const middle = { x: x + width / 2, y: y + height / 2 }
  return grounds.some(ground => ground?._holds(ground.toLocal(middle)))
}

/**
 * The node that a finger at a point means: the one that it hits, or the nearest small one right beside the point, so
 * that neighbours share the space between them. `passed` are nodes above the hit one that take taps.
 */
export function meant(hit: DisplayNode | undefined, passed: readonly DisplayNode[], point: Point) {
  let ground = hit
  while (ground && !ground._tappable) ground = ground.parent
  if (ground) {
    const { width, height } = onStage(ground)
    if (Math.min(width, height) < REACH) return hit
  }
  let nearest = hit
  let least = Number.POSITIVE_INFINITY
  for (const node of passed) {
    const space = distance(node, point)
    if (space === undefined || space >= least || (ground && !standsOn([hit, ground], node))) continue
    nearest = node
    least = space
  }
  return nearest
}
