import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { getButtonResSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { Component, type DisplayNode, Label, Picture } from '../../engine'

const GAP = 10
/** Gap between the two rows. */
const ROW_GAP = 5

const gap = (value = GAP) => (value < 0 ? GAP : value)

/** Shows below its owner what an item was converted into because the player has it already. Leaves with the owner. */
export class ToResChange extends Component {
  readonly #labelLook: Partial<Label> = {
    ...{ fontSize: 50, color: '#ffffff', align: 'center', valign: 'middle', padding: '5,0,0,0' },
    ...{ stroke: 3, strokeColor: '#000000' },
  }
  readonly #imageLook: Partial<Picture> = {}
  #multiple = false
  #spacex = GAP
  #spacey = GAP
  #parts: DisplayNode[] = []

  /** Gaps across and down. */
  space(x?: number, y?: number): this {
    this.#spacex = gap(x)
    this.#spacey = gap(y)
    return this
  }

  images(look: Partial<Picture>): this {
    Object.assign(this.#imageLook, look)
    return this
  }

  /** `multiple` puts the resource and its amount into a row of their own. */
  labels(look: Partial<Label>, multiple = false): this {
    Object.assign(this.#labelLook, look)
    this.#multiple = multiple
    return this
  }

  init(resId: Id, resNumber: Id) {
    const image = Object.assign(new Picture(), this.#imageLook)
    setRes(image, getButtonResSkin(resId))
    const explanation = this.#write(Words.TIPUTILS_TEXT_ZYZHW)
    const amount = this.#write(`×${resNumber}`)
    this.#parts = [explanation, image, amount]
    for (const part of this.#parts) this.owner.add(part)

    const top = this.owner.height + this.#spacey
    if (!this.#multiple) this.#line(top, explanation, image, amount)
    else {
      this.#line(top, explanation)
      this.#line(top + explanation.height + ROW_GAP, image, amount)
    }
  }

  override onDisable() {
    this.destroy()
  }

  override onDestroy() {
    for (const part of this.#parts) part.destroy()
  }

  #write(text: string) {
    return Object.assign(new Label(), this.#labelLook, { text })
  }

  /** Puts parts side by side, centred below the owner. */
  #line(top: number, ...parts: DisplayNode[]) {
    const width = parts.reduce((sum, part) => sum + part.width, 0) + (parts.length - 1) * this.#spacex
    const height = Math.max(...parts.map(part => part.height))
    let x = Math.floor((this.owner.width - width) / 2)
    for (const part of parts) {
      part.x = x
      part.y = top + Math.floor((height - part.height) / 2)
      x += part.width + this.#spacex
    }
  }
}
