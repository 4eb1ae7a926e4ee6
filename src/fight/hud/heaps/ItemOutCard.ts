import { ItemRecordCard } from '../log/ItemRecordCard'

/** A small card in a long list, such as that of all cards played. */
export class ItemOutCard extends ItemRecordCard {
  override lookCard() {
    if (this.card && !this.isClosed()) this.showInfo()
  }
}
