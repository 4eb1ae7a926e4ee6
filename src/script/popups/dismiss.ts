import type { DisplayNode } from '../../engine'
import { BaseScene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'

/** Takes a screen off its layer, and any other node off its parent. */
export function dismiss(node?: DisplayNode) {
  if (node instanceof BaseScene && sceneLayer.layers.some(({ c }) => c === node.parent)) sceneLayer.remove(node)
  node?.detach()
}
