import { grayFilter } from '../filters'
import { margins } from '../geometry'
import { LOOK, type Look } from '../look'
import type { StageEvent } from '../pointer'
import { type FontStyle, Label } from './text'
import { Textured } from './textured'

export class Picture extends Textured {
  #grid: string | undefined

  /** Path of the picture; "" clears it. A set size stays, and the pointer still hits the node. */
  get skin(): string {
    return this.path
  }
  set skin(path: string | undefined) {
    this._show(path ?? '')
  }

  /** Nine-slice margins: top, right, bottom, left. */
  get grid() {
    return this.#grid
  }
  set grid(value: string | undefined) {
    this.#grid = value
    this._touch(LOOK)
  }

  override _look(): Look | undefined {
    const { texture, width, height } = this
    return texture && { picture: { texture, width, height, grid: this.#grid ? margins(this.#grid) : undefined } }
  }
}

export class Button extends Picture {
  /** Lays out the caption; it is drawn with the button and is no node of the tree. */
  #caption: Label | undefined
  #disabled = false

  /** Caption in the middle. */
  get label(): string {
    return this.#caption?.text ?? ''
  }
  set label(value: string | number) {
    this.#lettering().text = value
    this._touch(LOOK)
  }

  set labelStyle(value: Partial<FontStyle>) {
    Object.assign(this.#lettering(), value)
    this._touch(LOOK)
  }

  /** Grey and without input. */
  get disabled() {
    return this.#disabled
  }
  set disabled(value: boolean) {
    this.#disabled = value
    this.mouseEnabled = !value
    this.filters = value ? [grayFilter] : []
  }

  override get _listens() {
    return true
  }

  override _look(): Look | undefined {
    if (!this.#caption?.text) return super._look()
    this.#caption.width = this.width
    this.#caption.height = this.height
    return { ...super._look(), text: this.#caption._look()?.text }
  }

  #lettering() {
    this.#caption ??= Object.assign(new Label(), { align: 'center', valign: 'middle' })
    return this.#caption
  }
}

export class CheckBox extends Button {
  #selected = false
  #skin = ''
  #selectedSkin = ''

  get selected() {
    return this.#selected
  }
  set selected(value: boolean) {
    if (value === this.#selected) return
    this.#selected = value
    this.#dress()
  }

  /** Shown instead of `skin` while selected. */
  get selectedSkin() {
    return this.#selectedSkin
  }
  set selectedSkin(path: string | undefined) {
    this.#selectedSkin = path ?? ''
    this.#dress()
  }

  override get skin(): string {
    return this.#skin
  }
  override set skin(path: string | undefined) {
    this.#skin = path ?? ''
    this.#dress()
  }

  override get _tappable() {
    return true
  }

  override _onPointer(event: StageEvent) {
    if (event.type === 'click') this.selected = !this.#selected
  }

  #dress() {
    this._show((this.#selected && this.#selectedSkin) || this.#skin)
  }
}
