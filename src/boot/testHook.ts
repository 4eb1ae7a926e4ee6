import { type DisplayNode, doubleTap, List, type Point, stage, View } from '../engine'
import { hasSeen } from '../engine/browser'
import { nodeAt } from '../engine/pointer'
import { clock } from '../engine/time/clock'
import { type GameRequest, game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'

const nameOf = (node: DisplayNode) => node.constructor.name

/** The first node below another that has this name or class, the nearest levels first. */
function below(node: DisplayNode, name: string): DisplayNode | undefined {
  if (/^\d+$/.test(name)) return node instanceof List ? node.cellAt(Number(name)) : node.children[Number(name)]
  const nodes = [...node.children]
  for (const child of nodes) {
    if (!child.visible) continue
    if (child.name === name || nameOf(child) === name) return child
    nodes.push(...child.children)
  }
}

export function isWithin(node: DisplayNode | undefined, owner: DisplayNode): boolean {
  return node !== undefined && (node === owner || isWithin(node.parent, owner))
}

/** Where a node shows on the stage: its upper left corner, or with `share` 0.5 its middle. */
export function placeOf(node: DisplayNode, share = 0): Point {
  const parent = node.parent ?? stage
  const { x, y, width, height } = node.bounds()
  return parent.toStage({ x: x + width * share - parent._scrollX, y: y + height * share - parent._scrollY })
}

/** How much of a node shows through all that it lies in; it changes while one of them fades in or out. */
const opacity = (node?: DisplayNode): number => (node ? node.alpha * opacity(node.parent) : 1)

interface Sight {
  x: number
  y: number
  size: number
  alpha: number
  frame: number
}

/** What each node looked like when its spot was last asked for. */
const seen = new Map<string, Sight>()

/** The arguments of the latest short message that a test has heard. */
let heard: unknown[] | undefined

/** Share by which a button that pulses changes its size in a frame. One that changes more is still opening. */
const PULSE = 0.03

/** Whether the screen has been drawn. Without a window nothing is, and every tap goes through at once. */
const isDrawn = () => !('document' in globalThis) || hasSeen()

/** Whether the game has taken the last press. It takes none that hits a new screen before the player could see it. */
let isPressTaken = true
if ('document' in globalThis) {
  window.addEventListener('pointerdown', ({ pointerId, target }) => {
    isPressTaken = (target as Element).hasPointerCapture(pointerId)
  })
}

/** Lets browser tests find the nodes of the stage. A path names nodes on the way: "AppLogin/list/0". */
export const testHook = {
  find(path: string): DisplayNode | undefined {
    return path.split('/').reduce<DisplayNode | undefined>((node, name) => node && below(node, name), stage)
  },

  /** The views on the layers, so that a failing test can tell what it saw instead. */
  shown: () => sceneLayer.layers.flatMap(({ c }) => c.children.filter(node => node instanceof View).map(nameOf)),

  /** Whether a short message says this, or said it before it went. Each counts once. */
  hasSaid(text: string): boolean {
    const said = sceneLayer.get('ShortTips')?.addedParams
    if (said === heard || said?.[0] !== text) return false
    heard = said
    return true
  },

  isPressTaken: () => isPressTaken,

  /** Sends a request that no screen sends. */
  send: (...[id, ...args]: GameRequest) => game.server.send(id, ...args),

  /**
   * The middle of the node in the window, once it stands still, has stopped fading and can be seen. For a tap, nothing
   * may cover it, and the tap must not be taken for the second half of the one before.
   */
  spot(path: string, isTapped = true): { x: number; y: number } | undefined {
    const node = testHook.find(path)
    if (!node?.parent) return
    const { width, height } = node.bounds()
    const middle = placeOf(node, 0.5)
    const corner = placeOf(node)
    const size = Math.hypot(middle.x - corner.x, middle.y - corner.y)
    const spot = { ...middle, size, alpha: opacity(node), frame: clock.frame }
    const last = seen.get(path)
    // within a frame everything stands still
    if (last?.frame === spot.frame) return
    seen.set(path, spot)
    const isSame = last?.x === spot.x && last.y === spot.y && last.alpha === spot.alpha
    const isStill = isSame && Math.abs(spot.size - last.size) <= PULSE * spot.size
    // a panel that has yet to open is scaled down to a point
    const isOpen = spot.size > 0 || !(width || height)
    const isInside = middle.x >= 0 && middle.y >= 0 && middle.x <= stage.width && middle.y <= stage.height
    if (!isStill || !isOpen || !isInside || !isDrawn()) return
    if (isTapped && (doubleTap.isRepeat(middle) || !isWithin(nodeAt(middle), node))) return
    const { frame } = stage
    return { x: frame.x + middle.x * frame.scale, y: frame.y + middle.y * frame.scale }
  },
}

export type TestHook = typeof testHook

Object.assign(globalThis, { testHook })
