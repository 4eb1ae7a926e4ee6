import { Control } from '../../../control/Control'
import type { CardPrompt as Prompt } from '../../../control/fight'
import type { Id } from '../../../data/ids'
import { LanguageUtils, Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/BtnScript'
import { type CardRef, idOf } from '../../hand/ItemCard'
import type { ItemChoiceCard } from './ItemChoiceCard'

/** Of the cards; more can be scrolled. */
const ROW_HEIGHT = 424
const LIST_HEIGHT = 1080

type Answer = (chosen: Id[]) => void

/** A card effect lets the player choose cards. The prompt stays until whoever has asked closes it. */
export abstract class CardPrompt extends scene('fight/FightChoiceCardPanel', { layer: 'panel_dark' }) {
  #prompt: Prompt = { list: [] }
  /** Asks for one answer. */
  #answer?: Answer
  /** Places in the list, in the order of marking: a heap may hold a card twice. */
  #marked: number[] = []

  override onAwake() {
    this.btn_sure.label = LanguageUtils.fylabels(Words.TIPUTILS_BTN_QR)
    this.btn_sure.attach(BtnScript).do(() => this.#confirm())
    this.list.onRender = (row: ItemChoiceCard, place: number) => {
      row.choose = this.#marked.includes(place)
      row.cvl = this.#prompt.cvl ?? false
      row.pick = () => this.#pick(place)
    }
  }

  override addParam(prompt: Prompt, answer: Answer) {
    this.#prompt = prompt
    this.#answer = answer
    this.#marked = []
    this.#fit()
    this.#draw()
  }

  /** Above the cards: what is asked, and how many are marked. */
  protected abstract showTitle(prompt: Prompt, count: number): void

  /** A few cards need no large panel. */
  #fit() {
    const { bg, btn_sure, list } = this
    const rows = Math.ceil(this.#prompt.list.length / (list.repeatX ?? 1))
    const height = Math.min(Math.max(rows, 1) * ROW_HEIGHT, LIST_HEIGHT)
    btn_sure.y += height - list.height
    bg.height += height - list.height
    this.height += height - list.height
    list.height = height
    list.scroll.value = 0
    this.relocation()
  }

  #draw() {
    this.list.array = this.#prompt.list
    this.showTitle(this.#prompt, this.#marked.length)
  }

  #pick(place: number) {
    const { number = 0 } = this.#prompt
    if (this.#marked.includes(place)) this.#marked = this.#marked.filter(other => other !== place)
    else if (number === 1) this.#marked = [place]
    else if (this.#marked.length < number) this.#marked.push(place)
    else return Control.sTips(LanguageUtils.fylabels(Words.TIPUTILS_TEXT_CCSX))
    this.#draw()
  }

  #confirm() {
    const { list, number = 0, selectAll } = this.#prompt
    if (selectAll && this.#marked.length !== number) return
    const answer = this.#answer
    this.#answer = undefined
    answer?.(this.#marked.map(place => idOf(list[place] as CardRef)))
  }
}

/** From a heap, with the number chosen so far. */
export class FightChoiceCardPanel extends CardPrompt {
  protected override showTitle({ heap = '', number = 0, title = '' }: Prompt, count: number) {
    this.txt_heap.label = heap
    this.txt_title.text = `${title}(${count}/${number})`
  }
}

/** From a few cards on offer, without many words. */
export class FightTakeCardPanel extends CardPrompt {
  protected override showTitle() {
    this.txt_heap.visible = false
  }
}
