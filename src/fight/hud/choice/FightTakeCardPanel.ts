import type { CardPrompt } from '../../../control/fight'
import { scene } from '../../../framework/BaseScene'
import { type Answer, CardMarks } from './CardMarks'

/** Offers the player a few cards to choose from, without a title or a heap. */
export class FightTakeCardPanel extends scene('fight/FightTakeCardPanel', { layer: 'panel_dark' }) {
  readonly #marks = new CardMarks(this)

  override addParam(prompt: CardPrompt, answer: Answer) {
    this.list.repeatX = prompt.list.length
    this.#marks.open(prompt, answer)
  }
}
