import { stageWide } from './component'
import type { Handler } from './emitter'
import { DisplayNode } from './node'
import { Label } from './nodes/text'
import { page } from './page'
import { clock } from './time/clock'
import { timers } from './time/timers'

export type FitMode = 'fixedheight' | 'fixedwidth' | 'showall'

/** The root of everything shown, and the window through which it is seen. */
export class Stage extends DisplayNode {
  readonly designWidth = 1080
  readonly designHeight = 1920
  /** "fast" draws 60 frames a second, "slow" 30. */
  frameRate: 'fast' | 'slow' = 'fast'
  /** The finger or main button is down. */
  readonly pressed: boolean = false
  #pressedAt = 0
  #releasedAt = 0
  /** false stops the drawing; all else goes on. */
  rendering = true
  background = '#000000'
  /** Where the window shows the stage: its top left corner and the size of a design unit, in the window's units. */
  readonly frame = { x: 0, y: 0, scale: 1 }
  /** Size of the window in which the stage was placed, and where its top edge came to lie. */
  readonly #placed = { width: 0, height: 0, y: 0 }

  constructor() {
    super()
    this.name = 'stage'
    this.becomeRoot()
    this.reset()
  }

  /** "fixedheight": 1920 high, width by the device; "fixedwidth": 1080 wide; "showall": 1080 x 1920, centred. */
  fit(mode: FitMode, { width, height }: { width: number; height: number } = page) {
    // divided last, since a fraction that is not exact would be rounded up to one unit more
    this.width = mode === 'fixedheight' ? Math.ceil((width * this.designHeight) / height) : this.designWidth
    this.height = mode === 'fixedwidth' ? Math.ceil((height * this.designWidth) / width) : this.designHeight
    this.#place()
  }

  /** How long the finger has been down, or was down the last time. */
  get pressMs() {
    return (this.pressed ? clock.wall : this.#releasedAt) - this.#pressedAt
  }

  _setPressed(pressed: boolean, time: number) {
    ;(this as { pressed: boolean }).pressed = pressed
    if (pressed) this.#pressedAt = time
    else this.#releasedAt = time
  }

  /** Fits the stage into a changed window: it is scaled as a whole and keeps its size. */
  refit() {
    this.#place()
    this.emit('resize')
  }

  /**
   * The keyboard has opened for a field that ends at `bottom`. Where it takes its room from the window, the stage keeps
   * its size and moves up until the field shows. False: the window has changed for another reason.
   */
  makeRoom(bottom: number): boolean {
    const { width, height, y } = this.#placed
    if (page.width !== width || page.height > height) return false
    this.frame.y = Math.min(y, page.height - bottom * this.frame.scale)
    this.emit('placed')
    return true
  }

  /** Shows the number of frames in the last second, above everything else. */
  showStats(x: number, y: number) {
    const counter = Object.assign(new Label(), { x, y, fontSize: 32, color: '#00ff00', stroke: 4, mouseEnabled: false })
    let last = clock.frame
    timers.every(1000, counter, () => {
      this.add(counter).text = clock.frame - last
      last = clock.frame
    })
  }

  /** A point of the window in design units. */
  fromWindow(x: number, y: number) {
    return { x: (x - this.frame.x) / this.frame.scale, y: (y - this.frame.y) / this.frame.scale }
  }

  // Stage-wide handlers share one list with the stage hooks of components.
  override on(event: string, handler: Handler, owner?: unknown): this {
    stageWide.on(event, handler, owner)
    return this
  }
  override off(event: string, handler: Handler, owner?: unknown): this {
    stageWide.off(event, handler, owner)
    return this
  }
  override emit(event: string, ...args: unknown[]) {
    stageWide.emit(event, ...args)
  }

  reset() {
    for (const child of this.children.slice()) child.destroy()
    stageWide.offAll()
    this.width = this.designWidth
    this.height = this.designHeight
    this.frameRate = 'fast'
    this.rendering = true
    this.background = '#000000'
    Object.assign(this.frame, { x: 0, y: 0, scale: 1 })
  }

  #place() {
    const scale = Math.min(page.width / this.width, page.height / this.height)
    this.frame.scale = scale
    this.frame.x = (page.width - this.width * scale) / 2
    this.frame.y = (page.height - this.height * scale) / 2
    Object.assign(this.#placed, { width: page.width, height: page.height, y: this.frame.y })
    this.emit('placed')
  }
}

export const stage = new Stage()
