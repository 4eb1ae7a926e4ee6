import { row } from '../../framework/BaseScene'
import type { Explanation } from '../../rules/cardTexts/cardMarkup'

/** A term of a card's text and what it means. */
export class ItemCardDes extends row('fight/item/ItemCardDes') {
  override set dataSource(term: Explanation | undefined) {
    if (term) this.txt_des.text = term.explain
  }
}
