import { type Members, View } from '../engine'
import { AdapterComponent } from './AdapterComponent'
import { AnimationBaseScript } from './AnimationBaseScript'
import { game } from './game'
import { PositionBaseScript } from './PositionBaseScript'

/** 1: none; 2: the view grows to its size; an edge: the view slides in from there. */
type OpenAnimation = 1 | 2 | 'top' | 'bottom' | 'left' | 'right'

/** How a view is built, placed and opened. */
export interface SceneSettings {
  /** Name of the layout. */
  url: string
  layer: string
  ani: OpenAnimation
  /** Whether the view is placed whenever it is enabled. Rows are not, since their list places them. */
  rp: boolean
  centerx: boolean
  centery: boolean
  /** Edges win over the centre; bottom over top, right over left. */
  left: boolean
  right: boolean
  top: boolean
  bottom: boolean
  /** Added to the place, in design units. */
  offx: number
  offy: number
  scaleX: number
  scaleY: number
  /** Keeps clear of the device's top inset. */
  safeArea: boolean
  /** Stays when the full screen changes, as some layers do. */
  noclear?: true
  /**
   * What becomes of the open view when everything has been read again after a lost line: it is drawn anew with its
   * arguments, it stays as it is, or it closes, since its arguments may no longer hold. By default popups are drawn
   * anew, and screens stay. A screen that says so speaks for the popups over it, too.
   */
  readAgain?: 'draws' | 'stays' | 'closes'
}

const DEFAULTS: Omit<SceneSettings, 'url' | 'scaleX' | 'scaleY'> = {
  layer: 'bottom',
  ani: 1,
  rp: true,
  centerx: true,
  centery: true,
  left: false,
  right: false,
  top: false,
  bottom: false,
  offx: 0,
  offy: 0,
  safeArea: false,
}

/** The inset that the device keeps clear at the top, told by the host or the app shell. */
export const safeArea = { height: 0 }

/** The base of every screen, panel, tip, bar and list row: a layout with its place, its arguments and its opening. */
export class BaseScene extends View {
  readonly params: SceneSettings
  /** Arguments of the latest showing; they reach `addParam` when the view is enabled. */
  addedParams?: unknown[]
  pos_script?: PositionBaseScript
  readonly ani_script: AnimationBaseScript

  constructor(settings: Partial<SceneSettings> & { url: string }) {
    super(settings.url)
    this.params = { ...DEFAULTS, scaleX: game.scale, scaleY: game.scale, ...settings }
    if (this.params.safeArea) this.params.offy += safeArea.height
    this.scaleX = this.params.scaleX
    this.scaleY = this.params.scaleY
    if (this.params.rp) this.pos_script = this.attach(PositionBaseScript)
    else this.attach(AdapterComponent)
    this.ani_script = this.attach(AnimationBaseScript)
  }

  /** Adapts the view to the stage, after it has been placed. */
  adapterUI() {}

  /** Receives the arguments of the latest showing. */
  // biome-ignore lint/suspicious/noExplicitAny: each view has arguments of its own
  addParam(..._args: any[]) {}

  /** The open animation has ended; never called without one. */
  onAniComplete() {}

  /** Shows the view at its final place at once. */
  stopAni() {
    this.ani_script.clear()
  }

  /** Places the view again after its size has changed. */
  relocation() {
    if (!this.pos_script) throw new Error(`${this.params.url} is not placed by its settings`)
    this.pos_script.updatePosition()
  }

  /** A picture of the view at its present place, for an animation that lets it fly away. */
  getTexture() {
    const { scaleX, scaleY } = this.params
    const left = this.pivotX * scaleX
    const top = this.pivotY * scaleY
    const corner = { x: this.x - left, y: this.y - top }
    return {
      point: this.parent ? this.parent.toStage(corner) : corner,
      texture: this.snapshot(this.width * scaleX, this.height * scaleY),
      scale: game.scale === 1 ? 1 : 1 / scaleX / game.scale,
    }
  }
}

/** A class that knows its layout, by which it is registered. */
type Bound<Name extends string> = { new (): BaseScene & Members<Name>; readonly layout: Name }

/**
 * The base of a view with a layout: `class TipsPanel extends scene('script/TipsPanel', { layer: 'panel_dark' })`. The
 * layout's named nodes are its members; one with a class of its own is narrowed with `declare`.
 */
export function scene<Name extends string>(url: Name, settings: Partial<SceneSettings> = {}) {
  const View = class extends BaseScene {
    static readonly layout = url
    constructor() {
      super({ url, ...settings })
    }
  }
  return View as unknown as Bound<Name>
}

/** Settings of a view that a list or another layout places: `class ItemGoods extends row('item/ItemGoods')`. */
export const ROW = { rp: false, scaleX: 1, scaleY: 1 } satisfies Partial<SceneSettings>

export const row = <Name extends string>(url: Name, settings?: Partial<SceneSettings>) =>
  scene(url, { ...ROW, ...settings })
