import { type Component, POINTER_HOOKS, stageWide } from './component'
import { doubleTap } from './doubleTap'
import { report } from './errors'
import { inRect, inShape, type Point } from './geometry'
import { type DisplayNode, pointerPlace } from './node'
import { meant } from './reach'
import { joinedSoFar, Roster } from './roster'
import { stage } from './stage'
import { clock } from './time/clock'

type PointerEventName = keyof typeof POINTER_HOOKS

/** What handlers and hooks of the pointer are given. */
export interface StageEvent {
  readonly type: PointerEventName
  readonly target: DisplayNode
  readonly currentTarget: DisplayNode
  readonly stageX: number
  readonly stageY: number
  /** Ends the event's way at this node, whose other handlers still run. */
  stop(): void
  /**
   * Keeps a press from the nodes above, which can still be scrolled by it. The stage-wide handlers hear it, and ask
   * `pointer.isKeptIn` whether it was meant for a button of their own.
   */
  keep(): void
  readonly kept: boolean
}

/** The pointer must have moved this far before a press scrolls. */
export const START = 10

/** The nodes that held the press, the deepest first, and whether each listened to the pointer. */
let held: { node: DisplayNode; listened: boolean }[] = []
/** Where the latest press began. */
let start: Point = { x: 0, y: 0 }
/** The button that the latest press that counted was meant for. */
let aim: DisplayNode | undefined
/** The button that has kept the latest press, and what it lies in. */
let keepers: readonly DisplayNode[] = []
/** The press may still become a click. */
let clickable = false
/** The nodes that the pointer is over, the deepest first. */
let over: readonly DisplayNode[] = []
/** The pointer has been active since the last frame. */
let stirred = false
/** The pointer has moved, and the nodes have not been told yet. */
let moved = false

const catches = (node: DisplayNode) =>
  node.mouseThrough === false || (node.mouseThrough !== true && (node._solid || node._listens))

/**
 * The deepest node at a point given in the node's own coordinates. `passed` collects nodes above it that take taps but
 * were not hit.
 */
function hit(node: DisplayNode, point: Point, passed: DisplayNode[]): DisplayNode | undefined {
  const window = node._window
  if (window && !inRect(window, point.x, point.y)) return
  if (node.hitArea && !node.hitArea.some(shape => inShape(shape, point.x, point.y))) return
  for (let i = node.children.length - 1; i >= 0; i--) {
    const child = node.children[i]
    if (!child.visible || !child.mouseEnabled || !child.scaleX || !child.scaleY) continue
    const target = hit(child, child._fromParent(point), passed)
    if (target) return target
  }
  if (node === stage) return
  if (node._holds(point) && catches(node)) return node
  if (node._tappable) passed.push(node)
}

/** What a tap on that point of the stage would reach. */
export function nodeAt(point: Point): DisplayNode | undefined {
  const passed: DisplayNode[] = []
  return meant(hit(stage, point, passed), passed, point)
}

/** The nodes under the pointer, or at another point, from the deepest up to the one on the stage. */
function underPointer(point: Point = pointerPlace): DisplayNode[] {
  const path: DisplayNode[] = []
  for (let node = nodeAt(point); node && node !== stage; node = node.parent) path.push(node)
  return path
}

const buttonOf = (path: readonly DisplayNode[]) => path.find(node => node._tappable)

/** Whether the press is meant for another button than the one before, which is still in reach: fingers tap tabs that way. */
function isForNeighbour() {
  const button = buttonOf(underPointer())
  if (!button || !aim) return false
  const before = underPointer(doubleTap.place)
  return buttonOf(before) === aim && !before.includes(button)
}

function makeEvent(type: PointerEventName, target: DisplayNode) {
  return {
    type,
    target,
    currentTarget: target,
    stageX: pointerPlace.x,
    stageY: pointerPlace.y,
    stopped: false,
    stop() {
      this.stopped = true
    },
    kept: false,
    keep() {
      this.kept = true
      const path = held.map(({ node }) => node)
      keepers = path.slice(path.indexOf(this.currentTarget))
    },
  }
}

/** Hands an event to one node: first to its kind, then to its handlers, then to its components. */
function visit(node: DisplayNode, components: Component[], event: ReturnType<typeof makeEvent>, since: number) {
  if (!node.onDisplay) return
  event.currentTarget = node
  try {
    node._onPointer(event)
  } catch (error) {
    report(error)
  }
  if (event.kept) return
  node.emitSince(since, event.type, event)
  const hook = POINTER_HOOKS[event.type]
  for (const component of components) {
    if (!component.enabled) continue
    try {
      component[hook]?.(event)
    } catch (error) {
      report(error)
    }
  }
}

/** Sends an event along a path, which is fixed at the start, and then to the stage-wide handlers. */
function travel(type: PointerEventName, path: readonly DisplayNode[]) {
  const since = joinedSoFar()
  const event = makeEvent(type, path[0] ?? stage)
  const stops = path.map(node => ({ node, components: node.components() }))
  for (const { node, components } of stops) {
    visit(node, components, event, since)
    if (event.stopped) return
  }
  event.currentTarget = stage
  stageWide.emitSince(since, type, event)
}

/** Events that do not travel: the pointer enters or leaves a node's subtree. */
function tell(type: 'mouseover' | 'mouseout', nodes: readonly DisplayNode[]) {
  for (const node of nodes) visit(node, node.components(), makeEvent(type, node), joinedSoFar())
}

function moveTo(x: number, y: number) {
  pointerPlace.x = x
  pointerPlace.y = y
  stirred = true
}

/** Something that follows the running press, whatever lies beneath the pointer. */
export interface Follower {
  /** How far the pointer has moved along the axis that counts for this follower. */
  readonly way: number
  /**
   * Called after the press and when the pointer has moved. True claims the press for this follower alone, and it makes
   * no click.
   */
  follow(): boolean
  /** The press is over. */
  leave(): void
}

let followers: Follower[] = []
/** The latest press has scrolled something. */
let scrolled = false

/**
 * Called while a press reaches a node. The first to claim the press gets it: the one along whose axis the pointer has
 * moved most, the deepest node before the others.
 */
export const followPress = (follower: Follower) => followers.push(follower)

function lead() {
  for (const follower of [...followers].sort((one, other) => other.way - one.way)) {
    // nor is it a tap if all of the content fits and nothing scrolls
    if (follower.way >= START) clickable = false
    if (!follower.follow()) continue
    scrolled = true
    clickable = false
    followers = [follower]
    return
  }
}

/** A press that only repeats a tap does nothing by itself, but the finger may go on to scroll what lies under it. */
function offerToScroll() {
  const path = underPointer()
  const event = Object.assign(makeEvent('mousedown', path[0] ?? stage), { kept: true })
  for (const node of path) node._onPointer(event)
  lead()
}

function dismissFollowers() {
  for (const follower of followers.splice(0)) follower.leave()
}

/** Watchers that hear of a press before the nodes do, also of one that a node stops. */
export const pressWatchers = new Roster<{ pressed(): void }>()

/**
 * Tells the nodes of the last move. This is not done at every move, since a finger moves more often than frames are
 * drawn, and finding what lies under it takes time.
 */
function tellOfMove(path: readonly DisplayNode[]) {
  if (!moved) return
  moved = false
  travel('mousemove', path)
}

/** Takes what the pointer does, in design units. A busy device reports it late, so `time` tells when it happened. */
export const pointer = {
  /** The button that the latest press was meant for. */
  get aim() {
    return aim
  },

  /** The latest press has ended the editing of a field. */
  endedTyping: false,

  press(x: number, y: number, time = clock.wall) {
    moveTo(x, y)
    start = { x, y }
    stage._setPressed(true, time)
    dismissFollowers()
    scrolled = false
    held = []
    keepers = []
    clickable = !doubleTap.isRepeat(pointerPlace) || isForNeighbour()
    if (!clickable) return offerToScroll()
    pointer.endedTyping = pressWatchers.find(() => true) !== undefined
    pressWatchers.each(watcher => watcher.pressed())
    const path = underPointer()
    tellOfMove(path)
    held = path.map(node => ({ node, listened: node._listens }))
    aim = buttonOf(path)
    doubleTap.pressed(start)
    doubleTap.handle(() => travel('mousedown', path))
    lead()
  },

  move(x: number, y: number) {
    moveTo(x, y)
    lead()
    moved = true
  },

  /** Whether the latest press was meant for a button, or something else that keeps it, in this node. */
  isKeptIn: (node: DisplayNode) => keepers.includes(node),

  /** For who holds something that lies in a list: from now on the press scrolls nothing. False if it already has. */
  take(): boolean {
    if (!scrolled) dismissFollowers()
    return !scrolled
  },

  release(x = pointerPlace.x, y = pointerPlace.y, time = clock.wall) {
    moveTo(x, y)
    stage._setPressed(false, time)
    dismissFollowers()
    doubleTap.released(pointerPlace)
    const path = underPointer()
    tellOfMove(path)
    doubleTap.handle(() => travel('mouseup', path))
    const holders = held
    held = []
    if (!clickable) return
    clickable = false
    // the click goes to the deepest node that held press and release. There is none if a deeper node that listens has
    // held only the press, or is gone.
    const still = path.filter(node => node.onDisplay)
    const place = holders.findIndex(({ node }) => still.includes(node))
    const left = place < 0 ? holders : holders.slice(0, place)
    if (left.some(({ listened }) => listened)) return
    const clicked = place < 0 ? [] : still.slice(still.indexOf(holders[place].node))
    doubleTap.handle(() => travel('click', clicked))
    if (clicked.some(({ visible }) => !visible)) doubleTap.gone()
  },

  /** A release outside the canvas: the stage-wide handlers alone hear of it. */
  releaseOutside(time = clock.wall) {
    stage._setPressed(false, time)
    dismissFollowers()
    clickable = false
    stageWide.emit('mouseup', makeEvent('mouseup', stage))
  },

  /**
   * Nobody has let go, but the press is over: the system has taken the touch away, or the page is hidden. It ends where
   * it began, so that whatever is held goes back, and counts as a long one, since it is no tap.
   */
  cancel() {
    moveTo(start.x, start.y)
    pointer.releaseOutside(Number.POSITIVE_INFINITY)
  },

  rightClick(x: number, y: number) {
    moveTo(x, y)
    travel('rightclick', underPointer())
  },

  /** The finger is lifted, or the mouse has left the canvas. */
  leave() {
    const left = over
    over = []
    stirred = false
    tell('mouseout', left)
  },
}

/** Finds out which nodes the pointer has entered and left, once a frame after pointer events. */
export function judgeOver() {
  if (!stirred) return
  stirred = false
  const before = over
  over = underPointer()
  const now = over
  tellOfMove(now)
  tell(
    'mouseout',
    before.filter(node => !now.includes(node)),
  )
  tell('mouseover', now.filter(node => !before.includes(node)).reverse())
}

export function resetPointer() {
  doubleTap.reset()
  held = []
  keepers = []
  over = []
  followers = []
  pressWatchers.clear()
  clickable = stirred = moved = scrolled = false
  pointerPlace.x = pointerPlace.y = 0
  stage._setPressed(false, 0)
}
