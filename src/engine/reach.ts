import { around, corners, type Point } from './geometry'
import type { DisplayNode } from './node'

/** Fingers are broad: what takes taps takes them in at least a square of this size. */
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

/** One of the grounds lies beneath the middle of the node: it stands on them, not beside them. */
function standsOn(grounds: (DisplayNode | undefined)[], node: DisplayNode): boolean {
  const { x, y, width, height } = onStage(node)
  const middle = { x: x + width / 2, y: y + height / 2 }
  return grounds.some(ground => ground?._holds(ground.toLocal(middle)))
}

/**
 * What a finger at a point means: what it hits exactly, or something small to tap right beside the point, the nearest
 * first. Neighbours so share the space between them. `passed` lies above what is hit.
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
