import { around, corners, type Point, type Rect } from './geometry'
import type { DisplayNode } from './node'
import { stage } from './stage'

/** Fingers are broad, so a node takes taps in at least a square of 44 points, on a phone that is 390 points wide. */
const REACH = 44 / 390

/** What a button leaves to those that stand on it: spots that lie so many times nearer to them than to its middle. */
const NEARER = 8

const onStage = (node: DisplayNode, area: Rect = { x: 0, y: 0, width: node.width, height: node.height }) =>
  around(corners(area).map(point => node.toStage(point)))

/** Whether the lists and other windows in which the node lies show any of it. */
function isSeen(node: DisplayNode, rect: Rect): boolean {
  for (let above = node.parent; above; above = above.parent) {
    if (!above._window) continue
    const { x, y, width, height } = onStage(above, above._window)
    if (rect.x >= x + width || rect.y >= y + height || rect.x + rect.width <= x || rect.y + rect.height <= y)
      return false
  }
  return true
}

/** How far a node that is smaller than a finger lies from the point, if the finger covers both. */
function distance(node: DisplayNode, { x, y }: Point): number | undefined {
  const rect = onStage(node)
  const least = Math.min(rect.width, rect.height)
  const reach = stage.width * REACH
  if (!least || least >= reach) return
  const [right, down] = [x - rect.x - rect.width / 2, y - rect.y - rect.height / 2].map(Math.abs)
  const spaces = [right - rect.width / 2, down - rect.height / 2]
  const isCovered = right < Math.max(rect.width, reach) / 2 && down < Math.max(rect.height, reach) / 2
  return isCovered && isSeen(node, rect) ? Math.hypot(...spaces.map(space => Math.max(space, 0))) : undefined
}

const middleOf = (node: DisplayNode): Point => {
  const { x, y, width, height } = onStage(node)
  return { x: x + width / 2, y: y + height / 2 }
}

/** Whether the node stands on one of the grounds, that is, whether its middle lies on it. */
const standsOn = (grounds: (DisplayNode | undefined)[], node: DisplayNode) =>
  grounds.some(ground => ground?._holds(ground.toLocal(middleOf(node))))

/**
 * The node that a finger at a point means: the one that it hits, or the nearest small one right beside the point, so
 * that neighbours share the space between them. `passed` are nodes above the hit one that take taps.
 */
export function meant(hit: DisplayNode | undefined, passed: readonly DisplayNode[], point: Point) {
  let ground = hit
  while (ground && !ground._tappable) ground = ground.parent
  let nearest = hit
  const middle = ground && middleOf(ground)
  let least = middle ? Math.hypot(point.x - middle.x, point.y - middle.y) / NEARER : Number.POSITIVE_INFINITY
  for (const node of passed) {
    const space = distance(node, point)
    if (space === undefined || space >= least || (ground && !standsOn([hit, ground], node))) continue
    nearest = node
    least = space
  }
  return nearest
}
