import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../../data/faces/cards'
import { cardByHero } from '../../../data/proxy/cards'
import { row } from '../../../framework/BaseScene'
import { viewGray } from '../../../framework/utils/nodes'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'

/** Whether the player has this card for the hero that it belongs to. */
export function isCollected(id: number): boolean {
  return Data.useTalentArr[cardByHero(id).hid]?.includes(id) ?? false
}

/** A card that belongs to a hero. One that the player lacks is grey and can be made. */
export class ItemTalent extends row('heroes/ItemTalent') {
  #id = 0

  override onAwake() {
    this.card
      .attach(BtnCrossScript)
      .do(() => Control.showTalentInfoPanel(Data.cardDataArr[this.#id], !isCollected(this.#id)))
  }

  override set dataSource(entry: { id: number } | undefined) {
    if (!entry) return
    this.#id = entry.id
    const card = Data.cardDataArr[entry.id]
    this.card.visible = card !== undefined
    if (!card) return
    setNewCardRes(this.card, card)
    setNewCardDes(this.card, card.baseDes)
    viewGray(this.card, !isCollected(entry.id), true)
  }
}
