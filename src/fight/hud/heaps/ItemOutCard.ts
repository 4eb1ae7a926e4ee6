import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { ItemRecordCard } from '../log/ItemRecordCard'

/** A small card in a long list, such as that of all cards played. */
export class ItemOutCard extends ItemRecordCard {
  /** The list is scrolled by its cards, too. */
  protected override readonly button = BtnCrossScript

  override lookCard() {
    if (this.card && !this.isClosed()) this.showInfo()
  }
}
