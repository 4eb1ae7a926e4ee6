import { setRes } from '../../../data/utils/pictures'
import { type DisplayNode, type List, Picture, Sprite } from '../../../engine'
import type { BaseScene } from '../../../framework/BaseScene'
import { endOf } from '../../geometry'

/** Colours of the thread with which the cloth of each heap is sewn. */
const THREADS = { draw: '#9CC4FF', out: '#FFC79A', gone: '#B9C0E0' }

export type HeapName = keyof typeof THREADS

/** The picture has a seam at its corners. The stitches between them are drawn at the distance `SEAM` from the edge. */
const CORNER = 56
const SEAM = 18
const STITCH = { length: 18, step: 30, width: 4 }

/** Height of the text that stands in for missing cards, and space below the last row if no button follows. */
const EMPTY = 160
const MARGIN = 40

interface Table extends BaseScene {
  list: List
}

/** Lies under the cards of a heap, and makes their panel as high as they need. */
export class Cloth extends Picture {
  readonly #table: Table
  /** Stands below the cards if it is visible. */
  readonly #button: DisplayNode
  /** The layout says from which height on cards are scrolled, and what room the button needs. */
  readonly #most: number
  readonly #foot: number
  readonly #seam = this.add(Object.assign(new Sprite(), { alpha: 0.7 }))

  constructor(table: Table, button: DisplayNode) {
    super()
    this.#table = table
    this.#button = button
    this.#most = table.list.height
    this.#foot = table.height - endOf(table.list)
    this.grid = Array(4).fill(CORNER).join()
    table.addAt(this, 0)
  }

  /** Fits the panel to its cards, which the list must already have. */
  spread(heap: HeapName) {
    const table = this.#table
    const { list } = table
    const before = endOf(list)
    list.height = undefined
    list.height = Math.min(list.height || EMPTY, this.#most)
    list.scroll.value = 0
    this.#button.y += endOf(list) - before
    table.height = endOf(list) + (this.#button.visible ? this.#foot : MARGIN)
    table.relocation()
    setRes(this, `fight/cloth_${heap}.png`)
    this.width = table.width
    this.height = table.height
    this.#sew(THREADS[heap])
  }

  #sew(color: string) {
    const { width, height } = this
    const draw = this.#seam.draw.clear()
    const near = SEAM - STITCH.width / 2
    for (let x = CORNER; x < width - CORNER; x += STITCH.step) {
      for (const y of [near, height - near - STITCH.width]) draw.rect(x, y, STITCH.length, STITCH.width, { color })
    }
    for (let y = CORNER; y < height - CORNER; y += STITCH.step) {
      for (const x of [near, width - near - STITCH.width]) draw.rect(x, y, STITCH.width, STITCH.length, { color })
    }
  }
}
