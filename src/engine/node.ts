import { type Component, disable, enable, POINTER_HOOKS, runHook, updates } from './component'
import { Emitter } from './emitter'
import { Texture } from './files/texture'
import type { Filter } from './filters'
import { around, aroundShapes, corners, inShape, type Point, type Rect, type Shape } from './geometry'
import { CHILDREN, drawing, EVERYTHING, FORM, LOOK, type Look, type Placed, STYLE } from './look'
import type { StageEvent } from './pointer'
import { timers } from './time/timers'
import { tweens } from './time/tweens'

const RADIAN = Math.PI / 180

// Phases of a node on its way into the display.
const OFF = 0
const WAKING = 1
const ENABLING = 2
const ENABLED = 3

/** Where the pointer is, in stage coordinates. */
export const pointerPlace: Point = { x: 0, y: 0 }

type ComponentClass<T extends Component = Component> = new () => T

/** Base of everything on the stage. Angles are degrees clockwise, y grows downwards. */
export class DisplayNode extends Emitter {
  name = ''
  /** Free fields that the program keeps on a node. */
  // biome-ignore lint/suspicious/noExplicitAny: the program knows what it keeps
  tag: Record<string, any> = {}
  mouseEnabled = true
  /** Whether the node itself lets the pointer through to what lies beneath; unset: as its kind does. */
  mouseThrough: boolean | undefined
  /** Where the node and its subtree can be hit; with a single empty rectangle, they cannot be hit at all. */
  hitArea: readonly Shape[] | undefined

  #width: number | undefined
  #height: number | undefined
  #scaleX = 1
  #scaleY = 1
  #rotation = 0
  #pivotX = 0
  #pivotY = 0
  #anchorX = 0
  #anchorY = 0
  #alpha = 1
  #visible = true
  #clip: Rect | undefined
  #filters: readonly Filter[] = []
  #blend: 'normal' | 'erase' = 'normal'
  #cached = false
  #dataSource: unknown
  #parent: DisplayNode | undefined
  readonly #children: DisplayNode[] = []
  readonly #components: Component[] = []
  #onDisplay = false
  #phase = OFF
  #awake = false
  #destroyed = false

  /** Where the node stands. The drawing side replaces this record by its own object for the node. @internal */
  _place: Placed = { x: 0, y: 0, angle: 0 }
  /** What the drawing side has to bring up to date, as flags. @internal */
  _stale = EVERYTHING
  /** How far the children are scrolled. @internal */
  _scrollX = 0
  /** @internal */
  _scrollY = 0

  /** Runs once, when the node first comes on display. */
  onAwake() {}
  onEnable() {}
  onDisable() {}
  onDestroy() {}
  /** Runs every frame while on display. */
  onUpdate?(): void

  // ---- place and look

  get x() {
    return this._place.x
  }
  set x(value: number) {
    if (value === this._place.x) return
    this._place.x = value
    drawing.painter?.moved(this)
  }

  get y() {
    return this._place.y
  }
  set y(value: number) {
    if (value === this._place.y) return
    this._place.y = value
    drawing.painter?.moved(this)
  }

  /** The set size, else that of the content; `undefined` unsets it. */
  get width(): number {
    return this.#width ?? this.naturalWidth
  }
  set width(value: number | undefined) {
    if (value === this.#width) return
    this.#width = value
    this.resized()
  }

  get height(): number {
    return this.#height ?? this.naturalHeight
  }
  set height(value: number | undefined) {
    if (value === this.#height) return
    this.#height = value
    this.resized()
  }

  get scaleX() {
    return this.#scaleX
  }
  set scaleX(value: number) {
    if (value === this.#scaleX) return
    this.#scaleX = value
    this._touch(FORM)
  }

  get scaleY() {
    return this.#scaleY
  }
  set scaleY(value: number) {
    if (value === this.#scaleY) return
    this.#scaleY = value
    this._touch(FORM)
  }

  get rotation() {
    return this.#rotation
  }
  set rotation(value: number) {
    if (value === this.#rotation) return
    this.#rotation = value
    this._place.angle = value
    drawing.painter?.moved(this)
  }

  get pivotX() {
    return this.#pivotX
  }
  set pivotX(value: number) {
    if (value === this.#pivotX) return
    this.#pivotX = value
    this._touch(FORM)
  }

  get pivotY() {
    return this.#pivotY
  }
  set pivotY(value: number) {
    if (value === this.#pivotY) return
    this.#pivotY = value
    this._touch(FORM)
  }

  /** Pivot point as a fraction of the size; a pivot other than 0 wins. */
  get anchorX() {
    return this.#anchorX
  }
  set anchorX(value: number) {
    if (value === this.#anchorX) return
    this.#anchorX = value
    this._touch(FORM)
  }

  get anchorY() {
    return this.#anchorY
  }
  set anchorY(value: number) {
    if (value === this.#anchorY) return
    this.#anchorY = value
    this._touch(FORM)
  }

  get alpha() {
    return this.#alpha
  }
  set alpha(value: number) {
    if (value === this.#alpha) return
    this.#alpha = value
    this._touch(STYLE)
  }

  get visible() {
    return this.#visible
  }
  set visible(value: boolean) {
    if (value === this.#visible) return
    this.#visible = value
    this._touch(STYLE)
  }

  /** Nothing outside this rectangle shows. Read anew every frame, so its numbers can be tweened. */
  get clip() {
    return this.#clip
  }
  set clip(value: Rect | undefined) {
    this.#clip = value
    this._touch(STYLE)
  }

  get filters() {
    return this.#filters
  }
  set filters(value: readonly Filter[]) {
    this.#filters = value ?? []
    this._touch(STYLE)
  }

  /** "erase" clears what the siblings beneath drew inside the nearest `cached` ancestor. */
  get blend() {
    return this.#blend
  }
  set blend(value: 'normal' | 'erase') {
    this.#blend = value
    this._touch(STYLE)
  }

  /** Drawn as one bitmap, which is redrawn when the content changes. */
  get cached() {
    return this.#cached
  }
  set cached(value: boolean) {
    this.#cached = value
    this._touch(STYLE)
  }

  /** Any record. Rows of lists override the setter to show it. */
  get dataSource(): unknown {
    return this.#dataSource
  }
  // biome-ignore lint/suspicious/noExplicitAny: rows take records of their own
  set dataSource(value: any) {
    this.#dataSource = value
  }

  // ---- what each kind of node defines

  /** Size of the content, which counts on an axis without a set size. */
  protected get naturalWidth() {
    return 0
  }
  protected get naturalHeight() {
    return 0
  }
  protected get setWidth() {
    return this.#width
  }
  protected get setHeight() {
    return this.#height
  }

  /** Runs when the set size has changed. */
  protected resized() {
    this._touch(FORM | LOOK)
  }

  /** What the node itself shows beneath its children. @internal */
  _look(): Look | undefined {
    return undefined
  }

  /** Whether this kind of node catches the pointer unless told otherwise. @internal */
  get _solid() {
    return false
  }

  /** The part of the content that shows; unset: all of it. @internal */
  get _window(): Rect | undefined {
    return this.#clip
  }

  /** The kind's own answer to a pointer event, before any handler runs. @internal */
  _onPointer(_event: StageEvent) {}

  /** Runs when the node comes on display or leaves it, also where a subclass overrides the hooks. @internal */
  _shown(_on: boolean) {}

  // ---- tree

  get parent() {
    return this.#parent
  }
  /** Later children lie above and are hit first. */
  get children(): readonly DisplayNode[] {
    return this.#children
  }
  /** The chain of parents reaches the stage, whatever the visibility or place. */
  get onDisplay() {
    return this.#onDisplay
  }
  get destroyed() {
    return this.#destroyed
  }

  add<T extends DisplayNode>(child: T): T {
    return this.addAt(child, this.#children.length)
  }

  addAt<T extends DisplayNode>(child: T, index: number): T {
    if (child.#parent === this) {
      this.setChildIndex(child, index)
      return child
    }
    for (let node: DisplayNode | undefined = this; node; node = node.#parent) {
      if ((node as DisplayNode) === child) throw new Error(`the node "${child.name}" cannot hold itself`)
    }
    child.#leaveParent()
    this.#children.splice(Math.max(index, 0), 0, child)
    child.#parent = this
    this._touch(CHILDREN)
    if (child.#onDisplay !== this.#onDisplay) {
      child.#mark(this.#onDisplay)
      if (!this.#onDisplay) child.#disable()
    }
    if (this.#onDisplay && child.#phase === OFF) child.#enable()
    return child
  }

  childIndex(child: DisplayNode) {
    return this.#children.indexOf(child)
  }

  /** Moves a child among its siblings; no hook runs. */
  setChildIndex(child: DisplayNode, index: number) {
    const from = this.#children.indexOf(child)
    const to = Math.min(Math.max(index, 0), this.#children.length - 1)
    if (from < 0 || from === to) return
    this.#children.splice(from, 1)
    this.#children.splice(to, 0, child)
    this._touch(CHILDREN)
  }

  /** The first direct child of that name. */
  child<T extends DisplayNode = DisplayNode>(name: string): T | undefined {
    return this.#children.find(child => child.name === name) as T | undefined
  }

  detach() {
    if (!this.#parent) return
    this.#leaveParent()
    const shown = this.#onDisplay
    if (shown) this.#mark(false)
    if (shown || this.#phase !== OFF) this.#disable()
  }

  detachAll() {
    for (const child of this.#children.slice()) if (child.#parent === this) child.detach()
  }

  /** Ends the node for good, with children, components, handlers, timers and tweens. */
  destroy() {
    if (this.#destroyed) return
    this.#destroyed = true
    this.detach()
    for (const child of this.#children.slice()) if (child.#parent === this) child.destroy()
    runHook(this, 'onDestroy')
    for (const component of this.#components.slice()) component.destroy()
    this.offAll()
    timers.clearAll(this)
    tweens.clear(this)
    drawing.painter?.release(this)
  }

  #leaveParent() {
    const parent = this.#parent
    if (!parent) return
    // searched from the end, since mostly the topmost child leaves
    parent.#children.splice(parent.#children.lastIndexOf(this), 1)
    parent._touch(CHILDREN)
    this.#parent = undefined
  }

  #mark(onDisplay: boolean) {
    this.#onDisplay = onDisplay
    if (onDisplay) drawing.painter?.enter(this)
    for (const child of this.#children) child.#mark(onDisplay)
  }

  /** Children first, in order; then the node; then its components. Hooks may change all of that on the way. */
  #enable() {
    for (const child of this.#children.slice()) if (child.#parent === this && this.#onDisplay) child.#enable()
    if (!this.#onDisplay || this.#phase !== OFF) return
    this.#phase = WAKING
    if (!this.#awake) {
      this.#awake = true
      runHook(this, 'onAwake')
      if (this.#phase !== WAKING) return
    }
    this.#phase = ENABLING
    if (this.onUpdate) updates.add(this)
    this._shown(true)
    runHook(this, 'onEnable')
    if (this.#phase !== ENABLING) return
    this.#phase = ENABLED
    for (const component of this.#components.slice()) if (this.#phase === ENABLED) enable(component)
  }

  #disable() {
    for (const child of this.#children.slice()) if (child.#parent === this) child.#disable()
    if (this.#onDisplay || this.#phase === OFF) return
    const wasEnabled = this.#phase >= ENABLING
    this.#phase = OFF
    if (!wasEnabled) return
    updates.remove(this)
    this._shown(false)
    runHook(this, 'onDisable')
    for (const component of this.#components.slice()) if (!this.#onDisplay) disable(component)
  }

  /** Makes the node the root, on display from now on. @internal */
  protected becomeRoot() {
    this.#phase = ENABLED
    this.#awake = true
    this.#mark(true)
  }

  /** @internal */
  _touch(what: number) {
    if (this._stale === 0 && this.#onDisplay) drawing.painter?.touch(this)
    this._stale |= what
  }

  // ---- coordinates

  /** The pivot point in force. @internal */
  _pivot(): Point {
    return {
      x: this.#pivotX || (this.#anchorX && this.#anchorX * this.width),
      y: this.#pivotY || (this.#anchorY && this.#anchorY * this.height),
    }
  }

  /** A point of this node in the parent's coordinates. */
  #toParent(point: Point): Point {
    const pivot = this._pivot()
    const x = (point.x - pivot.x) * this.#scaleX
    const y = (point.y - pivot.y) * this.#scaleY
    const angle = this.#rotation * RADIAN
    const [cos, sin] = angle ? [Math.cos(angle), Math.sin(angle)] : [1, 0]
    return {
      x: this.x + x * cos - y * sin - (this.#parent?._scrollX ?? 0),
      y: this.y + x * sin + y * cos - (this.#parent?._scrollY ?? 0),
    }
  }

  /** A point of the parent in own coordinates. @internal */
  _fromParent(point: Point): Point {
    const pivot = this._pivot()
    const x = point.x - this.x + (this.#parent?._scrollX ?? 0)
    const y = point.y - this.y + (this.#parent?._scrollY ?? 0)
    const angle = this.#rotation * RADIAN
    const [cos, sin] = angle ? [Math.cos(angle), Math.sin(angle)] : [1, 0]
    return {
      x: (x * cos + y * sin) / this.#scaleX + pivot.x,
      y: (y * cos - x * sin) / this.#scaleY + pivot.y,
    }
  }

  /** A point of this node in stage coordinates, through all ancestors as they stand now. */
  toStage(point: Point): Point {
    return this.#parent ? this.#parent.toStage(this.#toParent(point)) : { x: point.x, y: point.y }
  }

  toLocal(point: Point): Point {
    return this.#parent ? this._fromParent(this.#parent.toLocal(point)) : { x: point.x, y: point.y }
  }

  /** The pointer in own coordinates. */
  pointer(): Point {
    return this.toLocal(pointerPlace)
  }

  /** The area where the node itself can be hit. */
  #area(): readonly Shape[] {
    if (this.hitArea) return this.hitArea
    const { width, height } = this
    return [width && height ? { x: 0, y: 0, width, height } : (this.drawnArea() ?? { x: 0, y: 0, width, height })]
  }

  /** Extent of a drawing, which does not count as the node's size. */
  protected drawnArea(): Rect | undefined {
    return undefined
  }

  /** @internal */
  _holds({ x, y }: Point) {
    return this.#area().some(shape => inShape(shape, x, y))
  }

  /** Own area as an upright rectangle in the parent's coordinates. */
  bounds(): Rect {
    const scroll = { x: this.#parent?._scrollX ?? 0, y: this.#parent?._scrollY ?? 0 }
    const rect = around(corners(aroundShapes(this.#area())).map(point => this.#toParent(point)))
    return { ...rect, x: rect.x + scroll.x, y: rect.y + scroll.y }
  }

  /** Texture of that size with the node drawn at its own scale, its top left corner at the offset. */
  snapshot(width: number, height: number, offsetX = 0, offsetY = 0): Texture {
    return drawing.painter?.snapshot(this, width, height, offsetX, offsetY) ?? new Texture({ width, height })
  }

  // ---- components and pointer

  /** Makes a component, wakes it, and enables it if the node is enabled. Settings are in place before it wakes. */
  attach<T extends Component>(Class: ComponentClass<T>, settings?: Partial<T>): T {
    const component = new Class()
    component.owner = this
    if (settings) Object.assign(component, settings)
    this.#components.push(component)
    runHook(component, 'onAwake')
    if (this.#phase === ENABLED) enable(component)
    return component
  }

  component<T extends Component>(Class: abstract new () => T): T | undefined {
    return this.#components.find(component => component instanceof Class) as T | undefined
  }

  components<T extends Component = Component>(Class?: abstract new () => T): T[] {
    return this.#components.filter(component => !Class || component instanceof Class) as T[]
  }

  /** @internal */
  _dropComponent(component: Component) {
    const index = this.#components.indexOf(component)
    if (index >= 0) this.#components.splice(index, 1)
  }

  /** The node has a handler or a component for the pointer. @internal */
  get _listens(): boolean {
    return Object.entries(POINTER_HOOKS).some(
      ([event, hook]) => this.hears(event) || this.#components.some(component => component[hook]),
    )
  }

  /** A tap on the node itself does something. @internal */
  get _tappable(): boolean {
    return this.hears('click') || this.#components.some(component => component.onClick)
  }
}
