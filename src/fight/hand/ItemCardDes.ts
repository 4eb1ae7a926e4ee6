import { scene } from '../../framework/BaseScene'
import type { Explanation } from '../../rules/cardMarkup'

/** A term of a card's text and what it means. */
export class ItemCardDes extends scene('fight/item/ItemCardDes', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(term: Explanation | undefined) {
    if (term) this.txt_des.text = term.explain
  }
}
