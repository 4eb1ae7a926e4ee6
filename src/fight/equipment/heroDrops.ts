import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, int, sameId } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { equipmentList } from '../../data/proxy/equipment'
import { getRunes, getUsedRunes } from '../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { Point } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { EquipUtils } from '../../rules/EquipUtils'
import { tellToWait } from '../playTime'
import { buySupply, useRuneStone } from '../supplies/buySupply'
import { refusesSupply } from '../supplies/refusesSupply'
import { SupplyTypes } from '../supplies/SupplyTypes'
import type { DragonHero } from '../units/DragonHero'

/** The messages of the tools, by kind of item: 3 takes a hero's equipment apart, 4 exchanges it for other equipment. */
export const TOOLS: Record<number, 7303 | 7304 | undefined> = { 3: 7303, 4: 7304 }

export const ONTO_WORN = 2

/** Sends a request for the dragged item, and makes the drag wait for the answer. */
export const equip: GameServer['send'] = (id, ...args) => {
  Data.temporary.dragged.hasActed = true
  game.server.send(id, ...args)
}

/** Buys the dragged offer, whose picture stays hidden until the answer comes. */
function buy(hero: Id) {
  const { temporary } = Data
  temporary.useSupplyDoSomething = true
  buySupply(temporary.dragged.index, hero)
}

/** An item from the bag is dropped on one of the player's heroes. */
export function dropItem(unit: DragonHero) {
  const { temporary, room, user, eu } = Data
  const { id: item, position: place } = temporary.dragged
  const heroID = int(unit.heroID)
  if (!temporary.canUseBag) {
    tellToWait()
    eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
    return
  }
  const kind = Data.excal_equip[item]?.equipType
  if (!kind || place === undefined) return
  if (TOOLS[kind]) equip(TOOLS[kind], room.model, heroID, place)
  if (!eu.isWear(item)) return
  const partner = equipmentList(heroID, user.uid).find(worn => eu.compose(worn, item))
  if (partner) equip(7308, ONTO_WORN, room.model, heroID, place, int(partner))
  else if (eu.isFWYJ(item)) useOn(unit)
  else equip(7302, room.model, heroID, place)
}

/** An offer of the shop is dropped on one of the player's heroes. */
export function dropSupply(unit: DragonHero) {
  const { temporary, runeData } = Data
  const { id: item, type: kind } = temporary.dragged
  if (refusesSupply()) return
  if (!temporary.canUseBag) {
    tellToWait()
    eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
  } else if (kind === SupplyTypes.RUNE) {
    if (sameId(runeData.excal_data[item]?.runeBelong ?? 0, unit.heroID)) buy(unit.heroID)
  } else if (kind === SupplyTypes.PROP || Data.eu.isFWYJ(item)) useOn(unit)
  else if (Data.excal_equip[item]) buy(unit.heroID)
}

/** Moves a hero's experience, or raises its rune. A menu asks for whatever has to be chosen for that. */
function useOn(unit: DragonHero) {
  const { temporary, room } = Data
  const { id: item, price = 0 } = temporary.dragged
  if (room.supplyMoney < price) {
    Control.sTips(Words.TIPUTILS_COMMON_LACK_YB)
    return
  }
  if (item === EquipUtils.LHMZ_ALIAS) {
    temporary.useSupplyDoSomething = true
    Control.showSupplyExchangeMenu(unit.heroID, headOf(unit))
  } else if (Data.eu.isFWYJ(item)) raiseRune(unit.heroID, headOf(unit))
}

/** Raises a hero's rune with the dragged rune stone. For a hero without runes, a menu opens at `head` on the stage. */
export function raiseRune(heroID: Id, head: Point) {
  const { temporary, room, user, runeData } = Data
  const inAdventure = room.model === ADVENTURE_MODEL
  const [rune] = (inAdventure ? getUsedRunes : getRunes)(room.model, user.uid, heroID)
  if (!rune) {
    temporary.useSupplyDoSomething = true
    Control.showSupplySelectRuneMenu(heroID, head)
  } else if (sameId(runeData._getNextRuneId(rune), rune)) Control.sTips(Words.TIPUTILS_4309_12)
  else {
    temporary.useSupplyDoSomething = true
    useRuneStone(heroID, runeData._getLowRuneId(rune))
  }
}

/** The point of the stage above a hero's head, where a menu opens. */
const headOf = ({ parent, x, y, heroSize }: DragonHero) => parent?.toStage({ x, y: y - heroSize }) ?? { x, y }
