import { DisplayNode, Sprite, stage } from '../engine'
import type { BaseScene } from './BaseScene'
import { EventName } from './EventName'
import { eventUtils } from './events'
import { game } from './game'
import { type ViewClass, viewClass, viewName } from './views'

interface LayerSettings {
  name: string
  /** Dims what lies below the topmost view and takes the taps aimed at it. */
  mask?: { alpha: number; mouseEnabled?: false; stopPropagation?: true }
  /** Stays when the full screen changes. */
  noclear?: true
}

export interface Layer extends LayerSettings {
  /** The layer's node. */
  c: DisplayNode
  maskNode?: Sprite
}

/** The lowest layer comes first. */
const LAYERS: LayerSettings[] = [
  { name: 'bottom' },
  { name: 'middle' },
  { name: 'icon' },
  { name: 'transparent' },
  { name: 'free' },
  { name: 'panel_low', mask: { alpha: 0 } },
  { name: 'panel_dark', mask: { alpha: 0.7 } },
  { name: 'panel', mask: { alpha: 0 } },
  { name: 'panel_top_dark', mask: { alpha: 0.7 } },
  { name: 'app', mask: { alpha: 0.7 }, noclear: true },
  { name: 'app_dark', mask: { alpha: 0.85 }, noclear: true },
  { name: 'banner' },
  { name: 'common', mask: { alpha: 0, mouseEnabled: false }, noclear: true },
  { name: 'guide', mask: { alpha: 0, stopPropagation: true }, noclear: true },
  { name: 'panel_np', mask: { alpha: 0, stopPropagation: true } },
  { name: 'tips', noclear: true },
]

/** Layers for dialogs of the app, which lie over every scene. */
const DIALOG_LAYERS = ['app', 'app_dark']

const MASK_COLOR = '#000000'

/** A view by its registered name, its class or itself. */
export type ViewRef<T extends BaseScene = BaseScene> = string | ViewClass<T> | T

const elements = new Map<string, BaseScene>()

const nameOf = (view: ViewRef) =>
  typeof view === 'string' ? view : viewName((typeof view === 'function' ? view : view.constructor) as ViewClass)

/**
 * The display tree above the stage: sixteen layers, one kept instance of each view. A masked layer keeps its mask just
 * below its topmost view.
 */
export const sceneLayer = {
  container: undefined as unknown as DisplayNode,
  /** In stacking order; `layerOf` finds one by name. */
  layers: [] as Layer[],

  init() {
    elements.clear()
    const container = new DisplayNode()
    container.width = game.width
    container.height = game.height
    this.container = stage.add(container)
    this.layers = LAYERS.map(settings => {
      const layer: Layer = { ...settings, c: container.add(new DisplayNode()) }
      layer.c.name = settings.name
      if (settings.mask) layer.maskNode = createMask(settings)
      return layer
    })
    stage.on('resize', () => eventUtils.event('resize'))
    // open lists, bubbles and selections close at any press
    stage.on('mousedown', () => eventUtils.event(EventName.STAGE_MOUSE_DOWN))
    eventUtils.on(EventName.READ_AGAIN, this, this.renew)
  },

  layerOf(name: string): Layer {
    const layer = this.layers.find(entry => entry.name === name)
    if (!layer) throw new Error(`there is no layer "${name}"`)
    return layer
  },

  /**
   * Shows a view on top of its layer. Its arguments reach it when it is enabled: one that is shown already is only
   * raised, so a caller that needs them delivered removes it first.
   */
  add<T extends BaseScene>(view: ViewRef<T>, args?: unknown[], layerName?: string): T {
    const shown = this.registe(view)
    shown.addedParams = args
    const layer = this.layerOf(layerName ?? shown.params.layer)
    if (layer.maskNode) layer.c.add(layer.maskNode)
    layer.c.add(shown)
    return shown
  },

  /** Takes a view off the display; it is kept, with its state, for the next time. */
  remove(view?: ViewRef) {
    if (!view) return
    const kept = this.get(view)
    if (!kept) return null
    kept.detach()
    this.clear(kept.params.layer, true)
    return kept
  },

  /** The kept view, shown or not, or null when it was never made. */
  get<T extends BaseScene>(view: ViewRef<T>): T | null {
    return (elements.get(nameOf(view)) as T | undefined) ?? null
  },

  /**
   * The view, if it is on display and was opened with these arguments. With it an answer can refresh a view without
   * opening it, and a late answer closes only the view that it belongs to.
   */
  shown<T extends BaseScene>(view: ViewRef<T>, ...args: unknown[]): T | undefined {
    const kept = this.get(view)
    return kept?.parent && args.every((arg, place) => arg === kept.addedParams?.[place]) ? kept : undefined
  },

  /** The kept view, made when it is asked for the first time. */
  registe<T extends BaseScene>(view: ViewRef<T>): T {
    const name = nameOf(view)
    let kept = elements.get(name)
    if (!kept) {
      kept = new (viewClass(name) as ViewClass<T>)()
      if (!kept.params) throw new Error(`模块 ${name} 不存在属性 params`)
      elements.set(name, kept)
    }
    return kept as T
  },

  /** Brings what is open up to date after a lost line, as the settings of each view say. */
  renew() {
    const open = [...elements.values()].filter(({ parent }) => parent)
    if (open.some(({ params }) => params.layer === 'bottom' && params.readAgain === 'stays')) return
    for (const view of open) {
      const { layer, readAgain = isPopupLayer(this.layerOf(layer)) ? 'draws' : 'stays' } = view.params
      if (readAgain === 'closes') this.remove(view)
      else if (readAgain === 'draws') drawAnew(view)
    }
  },

  /** Whether a dialog of the app is open. */
  get hasDialog(): boolean {
    const layers = DIALOG_LAYERS.map(name => this.layerOf(name))
    return layers.some(({ c, maskNode }) => c.children.some(child => child !== maskNode))
  },
  removeDialogs() {
    for (const name of DIALOG_LAYERS) empty(this.layerOf(name))
  },

  /** Empties the layers; layers and views that outlive a change of the full screen only when `all` is set. */
  removeAll(all = false) {
    for (const layer of this.layers) if (all || !layer.noclear) empty(layer, all)
  },

  /** Corrects the mask after a view has left: it goes with the last view, else it lies just below the topmost one. */
  clear(name: string, fix = false) {
    const { c, maskNode } = this.layerOf(name)
    if (!maskNode || maskNode.parent !== c) return
    const count = c.children.length
    if (count === 1) maskNode.detach()
    else if (count === 2) c.setChildIndex(maskNode, 0)
    else if (fix) c.setChildIndex(maskNode, count - 2)
  },

  /** To be called when a panel begins its closing animation: what lies beneath is no longer dimmed or covered. */
  demoteOrclearMark(name: string) {
    const { c, maskNode } = this.layerOf(name)
    if (!maskNode) return
    maskNode.detach()
    if (c.children.length > 1) c.addAt(maskNode, c.children.length - 2)
  },

  clearLayer(name: string) {
    this.layerOf(name).c.detachAll()
  },
}

/** Whether a view in this layer takes the taps aimed at what lies below it. */
export const isCovering = ({ c, mask }: Layer) => mask && mask.mouseEnabled !== false && c.children.length > 0

/** Popups belong to a scene. Dialogs of the app, questions and messages do not. */
const isPopupLayer = ({ mask, noclear }: Layer) => mask && !noclear && !mask.stopPropagation

function empty({ c, maskNode }: Layer, all = false) {
  const stays = (node: DisplayNode) => !all && (node as BaseScene).params?.noclear
  for (const node of c.children.slice()) if (!stays(node)) node.detach()
  if (maskNode && c.children.length) c.addAt(maskNode, c.children.length - 1)
}

function drawAnew(view: BaseScene) {
  const { parent } = view
  if (!parent) return
  const place = parent.childIndex(view)
  view.detach()
  parent.addAt(view, place)
  view.stopAni()
}

function createMask({ name, mask }: LayerSettings): Sprite {
  const node = new Sprite()
  node.name = name
  node.width = game.width
  node.height = game.height
  node.draw.rect(0, 0, game.width, game.height, { color: MASK_COLOR })
  node.alpha = mask?.alpha ?? 0
  node.mouseEnabled = mask?.mouseEnabled !== false
  if (mask?.stopPropagation) {
    for (const type of ['click', 'mousedown', 'mouseup'] as const) node.on(type, event => event?.stop())
  }
  return node
}
