import { Emitter, type Handler } from './emitter'
import { report } from './errors'
import type { DisplayNode } from './node'
import type { StageEvent } from './pointer'
import { Roster } from './roster'
import { timers } from './time/timers'
import { tweens } from './time/tweens'

/** Everything with an `onUpdate` hook, in the order of enabling. */
export const updates = new Roster<{ onUpdate?(): void }>()

/** Handlers that hear the pointer wherever it is, in the order of registration. */
export const stageWide = new Emitter()

const STAGE_HOOKS = { mousedown: 'onStageMouseDown', mouseup: 'onStageMouseUp', click: 'onStageClick' } as const

/** The hooks that hear the pointer on the owner or below it. */
export const POINTER_HOOKS = {
  mousedown: 'onMouseDown',
  mousemove: 'onMouseMove',
  mouseup: 'onMouseUp',
  mouseover: 'onMouseOver',
  mouseout: 'onMouseOut',
  click: 'onClick',
  rightclick: 'onRightClick',
} as const

/** Runs a hook. An error in it is reported and stops nothing else. */
export function runHook<K extends string>(target: { [key in K]?: () => void }, hook: K) {
  try {
    target[hook]?.()
  } catch (error) {
    report(error)
  }
}

/** Behaviour added to one node. */
export abstract class Component {
  owner!: DisplayNode
  /** @internal */
  _enabled = false
  #gone = false

  get enabled() {
    return this._enabled
  }

  get destroyed() {
    return this.#gone
  }

  /** Runs inside `attach`. */
  onAwake() {}
  onEnable() {}
  onDisable() {}
  onDestroy() {}
  /** Runs every frame while enabled. */
  onUpdate?(): void

  onMouseDown?(event?: StageEvent): void
  onMouseMove?(event?: StageEvent): void
  onMouseUp?(event?: StageEvent): void
  onMouseOver?(event?: StageEvent): void
  onMouseOut?(event?: StageEvent): void
  onClick?(event?: StageEvent): void
  onRightClick?(event?: StageEvent): void

  /** These three hear the pointer wherever it is, unless a node has stopped the event. */
  onStageMouseDown?(event?: StageEvent): void
  onStageMouseUp?(event?: StageEvent): void
  onStageClick?(event?: StageEvent): void

  destroy() {
    if (this.#gone) return
    this.#gone = true
    disable(this)
    runHook(this, 'onDestroy')
    this.owner._dropComponent(this)
    timers.clearAll(this)
    tweens.clear(this)
  }
}

export function enable(component: Component) {
  if (component._enabled || component.destroyed) return
  component._enabled = true
  for (const [event, hook] of Object.entries(STAGE_HOOKS)) {
    const handler: Handler | undefined = component[hook]
    if (handler) stageWide.on(event, handler, component)
  }
  if (component.onUpdate) updates.add(component)
  runHook(component, 'onEnable')
}

export function disable(component: Component) {
  if (!component._enabled) return
  component._enabled = false
  for (const [event, hook] of Object.entries(STAGE_HOOKS)) {
    const handler: Handler | undefined = component[hook]
    if (handler) stageWide.off(event, handler, component)
  }
  updates.remove(component)
  runHook(component, 'onDisable')
}
