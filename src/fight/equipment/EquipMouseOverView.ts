import { Data } from '../../data/Data'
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
    const { useEquipId, useEquipSlotHid, useEquipWear } = temporary
    const free = bagList(room.model).indexOf(0)
    if (!Data.excal_equip[useEquipId] || !useEquipWear || free < 0) return
    if (isPlayTime()) {
      temporary.useEquipDoSomething = true
      game.server.send(7316, room.model, useEquipSlotHid, useEquipId, free)
    } else {
      tellToWait()
      eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
    }
  }
}
