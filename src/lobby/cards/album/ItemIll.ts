/*
 * Shows one card in an album cell and opens its info panel on a tap. Picture and text change only
 * when a card is assigned, while the shade is also redrawn alone when UPDATE_TALENT_CAN_USED is
 * heard. Tap and shade ask the same ownership test at that moment, so there is no stored flag to
 * keep up to date.
 */
import { Control } from '../../../control/Control'
import { CompareUtils } from '../../../data/CompareUtils'
import { setNewCardDes, setNewCardRes } from '../../../data/faces/cards'
import type { CardData } from '../../../data/rows'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { viewGray } from '../../../framework/utils/nodes'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'

/** A card of the album. One that the player lacks is grey and can be made. */
export class ItemIll extends row('cards/ItemIll') {
  #card?: CardData

  override onAwake() {
    this.card.attach(BtnCrossScript).do(() => Control.showTalentInfoPanel(this.#card, !this.#isOwned))
    this.attach(Hearing).to({ [EventName.UPDATE_TALENT_CAN_USED]: () => this.#drawOwned() })
  }

  override set dataSource(card: CardData | undefined) {
    this.#card = card
    // A cell without a card keeps its last picture, and #isOwned is then false.
    if (!card) return
    setNewCardRes(this.card, card)
    setNewCardDes(this.card, card.baseDes)
    this.#drawOwned()
  }

  get #isOwned() {
    return this.#card !== undefined && CompareUtils.card([this.#card.id])
  }

  #drawOwned() {
    viewGray(this.card, !this.#isOwned, true)
  }
}
