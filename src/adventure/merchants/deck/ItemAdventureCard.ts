import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setNewCardDes, setNewCardRes, setNewCardTime } from '../../../data/faces/cards'
import type { Id } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { CardData } from '../../../data/rows'
import { row } from '../../../framework/BaseScene'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'

/** A card, in the deck of the run or on offer. */
export class ItemAdventureCard extends row('merchants/ItemAdventureCard') {
  /** Runs when the card is tapped. */
  response?: (card: CardData) => void
  #card?: CardData

  override onAwake() {
    // a press may begin a drag of the list around it
    this.card.attach(BtnCrossScript).do(() => this.#card && this.response?.(this.#card))
  }

  override set dataSource(value: Id | { cardID?: Id; cid?: Id } | undefined) {
    const id = typeof value === 'object' ? (value.cardID ?? value.cid) : value
    if (!id) return
    this.#card = Data.cardDataArr[id]
    if (!this.#card) {
      Control.warnTips(`${Words.TIPUTILS_UNKOWNCARDID}：${id}`, '#ff0000')
      return
    }
    setNewCardRes(this.card, this.#card)
    setNewCardDes(this.card, this.#card.baseDes)
    setNewCardTime(this.card, this.#card, Data.cardUtils.useTime(id))
  }
}
