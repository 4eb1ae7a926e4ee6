import { Button, type Component, DisplayNode, grayFilter, pool, tweens } from '../../engine'
import { changeDataXY } from './geometry'

type MaybeNode = DisplayNode | null | undefined

/** Detaches nodes; absent ones and those without a parent are passed over. */
export function remove<T extends MaybeNode>(node: T): T
export function remove<T extends MaybeNode[]>(...nodes: T): T
export function remove(...nodes: MaybeNode[]): MaybeNode | MaybeNode[] {
  if (!nodes.length) throw new Error('remove can not nothing！')
  for (const node of nodes) node?.detach()
  return nodes.length === 1 ? nodes[0] : nodes
}

export const removeAll = (container: DisplayNode) => container.detachAll()

/** Destroys the components of a class, so that a new one is the only one. Values that are not nodes are passed over. */
export function clearScript(nodes: unknown, Class: abstract new () => Component) {
  for (const node of Array.isArray(nodes) ? nodes : [nodes]) {
    if (node instanceof DisplayNode) for (const component of node.components(Class)) component.destroy()
  }
}

/** Empties a container; with a sign its children go back to that pool. */
export function clearContainer(container: MaybeNode, sign?: string) {
  if (!container) return
  const children = [...container.children]
  container.detachAll()
  clearItemByArray(children, sign)
}

/** Stops the tweens of nodes, and with a sign gives them back to that pool. */
export function clearItemByArray(nodes: readonly DisplayNode[] | null | undefined, sign?: string) {
  for (const node of nodes ?? []) {
    tweens.clear(node)
    if (sign) pool.give(sign, node)
  }
}

/** Greys a node or gives its colours back. Unless `mouse` says otherwise, a grey node takes no pointer input. */
export function viewGray(node: MaybeNode, gray: boolean, mouse = !gray) {
  if (!node) return
  node.filters = gray ? [grayFilter] : []
  node.mouseEnabled = mouse
}

/** Switches a button prefab off or on, and greys its child "view" accordingly. */
export function buttonDisabled(button: DisplayNode, disabled: boolean) {
  button.mouseEnabled = !disabled
  const view = button.child('view')
  if (view instanceof Button) view.disabled = disabled
}

/** Whether the node is on display. */
export const stage = (node: MaybeNode): boolean => node?.onDisplay ?? false

/** Scales a node and notes its resulting size in its `tag`. */
export function scale(node: DisplayNode, scaleX: number, scaleY = scaleX) {
  Object.assign(node, { scaleX, scaleY })
  Object.assign(node.tag, { __w: node.width * scaleX, __h: node.height * scaleY })
}

/** The place of a node, told in the coordinates of a container beside its own. */
export const changeSpriteXY = (node: DisplayNode, container: DisplayNode, target: DisplayNode) =>
  node.parent === target ? { x: node.x, y: node.y } : changeDataXY(node, container, target)
