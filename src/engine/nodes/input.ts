import { host } from '../host'
import { pressWatchers, type StageEvent } from '../pointer'
import { PlainText } from './text'

const PROMPT_COLOR = '#8a8a94'

/** A field for one line of text. While it is edited, a real text field of the browser lies over it. */
export class TextInput extends PlainText {
  maxChars: number | undefined
  digitsOnly = false
  #prompt = ''
  #close: (() => void) | undefined

  constructor() {
    super()
    // a text that is longer than the field ends at its edge
    this.overflow = 'scroll'
  }

  /** Shown while the field is empty. */
  get prompt() {
    return this.#prompt
  }
  set prompt(value: string) {
    this.#prompt = value
    this._relayout()
  }

  get editing() {
    return !!this.#close
  }

  /** Takes what the player has typed, as far as it is allowed, and gives the text that it has now. */
  enter(typed: string): string {
    const allowed = this.digitsOnly ? typed.replace(/\D/g, '') : typed
    this.text = Array.from(allowed).slice(0, this.maxChars).join('')
    return this.text
  }

  override get _solid() {
    return true
  }
  override get _listens() {
    return true
  }
  override get _tappable() {
    return true
  }

  override _onPointer(event: StageEvent) {
    if (event.type !== 'click' || this.#close) return
    this.#close = host.edit(this)
    pressWatchers.add(this)
    this._relayout()
  }

  override _shown(on: boolean) {
    if (!on) this.endEditing()
  }

  /** Runs at a press anywhere on the stage. @internal */
  pressed() {
    this.endEditing()
  }

  endEditing() {
    const close = this.#close
    if (!close) return
    this.#close = undefined
    pressWatchers.remove(this)
    close()
    this._relayout()
  }

  protected override runs() {
    if (this.#close) return []
    return [this.text ? this.run(this.text) : this.run(this.#prompt, PROMPT_COLOR)]
  }
}
