import { ItemRecordCard } from '../log/ItemRecordCard'

/** A card in the list of all cards played. */
export class ItemOutCard extends ItemRecordCard {
  override lookCard() {
    if (this.card && !this.isClosed()) this.showInfo()
  }
}
