import { Data } from '../../data/Data'
import type { CardData } from '../../data/rows'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { clearScript } from '../../framework/utils/nodes'
import { cardValue } from '../../rules/cardTexts/preview'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { explainTerms, showEnlarged } from './details'
import { LOOK } from './FightDrag'
import type { ItemCard } from './ItemCard'

/** A card enlarged inside the fight, with its terms explained. */
export class LookRecordCardPanel extends row('fight/LookRecordCardPanel') {
  declare card: ItemCard
  /** Whether the card is shown as it would be played now. */
  change = false
  /** Height without terms. */
  readonly originHeight = this.height
  #closed?: () => void
  #closesOnPress = false

  override onAwake() {
    this.c_make.visible = false
  }

  init(card: CardData, closed?: () => void) {
    this.#closed = closed
    this.card.change = this.change
    showEnlarged(this.card, card)
    this.height = explainTerms(this.list, card) || this.originHeight
  }

  /** Shows what playing the card would bring. */
  showCvl(card: CardData) {
    cardValue(this.card.card, card)
  }

  /** Whether the next press anywhere closes the panel. */
  set clickStageRemove(value: boolean) {
    this.#closesOnPress = value
    clearScript(this, ClickStageRemove)
    if (value) this.attach(ClickStageRemove).mousedownAsClick()
  }

  override onDisable() {
    this.#closed?.()
    if (this.#closesOnPress) {
      this.#closesOnPress = false
      if (!Data.temporary.fightScene?.getCardLayer().selfHand.someCardIsDrag()) eventUtils.event(EventName.DO_GUIDE)
      eventUtils.event(LOOK)
    }
    eventUtils.event(EventName.FIGHT_CANCEL_CHOICE_CARD)
  }
}
