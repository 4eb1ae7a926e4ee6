/*
 * Shows one card and keeps `choose`, the mark picture and the two other pictures in step, since
 * `#mark` alone changes them after the first value.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { sound } from '../../../framework/sound'
import { BtnScript } from '../../../script/buttons/BtnScript'
import type { ItemCard } from '../../hand/ItemCard'

/** A card of the opening hand; a tap marks it for exchange. */
export class ItemCardChoose extends row('fight/item/ItemCardChoose') {
  declare card: ItemCard
  choose = false

  override onAwake() {
    this.attach(BtnScript).do(() => {
      sound.playSound('takecard')
      // Once `selfChooseEnd` is set, a tap still makes its sound but no longer changes the mark.
      if (!Data.room.selfChooseEnd) this.#mark(!this.choose)
    })
    this.btn_info.attach(BtnScript).do(() => Control.showTalentInfoPanel(Data.cardDataArr[this.id]))
  }

  override set dataSource(card: Id | undefined) {
    // Without a card the cell stays as it was, mark included.
    if (!card) return
    this.card.change = true
    this.card.data(card)
    // A newly dealt card starts unmarked, even if the one before it was marked.
    this.#mark(false)
  }

  get id(): Id {
    return this.card.getValue()
  }

  #mark(value: boolean) {
    this.choose = this.change.visible = value
    setRes(this.thr, value ? 'fight/ic_c.png' : 'fight/ic_d.png')
    setRes(this.state, value ? 'fight/img_c2.png' : 'fight/img_c1.png')
  }
}
