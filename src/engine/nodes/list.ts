import { FORM } from '../look'
import { DisplayNode } from '../node'
import type { StageEvent } from '../pointer'
import { type AnyClass, builder } from '../registry'
import { players } from '../roster'
import { clock } from '../time/clock'
import { frameTime } from '../time/frameTime'
import { Scroll } from './scroll'

/** Place of cells without an entry while the list scrolls. Taking them off the display would run their hooks. */
const OUTSIDE = -99999

type CellVisitor = (cell: DisplayNode, index: number) => void

interface Order {
  rightwards: boolean
  across: number
  lines: number
}

type Scrolls = 'none' | 'vertical' | 'horizontal'

/**
 * Rows and columns of cells that show an array. Only the cells in view exist. A list that scrolls makes them as long as
 * the frame has time, and the others in the next frames; a cell that is asked for is made at once.
 */
export class List extends DisplayNode {
  /** Runs for every drawn cell, after it has got its data. */
  // biome-ignore lint/suspicious/noExplicitAny: the program knows its cells
  onRender: ((cell: any, index: number) => void) | undefined
  /** Room before the first line and after the last one of a list that scrolls, for what lies over its ends. */
  head = 0
  foot = 0

  #array: readonly unknown[] = []
  #cell = ''
  #cellClass: AnyClass<DisplayNode> | undefined
  #cellSize: { width: number; height: number } | undefined
  #repeatX: number | undefined
  #repeatY: number | undefined
  #spaceX = 0
  #spaceY = 0
  #scrolls: Scrolls = 'none'
  #scroll = this.#makeScroll()
  /** The cells in view by index. */
  readonly #drawn = new Map<number, DisplayNode>()
  /** Cells without an entry: off the display, or outside the window while it scrolls. */
  #spare: DisplayNode[] = []
  #drawing = 0
  /** The frame in which cells were last made. */
  #frame = 0
  /** Visitors of the cells in view that are still to be made; set as long as such cells are missing. */
  #awaiting: CellVisitor[] | undefined

  // ---- data and cells

  /** Held by reference; holes are allowed. Assigning it draws every cell in view and keeps the scroll position. */
  // biome-ignore lint/suspicious/noExplicitAny: every list has entries of its own
  get array(): any[] {
    return this.#array as unknown[]
  }
  set array(value: readonly unknown[] | undefined) {
    this.#array = value ?? []
    this.#awaiting &&= []
    this.#draw('all')
  }

  /** Layout name of the rows. */
  get cell() {
    return this.#cell
  }
  set cell(value: string) {
    if (value !== this.#cell) {
      this.#cell = value
      this.#changeCells()
    }
  }

  /** Class of the rows; wins over the one registered for their layout. */
  get cellClass(): AnyClass<DisplayNode> | undefined {
    return this.#cellClass
  }
  set cellClass(value: AnyClass<DisplayNode> | undefined) {
    if (value !== this.#cellClass) {
      this.#cellClass = value
      this.#changeCells()
    }
  }

  /** The drawn cells in the order of their entries. */
  get cells(): DisplayNode[] {
    this.#complete()
    return [...this.#drawn].sort(([a], [b]) => a - b).map(([, cell]) => cell)
  }

  cellAt<T extends DisplayNode = DisplayNode>(index: number): T | undefined {
    if (!this.#drawn.has(index)) this.#complete()
    return this.#drawn.get(index) as T | undefined
  }

  /** Visits the cells in view in their order, each as soon as it has been made. */
  // biome-ignore lint/suspicious/noExplicitAny: the program knows its cells
  eachCell(visit: (cell: any, index: number) => void) {
    for (const [index, cell] of [...this.#drawn].sort(([a], [b]) => a - b)) visit(cell, index)
    this.#awaiting?.push(visit)
  }

  // ---- arrangement

  /** Number of columns, which gives the width. Unset: as many as fit the width. */
  get repeatX() {
    return this.#repeatX
  }
  set repeatX(value: number | undefined) {
    this.#repeatX = value
    this.#arrange()
  }

  /** Number of rows, which gives the height. Unset: as many as fit the height. */
  get repeatY() {
    return this.#repeatY
  }
  set repeatY(value: number | undefined) {
    this.#repeatY = value
    this.#arrange()
  }

  get spaceX() {
    return this.#spaceX
  }
  set spaceX(value: number) {
    this.#spaceX = value
    this.#arrange()
  }

  get spaceY() {
    return this.#spaceY
  }
  set spaceY(value: number) {
    this.#spaceY = value
    this.#arrange()
  }

  get scrolls() {
    return this.#scrolls
  }
  set scrolls(value: Scrolls) {
    if (value === this.#scrolls) return
    this.#scrolls = value
    this.#scroll.show(false)
    this.#scroll = this.#makeScroll()
    if (this.onDisplay && value !== 'none') this.#scroll.show(true)
    this.#arrange()
  }

  get scroll() {
    return this.#scroll
  }

  override get width(): number {
    return this.#repeatX === undefined ? super.width : span(this.#repeatX, this.#size().width, this.#spaceX)
  }
  override set width(value: number | undefined) {
    super.width = value
  }

  override get height(): number {
    return this.#repeatY === undefined ? super.height : span(this.#repeatY, this.#size().height, this.#spaceY)
  }
  override set height(value: number | undefined) {
    super.height = value
  }

  protected override get naturalWidth() {
    const { rightwards, across, lines } = this.#order()
    return span(rightwards ? lines : lines && across, this.#size().width, this.#spaceX)
  }
  protected override get naturalHeight() {
    const { rightwards, across, lines } = this.#order()
    return span(rightwards ? lines && across : lines, this.#size().height, this.#spaceY)
  }

  protected override resized() {
    super.resized()
    this.#arrange()
  }

  // ---- as a node

  override get _window() {
    return this.#scrolls === 'none' ? super._window : { x: 0, y: 0, width: this.width, height: this.height }
  }
  override get _solid() {
    return this.#scrolls !== 'none'
  }
  override get _listens() {
    return this.#scrolls !== 'none' || super._listens
  }
  override _onPointer(event: StageEvent) {
    if (this.#scrolls !== 'none') this.#scroll.onPointer(event)
  }
  override _shown(on: boolean) {
    if (this.#scrolls !== 'none') this.#scroll.show(on)
  }

  /** Makes the next of the cells that are still missing. @internal */
  advance() {
    if (clock.frame > this.#frame) this.#draw('scrolled')
  }

  override destroy() {
    players.remove(this)
    for (const cell of this.#spare) cell.destroy()
    super.destroy()
  }

  // ---- inside

  #makeScroll() {
    const horizontal = this.#scrolls === 'horizontal'
    const end = () => this.head + (horizontal ? this.naturalWidth : this.naturalHeight) + this.foot
    return new Scroll(this, horizontal ? 'x' : 'y', end, () => this.#draw('scrolled'))
  }

  /** Size of a cell. The first one is made to measure it, and used later. */
  #size() {
    if (!this.#cellSize) {
      if (!this.#cell && !this.#cellClass) return { width: 0, height: 0 }
      const cell = this.#makeCell()
      this.#spare.push(cell)
      this.#cellSize = { width: cell.width, height: cell.height }
    }
    return this.#cellSize
  }

  #makeCell() {
    return this.#cellClass ? new this.#cellClass() : builder.make(this.#cell)
  }

  #changeCells() {
    for (const cell of [...this.#drawn.values(), ...this.#spare]) cell.destroy()
    this.#drawn.clear()
    this.#spare = []
    this.#awaiting &&= []
    this.#cellSize = undefined
    this.#draw('all')
  }

  /**
   * How the cells are arranged: in `lines` of `across` cells, which follow each other downwards, or rightwards if the
   * list scrolls sideways or only `repeatY` is set. Without scrolling, there are no more lines than were set or fit.
   */
  #order(): Order {
    const { width, height } = this.#size()
    const scrolls = this.#scrolls !== 'none'
    const rightwards = scrolls
      ? this.#scrolls === 'horizontal'
      : this.#repeatX === undefined && this.#repeatY !== undefined
    const columns = this.#repeatX ?? fitting(this.setWidth, width, this.#spaceX)
    const rows = this.#repeatY ?? fitting(this.setHeight, height, this.#spaceY)
    const across = (rightwards ? rows : columns) ?? 1
    const needed = across && Math.ceil(this.#array.length / across)
    const most = scrolls ? undefined : rightwards ? columns : rows
    return { rightwards, across, lines: Math.min(needed, most ?? needed) }
  }

  /** The entries in view: if the list scrolls, one line more than fits, so that their number stays the same. */
  #inView({ rightwards, across, lines }: Order) {
    const { width, height } = this.#size()
    const step = (rightwards ? width + this.#spaceX : height + this.#spaceY) || 1
    const fit = this.#scrolls === 'none' ? lines : Math.ceil((rightwards ? this.width : this.height) / step) + 1
    const scrolled = (rightwards ? this._scrollX : this._scrollY) - this.head
    const first = Math.min(Math.floor(scrolled / step), lines - fit)
    const start = Math.max(first, 0) * across
    return { start, end: Math.min(start + fit * across, lines * across, this.#array.length) }
  }

  #arrange() {
    this._touch(FORM)
    if (this.#drawn.size || this.#array.length) this.#draw('moved')
  }

  #complete() {
    if (this.#awaiting) this.#draw('scrolled', true)
  }

  /** Gives a cell to every entry in view. Cells already drawn stay; only "all" gives them their data again. */
  #draw(what: 'all' | 'moved' | 'scrolled', isUrgent = this.#scrolls === 'none') {
    const drawing = ++this.#drawing
    const order = this.#order()
    const { start, end } = this.#inView(order)
    for (const [index, cell] of this.#drawn) {
      if (index >= start && index < end) continue
      this.#drawn.delete(index)
      this.#spare.push(cell)
    }
    let made = 0
    let isWhole = true
    for (let index = start; index < end; index++) {
      const known = this.#drawn.get(index)
      if (known && what === 'scrolled') continue
      if (!known && !isUrgent && made && !frameTime.isLeft) {
        isWhole = false
        continue
      }
      if (!known) made++
      const cell = known ?? this.#spare.pop() ?? this.#makeCell()
      this.#drawn.set(index, cell)
      if (cell.parent !== this) this.add(cell)
      this.#put(cell, index, order)
      if (known && what !== 'all') continue
      cell.dataSource = this.#array[index]
      this.onRender?.(cell, index)
      // the row or its handler has drawn the list anew
      if (drawing !== this.#drawing) return
      if (!known) for (const visit of this.#awaiting ?? []) visit(cell, index)
    }
    if (isWhole === !!this.#awaiting) {
      this.#awaiting = isWhole ? undefined : []
      this.#frame = clock.frame
      if (isWhole) players.remove(this)
      else players.add(this)
    }
    for (const cell of this.#spare) {
      if (what === 'scrolled') cell.x = OUTSIDE
      else cell.detach()
    }
  }

  #put(cell: DisplayNode, index: number, { rightwards, across }: Order) {
    const { width, height } = this.#size()
    const line = Math.floor(index / across)
    const place = index % across
    const pivot = cell._pivot()
    const [left, top] = rightwards ? [this.head, 0] : [0, this.head]
    cell.x = left + (rightwards ? line : place) * (width + this.#spaceX) + pivot.x
    cell.y = top + (rightwards ? place : line) * (height + this.#spaceY) + pivot.y
  }
}

/** How many cells fit a set length, at least one. */
const fitting = (length: number | undefined, size: number, space: number) =>
  length === undefined ? undefined : Math.max(1, Math.floor((length + space) / (size + space || 1)))

/** Length of some cells with the gaps between them. */
const span = (count: number, size: number, space: number) => (count > 0 ? count * size + (count - 1) * space : 0)
