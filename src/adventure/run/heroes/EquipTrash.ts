/*
 * Shows a place for selling while an item with a price is dragged, and sends the sale when the
 * item is dropped there. The trash row hears by event which item is offered, and an event without
 * one hides it again. The script on its inner node takes the drop from the shared
 * Data.temporary.dragged and sends it with the row's model, so the model must be set before the
 * first sale. Sound and burst wait for the success event.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Component, type StageEvent } from '../../../engine'
import { endEquipDrag } from '../../../fight/equipment/endEquipDrag'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { sound } from '../../../framework/sound'
import { Hearing } from '../../../script/Hearing'
import { CustomUnlock } from '../../../script/locks/CustomUnlock'

const BURST = 0.5
const HOVERED = 1.04

/** Equipment that is dropped here is sold. Only visible while something with a price is dragged. */
export class EquipTrash extends row('run/EquipTrash') {
  /** Room mode, which tells from which bag things are sold. */
  model = 0
  readonly #burst = this.attach(CustomUnlock).scaleSize(BURST)

  override onAwake() {
    this.c.attach(TrashScript).init(this)
    this.attach(Hearing).to({
      [EventName.EQUIP_TRASH]: (item?: Id) => this.#offer(item),
      [EventName.EQUIP_TRASH_SUCCESS]: () => {
        sound.playSound('drop')
        this.#burst.unlock()
      },
    })
  }

  override onEnable() {
    this.c.visible = false
  }

  #offer(item?: Id) {
    const { c, price, txt_price } = this
    // No item, an unknown id or a missing price all end up as 0, which hides the trash.
    const sold = Number(item && Data.excal_equip[item]?.sold) || 0
    c.visible = sold > 0
    if (!sold) return
    // The extra price only adds to the text. With a price of 10 and an extra of 5 it reads +15.
    txt_price.text = `+${sold + Data.adventureUtils.extraPrice}`
    price.width = txt_price.x + txt_price.width
    // Centres the price by its new width: 80 wide in a node of 200, it starts at 60.
    price.x = (c.width - price.width) / 2
    this.showAni.play()
  }
}

/** Sells what is dropped on its owner. Equipment that a hero wears goes back to him. */
class TrashScript extends Component {
  #trash?: EquipTrash

  init(trash: EquipTrash) {
    this.#trash = trash
  }

  override onMouseOver() {
    this.#resize(HOVERED)
  }
  override onMouseOut() {
    this.#resize(1)
  }

  override onMouseUp(event?: StageEvent) {
    this.#resize(1)
    const { dragged } = Data.temporary
    const { id, position: place } = dragged
    // Place 0 is a valid place in the bag, so only undefined counts as none.
    if (!this.#trash || !id || place === undefined) return
    event?.stop()
    Control.wait()
    game.server.send(7315, this.#trash.model, place)
    endEquipDrag()
    // With the position gone, another release fails the check above and sends no second sale.
    dragged.position = undefined
  }

  #resize(scale: number) {
    this.owner.scaleX = this.owner.scaleY = scale
  }
}
