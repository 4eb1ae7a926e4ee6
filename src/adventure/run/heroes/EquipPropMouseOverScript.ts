import { Data } from '../../../data/Data'
import { int } from '../../../data/ids'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { Component, type DisplayNode, type StageEvent } from '../../../engine'
import { equip, ONTO_WORN, raiseRune, TOOLS } from '../../../fight/equipment/heroDrops'
import { ItemAdventureGridEquip } from '../../../fight/equipment/ItemAdventureGridEquip'
import { isPlayTime, tellToWait } from '../../../fight/playTime'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import type { ItemAdventureHero } from './ItemAdventureHero'

/** Lets the player drop items from the bag anywhere on the card of a hero. */
export class EquipPropMouseOverScript extends Component {
  declare owner: ItemAdventureHero

  override onMouseUp(event?: StageEvent) {
    const { dragged, equipDragView } = Data.temporary
    const { id: item, position: place, wear } = dragged
    const kind = Data.excal_equip[item]?.equipType
    if (!kind || !equipDragView || wear || place === undefined) return
    const tool = TOOLS[kind]
    if (!tool && !Data.eu.isWear(item)) {
      eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
    } else if (!isPlayTime()) {
      tellToWait()
      eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
    } else if (tool) equip(tool, ADVENTURE_MODEL, this.owner.heroId, place)
    else if (Data.eu.isFWYJ(item)) this.#raiseRune()
    else this.#wear(place, event && cellAt(event.target))
  }

  /** Raises a rune of the hero. The panel stays open beneath the menu that may ask which one. */
  #raiseRune() {
    const { owner } = this
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    raiseRune(owner.heroId, owner.toStage({ x: owner.width / 2, y: 0 }))
  }

  /** Puts the item on, or composes it with the worn piece on which it was dropped. */
  #wear(place: number, cell?: ItemAdventureGridEquip) {
    const { heroId } = this.owner
    if (cell?.composeId) equip(7308, ONTO_WORN, ADVENTURE_MODEL, heroId, place, int(cell.equipId))
    else equip(7302, ADVENTURE_MODEL, heroId, place)
  }
}

/** The equipment slot that a node belongs to. */
function cellAt(node?: DisplayNode): ItemAdventureGridEquip | undefined {
  return !node || node instanceof ItemAdventureGridEquip ? node : cellAt(node.parent)
}
