import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { UIUtils } from '../../script/UIUtils'

/** Ends the drag of an item. Its place in the bag is kept, since a menu that the drop has opened sends it later. */
export function endEquipDrag() {
  const { temporary } = Data
  temporary.equipDragView?.destroy()
  temporary.equipDragView = undefined
  temporary.isWearEquipWaiting = false
  temporary.dragged.hasActed = false
  eventUtils.event(EventName.REMOVE_COMPOSE_TIPS)
  eventUtils.event(EventName.SHOW_COMPOSE_TIPS)
  eventUtils.event(EventName.EQUIP_TRASH)
  eventUtils.event(EventName.EQUIP_DRAG_END)
  temporary.dragged.id = 0
  temporary.dragged.wear = false
  temporary.dragged.slotHid = undefined
  UIUtils.clearHighDelayMask()
}
