import { Control } from '../../../control/Control'
import { LanguageUtils, Words } from '../../../data/LanguageUtils'
import type { CardData } from '../../../data/rows'
import { DeckPanel } from './DeckPanel'

type Select = (cardId: CardData['cid']) => void

/** The deck of the run, to look at or to choose a card from. */
export class AdventureCardPanel extends DeckPanel {
  #select?: Select

  override addParam(select?: Select, title: string = Words.TIPUTILS_TITLE_KP) {
    this.#select = select
    this.title.label = LanguageUtils.fylabels(title)
    this.drawDeck()
  }

  protected choose(card: CardData) {
    if (this.#select) this.#select(card.cid)
    else Control.showTalentInfoPanel(card)
  }
}
