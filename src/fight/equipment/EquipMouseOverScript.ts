import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { bagList, lineupEquipList } from '../../data/proxy/equipment'
import { localToLayer } from '../../data/proxy/rects'
import { Component } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameRequest, game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { isPlayTime, tellToWait } from '../playTime'
import type { ItemAdventureGridEquip } from './ItemAdventureGridEquip'

/** Ways to compose: the target lies in the bag, or is worn. */
const [IN_BAG, WORN] = [1, 2]

/** A message to the server. In a fight, one that concerns a hero is only sent while the player plays cards. */
interface Request {
  message: GameRequest
  ofHero: boolean
}

const inBag = (...message: GameRequest): Request => ({ message, ofHero: false })
const ofHero = (...message: GameRequest): Request => ({ message, ofHero: true })

/** Lets an item be dropped on a cell. */
export class EquipMouseOverScript extends Component {
  declare owner: ItemAdventureGridEquip

  override onMouseUp() {
    const { temporary } = Data
    if (this.owner.isPassive || !temporary.equipDragView || !Data.excal_equip[temporary.dragged.id]) return
    const request = this.#request()
    if (request && (!request.ofHero || isPlayTime())) {
      temporary.dragged.hasActed = true
      const [id, ...args] = request.message
      game.server.send(id, ...args)
      return
    }
    if (request) tellToWait()
    eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
  }

  /** Describes the item that would be composed here. */
  override onMouseOver() {
    const { composeId, icon, layer, model, wear } = this.owner
    if (!composeId) return
    sound.button()
    const tip = { id: composeId, wear, bag: bagList(model), useList: lineupEquipList(model) }
    Control.showEquipTips(tip, localToLayer(icon, layer, { x: 0, y: -icon.height }), layer)
  }

  override onMouseOut() {
    if (this.owner.composeId) Control.clearEquipTips()
  }

  /** The message for an item dropped here; without one, the item goes back to where it was. */
  #request(): Request | undefined {
    const { composeId, equipId, index, model, slotHid } = this.owner
    const { id: item, position: from, slotHid: wearer, wear } = Data.temporary.dragged
    if (wear) {
      const isFree = index !== undefined && !equipId
      return wearer && isFree ? ofHero(7316, model, int(wearer), int(item), index) : undefined
    }
    if (from === undefined) return
    if (index !== undefined) {
      if (index === from) return
      const isMade = composeId && Data.eu.isWear(item)
      return isMade ? inBag(7308, IN_BAG, model, 0, from, index) : inBag(7312, model, from, index)
    }
    if (!slotHid || !Data.eu.isWear(item)) return
    return composeId
      ? ofHero(7308, WORN, model, int(slotHid), from, int(equipId))
      : ofHero(7302, model, int(slotHid), from)
  }
}
