import type { AdvBuff, CardBuff, CardPlayerVO, Cell } from './records'
import { arraySpliceWhere, arraySpliceWheres } from './utils'

const ofType = <T extends { type: number }>(list: T[] | undefined, type: number) =>
  (list ?? []).filter(buff => buff.type === type)

/** The values of buffs added up. */
export const sum = (list: { value: Cell }[]) => list.reduce((total, buff) => total + Number(buff.value), 0)

/** The card buffs of a player. */
export const crCardBuffUtils = {
  getBuffAByType: (record: CardPlayerVO, type: number): CardBuff[] => ofType(record.haveBuffCardArray, type),

  getValueSum: (record: CardPlayerVO, type: number) => sum(ofType(record.haveBuffCardArray, type)),

  getFirstBuffByType: (record: CardPlayerVO, type: number): CardBuff | undefined =>
    ofType(record.haveBuffCardArray, type)[0],

  removeBuff(record: CardPlayerVO, buff?: CardBuff) {
    if (buff) arraySpliceWhere(record.haveBuffCardArray, { uuid: buff.uuid })
  },

  removeBuffByType(record: CardPlayerVO, type: number) {
    arraySpliceWheres(record.haveBuffCardArray, { type })
  },

  getFetterExp: (value: Cell) => Math.floor(Number(value) / 10),
}

/** The adventure buffs of a player that are of one type. */
export const advBuffs = (record: CardPlayerVO, type: number) => ofType(record.advBuffArray, type)

/** The adventure buffs of a player. */
export const crAdvBuffUtils = {
  getValueSum: (list: AdvBuff[] | undefined, type: number) => sum(ofType(list, type)),

  getAdvBuffAByType: (list: AdvBuff[] | undefined, type: number): AdvBuff[] => ofType(list, type),

  /** Drops the buffs that were given for a range of rounds only. */
  removeCanClearBuff(record: CardPlayerVO) {
    record.advBuffArray = (record.advBuffArray ?? []).filter(buff => buff.isClear !== 1)
  },
}
