import type { DisplayNode, Label } from '../../../engine'
import { eventUtils } from '../../../framework/events'
import { clearScript } from '../../../framework/utils/nodes'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'

const LEAST_HEIGHT = 80

/** Event that closes the open tip when another one opens. */
const CLEAR = 'clear_item_buff_text'

/** A text beside an icon. The next press closes it. */
export class IconTip {
  readonly #top: number
  readonly #icon: DisplayNode
  readonly #frame: DisplayNode
  readonly #text: Label
  readonly #pointer: DisplayNode

  /** The frame holds the text and a pointer towards the icon. */
  constructor(icon: DisplayNode, frame: DisplayNode, text: Label, pointer: DisplayNode) {
    this.#icon = icon
    this.#frame = frame
    this.#text = text
    this.#pointer = pointer
    this.#top = text.y
    frame.detach()
    eventUtils.on(CLEAR, this, this.close)
  }

  get isOpen() {
    return this.#frame.parent !== undefined
  }

  open(content: string) {
    const icon = this.#icon
    const frame = this.#frame
    const text = this.#text
    eventUtils.event(CLEAR)
    icon.parent?.add(icon)
    text.text = content
    frame.height = Math.max(text.height + 2 * this.#top, LEAST_HEIGHT)
    frame.y = Math.floor((icon.height - frame.height) / 2)
    this.#pointer.y = Math.floor((frame.height - this.#pointer.height) / 2)
    text.y = Math.floor((frame.height - text.height) / 2)
    icon.add(frame)
    clearScript(frame, ClickStageRemove)
    frame.attach(ClickStageRemove).mousedownAsClick()
  }

  close() {
    this.#frame.detach()
  }
}
