/*
 * Gives the prompt to `CardMarks`, whose callback redraws the title with the current count, and
 * then lets the cloth fit the panel to the list.
 */
import type { CardPrompt } from '../../../control/fight'
import { Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { Cloth } from '../heaps/Cloth'
import { type Answer, CardMarks } from './CardMarks'

/** A card effect lets the player choose cards out of a heap. */
export class FightChoiceCardPanel extends scene('fight/FightChoiceCardPanel', { layer: 'panel_dark' }) {
  readonly #cloth = new Cloth(this, this.btn_sure)
  readonly #marks = new CardMarks(this, count => this.#showTitle(count))
  #prompt: CardPrompt = { list: [] }

  override addParam(prompt: CardPrompt, answer: Answer) {
    // Stored before the marks open, because `#showTitle` reads it whenever a count is reported.
    this.#prompt = prompt
    this.txt_heap.label = prompt.heap ?? ''
    this.#marks.open(prompt, answer)
    // Comes after `open`, since `spread` measures the cards already in the list.
    this.#cloth.spread(prompt.heap === Words.TIPUTILS_TITLE_CHEAP ? 'draw' : 'out')
  }

  #showTitle(count: number) {
    const { number = 0, title = '' } = this.#prompt
    this.txt_title.text = `${title}(${count}/${number})`
  }
}
