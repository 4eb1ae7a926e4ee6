import { margins, type Rect } from '../geometry'
import { FORM, LOOK, type Look } from '../look'
import { DisplayNode } from '../node'
import { layoutText, type TextBlock, type TextRun } from './textblock'

const DEFAULTS = {
  fontSize: 24,
  color: '#000000',
  bold: false,
  leading: 0,
  stroke: 0,
  strokeColor: '#000000',
  align: 'left' as 'left' | 'center' | 'right',
  valign: 'top' as 'top' | 'middle' | 'bottom',
  wordWrap: false,
  padding: undefined as string | undefined,
  overflow: 'visible' as 'visible' | 'scroll',
}

export type FontStyle = typeof DEFAULTS

const SHARE = { top: 0, middle: 0.5, bottom: 1 }

/** What all nodes with a text in one font have in common. */
abstract class TextNode extends DisplayNode {
  declare fontSize: number
  declare color: string
  declare bold: boolean
  /** Gap between the lines. */
  declare leading: number
  /** Width of the outline, half of it outside the letters. */
  declare stroke: number
  declare strokeColor: string
  /** `align` and `valign` act inside a set size. */
  declare align: FontStyle['align']
  declare valign: FontStyle['valign']
  /** Breaks lines at the set width. */
  declare wordWrap: boolean
  /** Margins: top, right, bottom, left. */
  declare padding: string | undefined
  /** "scroll" clips to the set size, in which the text can be moved. */
  declare overflow: FontStyle['overflow']

  #style: FontStyle | undefined
  #block: TextBlock | undefined
  #scroll = { x: 0, y: 0 }

  /** @internal */
  get _style(): FontStyle {
    this.#style ??= { ...DEFAULTS }
    return this.#style
  }

  /** Size of the laid-out text, also inside a larger or smaller set size. */
  get textWidth() {
    return this.#laidOut().width
  }
  get textHeight() {
    return this.#laidOut().height
  }

  /** How far the text is scrolled, at most to its end. */
  get scrollX() {
    return Math.min(this.#scroll.x, Math.max(0, this.textWidth - this.#inner().width))
  }
  set scrollX(value: number) {
    this.#scroll.x = Math.max(value, 0)
    this._touch(LOOK)
  }
  get scrollY() {
    return Math.min(this.#scroll.y, Math.max(0, this.textHeight - this.#inner().height))
  }
  set scrollY(value: number) {
    this.#scroll.y = Math.max(value, 0)
    this._touch(LOOK)
  }

  protected abstract runs(): TextRun[]

  /** The text or something that its lines depend on has changed. @internal */
  _relayout() {
    this.#block = undefined
    this._touch(FORM | LOOK)
  }

  protected run(text: string, color = this.color): TextRun {
    const { bold, stroke, strokeColor } = this
    return { text, color, bold, stroke, strokeColor }
  }

  protected override resized() {
    this._relayout()
  }

  protected override get naturalWidth() {
    const [, right, , left] = margins(this.padding)
    return this.textWidth && this.textWidth + left + right
  }
  protected override get naturalHeight() {
    const [top, , bottom] = margins(this.padding)
    return this.textHeight && this.textHeight + top + bottom
  }

  #laidOut(): TextBlock {
    if (this.#block) return this.#block
    const [, right, , left] = margins(this.padding)
    const { fontSize, leading, align, wordWrap: wrap } = this
    const width = this.setWidth === undefined ? undefined : Math.max(this.setWidth - left - right, 0)
    this.#block = layoutText(this.runs(), { fontSize, leading, align, width, wrap })
    return this.#block
  }

  /** The room for the text inside the margins. */
  #inner(): Rect {
    const [top, right, bottom, left] = margins(this.padding)
    return { x: left, y: top, width: this.width - left - right, height: this.height - top - bottom }
  }

  /** Where the laid-out text begins. */
  #origin() {
    const inner = this.#inner()
    const free = inner.height - this.#laidOut().height
    if (this.overflow !== 'scroll') return { x: inner.x, y: inner.y + free * SHARE[this.valign] }
    return { x: inner.x - this.scrollX, y: inner.y + Math.max(free, 0) * SHARE[this.valign] - this.scrollY }
  }

  override _look(): Look | undefined {
    const block = this.#laidOut()
    if (!block.width) return undefined
    return { text: { block, ...this.#origin(), window: this.overflow === 'scroll' ? this.#inner() : undefined } }
  }

  /** The pieces of the laid-out text, each with its rectangle in own coordinates. */
  protected pieces(): { run: TextRun; rect: Rect }[] {
    const { lines, lineHeight } = this.#laidOut()
    const { x, y } = this.#origin()
    return lines.flatMap(line =>
      line.pieces.map(({ run, ...piece }) => ({
        run,
        rect: { x: x + piece.x, y: y + line.y, width: piece.width, height: lineHeight },
      })),
    )
  }
}

for (const name of Object.keys(DEFAULTS) as (keyof FontStyle)[]) {
  Object.defineProperty(TextNode.prototype, name, {
    get(this: TextNode) {
      return this._style[name]
    },
    set(this: TextNode, value) {
      if (this._style[name] === value) return
      Object.assign(this._style, { [name]: value })
      this._relayout()
    },
  })
}

/** One text in one look. */
export abstract class PlainText extends TextNode {
  #text = ''

  /** "\n" breaks lines; numbers become texts. Event `textchange` when it gets another value. */
  get text(): string {
    return this.#text
  }
  set text(value: string | number) {
    const text = String(value ?? '')
    if (text === this.#text) return
    this.#text = text
    this._relayout()
    this.emit('textchange')
  }
}

export class Label extends PlainText {
  protected override runs() {
    return [this.run(this.text)]
  }
}

export interface RichRun extends Partial<TextRun> {
  text: string
}

/** Text of several looks. It shows runs, never markup, so that no text can smuggle any in. */
export class RichText extends TextNode {
  #runs: readonly RichRun[] = []

  constructor() {
    super()
    this.wordWrap = true
  }

  /** A run takes what it does not set, such as its colour, from the node. */
  setRuns(runs: readonly RichRun[]) {
    this.#runs = runs
    this._relayout()
  }

  /** "auto" follows the text. */
  override get height(): number {
    return super.height
  }
  override set height(value: number | 'auto' | undefined) {
    super.height = value === 'auto' ? undefined : value
  }

  /** Each link with the rectangles of its texts, in own coordinates. */
  get links(): { link: string; rects: Rect[] }[] {
    const links = new Map<string, Rect[]>()
    for (const { run, rect } of this.pieces()) {
      if (run.link !== undefined) links.set(run.link, [...(links.get(run.link) ?? []), rect])
    }
    return [...links].map(([link, rects]) => ({ link, rects }))
  }

  protected override runs() {
    return this.#runs.map(run => ({ ...this.run(run.text), ...run }))
  }
}
