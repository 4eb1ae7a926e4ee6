import { Data } from '../../data/Data'
import type { CardData } from '../../data/rows'
import type { List } from '../../engine'
import type { ItemCard } from './ItemCard'

const SCALE = 1.5

/** What the two panels with an enlarged card have in common. */

export function showEnlarged(view: ItemCard, card: CardData) {
  view.pivotX = view.width / 2
  view.pivotY = view.height / 2
  view.scaleX = view.scaleY = SCALE
  view.data(card.id)
  view.changeDes()
}

/** Explains the terms in the text of a card. Returns the lower end of their list, or 0 if there are none. */
export function explainTerms(list: List, card: CardData): number {
  const terms = Data.cardUtils.change(card.baseDes).specialDesArr
  list.repeatY = terms.length
  list.array = terms
  return terms.length ? list.y + list.height : 0
}
