import { DisplayNode } from '../node'
import type { StageEvent } from '../pointer'
import { CheckBox } from './picture'
import { Sprite } from './sprite'
import { Label } from './text'

/** What tabs and drop-downs have in common: captions, of which one is chosen. Event `change` (index). */
abstract class Choice extends DisplayNode {
  #labels = ''
  #selectedIndex = -1

  /** Captions, split at ",". */
  get labels() {
    return this.#labels
  }
  set labels(value: string) {
    this.#labels = value ?? ''
    this.arrange(this.#labels ? this.#labels.split(',') : [])
  }

  /** -1 for none. Keeps any number, also one without a caption. */
  get selectedIndex() {
    return this.#selectedIndex
  }
  set selectedIndex(index: number) {
    if (index === this.#selectedIndex) return
    this.#selectedIndex = index
    this.showChoice()
    this.emit('change', index)
  }

  protected abstract arrange(captions: string[]): void
  protected abstract showChoice(): void

  override get _listens() {
    return true
  }
}

/** Options side by side, of which one is selected. Event `pick` (index) on every tap, after the selection. */
export class TabBar extends Choice {
  #option: Partial<CheckBox> = {}
  #spaceX = 0

  /** Properties of each option made from `labels`; without labels, the bar's own children are the options. */
  set option(value: Partial<CheckBox>) {
    this.#option = value
    if (this.labels) this.labels = `${this.labels}`
  }

  /** Gap between the options made from `labels`. */
  get spaceX() {
    return this.#spaceX
  }
  set spaceX(value: number) {
    this.#spaceX = value
    this.#line()
  }

  protected override arrange(captions: string[]) {
    for (const option of this.children.slice()) option.destroy()
    for (const label of captions) this.add(Object.assign(new CheckBox(), this.#option, { label }))
    this.#line()
    this.showChoice()
  }

  #line() {
    if (!this.labels) return
    let x = 0
    for (const option of this.children) {
      option.x = x
      x += option.width + this.#spaceX
    }
  }

  protected override showChoice() {
    this.children.forEach((option, i) => {
      if (option instanceof CheckBox) option.selected = i === this.selectedIndex
    })
  }

  protected override get naturalWidth() {
    return this.children.reduce((width, option) => Math.max(width, option.x + option.width), 0)
  }
  protected override get naturalHeight() {
    return this.children.reduce((height, option) => Math.max(height, option.y + option.height), 0)
  }

  override _shown(on: boolean) {
    if (on) this.showChoice()
  }

  override _onPointer(event: StageEvent) {
    if (event.type !== 'click') return
    let option = event.target
    while (option.parent && option.parent !== this) option = option.parent
    const index = this.childIndex(option)
    if (index < 0) return
    this.selectedIndex = index
    // the tap has toggled the option
    this.showChoice()
    this.emit('pick', index)
  }
}

const ROW = 60
const SELECT_WIDTH = 300

/** A plain drop-down for developer screens. */
export class Select extends Choice {
  readonly #rows = new DisplayNode()

  protected override arrange(captions: string[]) {
    for (const row of this.#rows.children.slice()) row.destroy()
    captions.forEach((text, i) => {
      const row = this.#rows.add(makeRow(text, this.width))
      row.y = (i + 1) * ROW
      row.on('click', () => {
        this.selectedIndex = i
      })
    })
    this.showChoice()
  }

  protected override showChoice() {
    this.child('chosen')?.destroy()
    const chosen = this.addAt(makeRow(this.labels.split(',')[this.selectedIndex] ?? '', this.width), 0)
    chosen.name = 'chosen'
  }

  protected override get naturalWidth() {
    return SELECT_WIDTH
  }
  protected override get naturalHeight() {
    return ROW
  }

  override _onPointer(event: StageEvent) {
    if (event.type !== 'click') return
    if (this.#rows.parent) this.#rows.detach()
    else this.add(this.#rows)
  }
}

function makeRow(text: string, width: number) {
  const row = new Sprite()
  row.width = width
  row.height = ROW
  row.draw.rect(0, 0, width, ROW, { color: '#444444' }).rect(2, 2, width - 4, ROW - 4, { color: '#ffffff' })
  row.add(Object.assign(new Label(), { text, x: 12, width: width - 24, height: ROW, fontSize: 28, valign: 'middle' }))
  return row
}
