import { row } from '../../../framework/BaseScene'
import { sound } from '../../../framework/sound'
import { BtnScript } from '../../../script/buttons/BtnScript'
import type { CardRef, ItemCard } from '../../hand/ItemCard'

/** A card on offer; a tap marks it or takes the mark away. */
export class ItemChoiceCard extends row('fight/item/ItemChoiceCard') {
  declare card: ItemCard
  /** Called by a tap. */
  pick?: () => void

  override onAwake() {
    this.attach(BtnScript).do(() => {
      sound.playSound('takecard')
      this.pick?.()
    })
  }

  override set dataSource(card: CardRef | undefined) {
    this.card.dataSource = card
  }

  set choose(value: boolean) {
    this.icon.visible = this.card.light.visible = value
  }

  /** Shows what playing the card would bring. */
  set cvl(value: boolean) {
    this.card.cvl = value
    this.card.count()
  }
}
