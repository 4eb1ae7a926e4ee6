import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { bagList } from '../../data/proxy/equipment'
import { Component } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { isPlayTime, tellToWait } from '../playTime'

/** Lets a hero's item be dropped on the button of the bag: it goes into the first free place. */
export class EquipMouseOverView extends Component {
  override onMouseUp() {
    const { temporary, room } = Data
    const { id: item, slotHid, wear } = temporary.dragged
    const free = bagList(room.model).indexOf(0)
    if (!Data.excal_equip[item] || !wear || !slotHid || free < 0) return
    if (isPlayTime()) {
      temporary.dragged.hasActed = true
      game.server.send(7316, room.model, int(slotHid), int(item), free)
    } else {
      tellToWait()
      eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
    }
  }
}
