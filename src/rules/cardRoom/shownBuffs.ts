import type { Cell } from '../../data/rows'
import { copyObject } from '../../framework/utils/records'
import { type CardBuff, enumx } from '../cards'

/** A card buff as the fight shows it: its type is the name of the code. */
export type ShownBuff = Omit<CardBuff, 'type'> & { type: Cell }

const names = Object.entries(enumx.cardRoomCardBuffType)

/** The name of a card buff type; anything that is no code is returned as it is. */
export const getName = (code: Cell): Cell => names.find(([, value]) => value === Number(code))?.[0] ?? code

/** The code of a card buff type; anything that is no name is returned as it is. */
export const getEnumxValue = (name: Cell): Cell => names.find(([known]) => known === name)?.[1] ?? name

const { cardRoomCardBuffType: type } = enumx

/** Buffs that the cards themselves show. */
export const special = [
  type.thisCardToTakeTop,
  type.curRound_addBuff_afterOutCardReturnToTake,
  type.curRoundOnlyCardEnergyCostChange,
  type.allRoundOnlyCardEnergyCostChange,
  type.add1CardNum,
].map(getName)

/** Takes the buffs that the cards themselves show out of a list. */
export function removeSpecial(list: ShownBuff[] = []): ShownBuff[] {
  for (let index = list.length - 1; index >= 0; index--) if (special.includes(list[index].type)) list.splice(index, 1)
  return list
}

/** A player's buffs as the buff columns show them. */
export const toShown = (buffs: CardBuff[] = []): ShownBuff[] =>
  removeSpecial(copyObject(buffs).map(buff => ({ ...buff, type: getName(buff.type) })))

/** The shown buffs of one type, given by its code. */
export const getHeroAddAttr = (code: Cell, list: ShownBuff[] = []) => list.filter(buff => buff.type === getName(code))
