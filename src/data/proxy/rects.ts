import type { DisplayNode, Point } from '../../engine'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import type { ScreenRect } from '../../framework/utils/geometry'

/** The top left corner of a node in its parent: a pivot wins over an anchor. */
const corner = ({ x, y, width, height, pivotX, pivotY, anchorX, anchorY }: DisplayNode): Point => ({
  x: x - (pivotX > 0 ? pivotX : Math.max(anchorX, 0) * width),
  y: y - (pivotY > 0 ? pivotY : Math.max(anchorY, 0) * height),
})

const scaled = ({ x, y }: Point, { width, height }: { width: number; height: number }): ScreenRect => ({
  x,
  y,
  w: width * game.scale,
  h: height * game.scale,
})

/** Where a node stands on the screen; nothing for a node without a parent. */
export function globalPoint(node?: DisplayNode | null, offsetX = 0, offsetY = 0): ScreenRect | undefined {
  if (!node?.parent) return
  const { x, y } = corner(node)
  return scaled(node.parent.toStage({ x: x + offsetX, y: y + offsetY }), node)
}

/** Like `globalPoint`, but all zero for a node without a parent. */
export const guideChange = (node?: DisplayNode | null, offsetX?: number, offsetY?: number): ScreenRect =>
  globalPoint(node, offsetX, offsetY) ?? { x: 0, y: 0, w: 0, h: 0 }

/** Where an area of a container lies on the screen, with the caller's tag. */
export const guideChangeByArea = <T>(
  area: Point & { width: number; height: number },
  container: DisplayNode,
  sign: T,
): ScreenRect & { sign: T } => ({ ...scaled(container.toStage({ x: area.x, y: area.y }), area), sign })

/** A point of a container on the screen. */
export const localPoint = (container: DisplayNode | null | undefined, { x, y }: Point): Point | undefined =>
  container?.toStage({ x, y })

/** The place of a node, moved by an offset, in the coordinates of another container. */
export function localToView(
  node: DisplayNode | null | undefined,
  container: DisplayNode | null | undefined,
  offset: Point = { x: 0, y: 0 },
): Point {
  if (!node?.parent || !container) return { x: 0, y: 0 }
  return container.toLocal(node.parent.toStage({ x: node.x + offset.x, y: node.y + offset.y }))
}

/** Like `localToView`, with a scene layer as the container. */
export const localToLayer = (node: DisplayNode | null | undefined, layer: string, offset?: Point): Point =>
  localToView(node, sceneLayer.layers.find(({ name }) => name === layer)?.c, offset)

/** Start, control point and end of a curved flight from a point of a container to a point of the stage. */
export function createBeziarPoint(from: Point, to: Point, container: DisplayNode): [Point, Point, Point] {
  const start = Object.assign(from, container.toStage(from))
  return [start, { x: (start.x + to.x) / 2, y: Math.min(start.y, to.y) / 2 }, to]
}
