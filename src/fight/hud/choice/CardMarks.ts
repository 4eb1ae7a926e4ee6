import { Control } from '../../../control/Control'
import type { CardPrompt } from '../../../control/fight'
import type { Id } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { Button, List } from '../../../engine'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { type CardRef, idOf } from '../../hand/ItemCard'
import { letGo } from '../../letGo'
import type { ItemChoiceCard } from './ItemChoiceCard'

export type Answer = (chosen: Id[]) => void

/** Lets the player mark cards of a prompt and confirm them. The caller closes the prompt after the answer. */
export class CardMarks {
  #prompt: CardPrompt = { list: [] }
  /** Takes the answer; unset after the first one. */
  #answer?: Answer
  /** Places of the marked cards, in the order of marking. Ids would not do, since a heap may hold a card twice. */
  #marked: number[] = []
  readonly #list: List
  readonly #changed: (count: number) => void

  constructor({ btn_sure, list }: { btn_sure: Button; list: List }, changed: (count: number) => void = () => {}) {
    this.#list = list
    this.#changed = changed
    btn_sure.label = Words.TIPUTILS_BTN_QR
    btn_sure.attach(BtnScript).do(() => this.#confirm())
    list.onRender = (row: ItemChoiceCard, place: number) => {
      row.choose = this.#marked.includes(place)
      row.cvl = this.#prompt.cvl ?? false
      row.pick = () => this.#pick(place)
    }
  }

  open(prompt: CardPrompt, answer: Answer) {
    letGo()
    this.#prompt = prompt
    this.#answer = answer
    this.#mark([])
  }

  #mark(places: number[]) {
    this.#marked = places
    this.#list.array = this.#prompt.list
    this.#changed(places.length)
  }

  #pick(place: number) {
    const { number = 0 } = this.#prompt
    const marked = this.#marked
    if (marked.includes(place)) this.#mark(marked.filter(other => other !== place))
    else if (number === 1) this.#mark([place])
    else if (marked.length < number) this.#mark([...marked, place])
    else Control.sTips(Words.TIPUTILS_TEXT_CCSX)
  }

  #confirm() {
    const { list, number = 0, selectAll } = this.#prompt
    if (selectAll && this.#marked.length !== number) return
    const answer = this.#answer
    this.#answer = undefined
    answer?.(this.#marked.map(place => idOf(list[place] as CardRef)))
  }
}
