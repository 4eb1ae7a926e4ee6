import type { Id } from '../../data/ids'
import { row } from '../../framework/BaseScene'
import { autoFontSize } from '../../framework/utils/shapes'
import { ToResChange } from '../bars/ToResChange'
import { GoodsPicture } from './GoodsPicture'

const NUMBER_SIZE = 36

/** Something that the player was given. */
export interface Obtained {
  /** Item or currency. */
  id: Id
  number: number
  /** What it was converted into because the player has it already; 0 if it was not. */
  toId?: Id
  toNumber?: number
  /** Whether it is credited already, or comes with the server's sync. */
  isCredited?: boolean
}

/** Picture and count of something obtained. */
export class ItemGetProp extends row('script/ItemGetProp') {
  readonly #picture = this.p.attach(GoodsPicture)
  #value?: Obtained

  override set dataSource(value: Obtained | undefined) {
    if (!value) return
    this.#value = value
    this.initProp(value.id)
    autoFontSize(this.txt_num, value.number > 0 ? `×${value.number}` : '', NUMBER_SIZE)
  }

  initProp(id: Id) {
    this.#picture.show(id)
  }

  /** Shows what the item was converted into, if it was. */
  toChange() {
    const { toId, toNumber } = this.#value ?? {}
    if (!Number(toId) || !toNumber) return
    this.txt_num
      .attach(ToResChange)
      .space(5)
      .images({ width: 35, height: 35 })
      .labels({ fontSize: 34 }, true)
      .init(toId as Id, toNumber)
  }
}
