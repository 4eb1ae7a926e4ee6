import { isWithin, placeOf } from '../../src/boot/testHook'
import { Data } from '../../src/data/Data'
import { type DisplayNode, type Point, stage, View } from '../../src/engine'
import { nodeAt } from '../../src/engine/pointer'
import { sceneLayer } from '../../src/framework/sceneLayer'

/** A named place on the stage. */
export interface Place extends Point {
  name: string
}

export const isWaiting = () => Boolean(sceneLayer.get('FrameWait')?.parent)
/** The choice of the opening hand belongs to the scene, and so does what dims the board behind it. */
const isPopup = (node: DisplayNode) => node instanceof View && node !== sceneLayer.shown('FightCardChoose')
const hasPopup = () => sceneLayer.layers.some(({ c, name }) => /^(panel|app)/.test(name) && c.children.some(isPopup))

/** Whether the player is asked if he wants to connect again. If he doesn't, he is back at the login. */
export const isAskedForLine = () => Boolean(sceneLayer.shown('SocketTipsPanel'))
export const isAtLogin = () => Data.temporary.scene === 'login'

/** Whether the player is in this scene and can act there. */
export const isIn = (scene: string) => Data.temporary.scene === scene && !isWaiting() && !isAskedForLine()
export const inLobby = () => isIn('main')
/** The same without a popup in front of the scene. */
export const isAtRestIn = (scene: string) => isIn(scene) && !hasPopup()

export const nameOf = (node: DisplayNode) => node.name || node.constructor.name

/** All visible nodes that listen to a finger, with their middle on the stage. */
export function targets(spared: string[]) {
  const found: (Place & { node: DisplayNode })[] = []
  const look = (node: DisplayNode) => {
    for (const child of node.children) {
      if (!child.visible || !child.mouseEnabled || spared.includes(child.name)) continue
      if (child._listens) {
        const middle = placeOf(child, 0.5)
        const isInside = middle.x > 0 && middle.y > 0 && middle.x < stage.width && middle.y < stage.height
        if (isInside) found.push({ name: nameOf(child), node: child, ...middle })
      }
      look(child)
    }
  }
  look(stage)
  return found
}

type Target = ReturnType<typeof targets>[number]

/** Whether a finger reaches the node, and not something that covers it. */
export const isWithinReach = ({ node, ...middle }: Target) => isWithin(nodeAt(middle), node)
export const isButton = (target: Target) => target.name.startsWith('btn') && isWithinReach(target)
