import { sameId } from './cells'
import type { CardPlayerVO, Cell } from './records'

let stamp = ''
let count = 0

/** A new id: the time, and a number for the ids of one millisecond. */
export function getBuffUuid() {
  const now = Date.now().toString(36)
  if (now !== stamp) count = 0
  stamp = now
  return `${now}-${++count}`
}

/** A whole number between two bounds, placed by a stored fraction, or by chance without one. */
export function randomRange(min: number, max: number, randomValue?: number) {
  const low = Math.floor(min)
  return Math.floor((randomValue || Math.random()) * (Math.floor(max) - low + 1) + low)
}

export const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(value, min))

export function limitEnergy(record: CardPlayerVO) {
  record.cur_energy = clamp(record.cur_energy, 0, record.max_energy)
}

/** How much stronger a pending next-card buff makes the card at hand. */
export const factor = (record: CardPlayerVO) => 1 + (record.thisOutCardBuff_nextCard_effect_percent_add ?? 0)

/** An amount of the card at hand, raised by the pending buff and rounded down. */
export const scaled = (record: CardPlayerVO, value: number) => Math.floor(value * factor(record))

/** The part of an increase that still fits under the round's limit. */
const fitting = (granted: number, limit: number, value: number) =>
  granted >= limit ? 0 : Math.min(limit - granted, value)

/** Grants more cards this round, as far as the limit allows. */
export function limitIncAddCardNum(record: CardPlayerVO, value: number) {
  const part = fitting(record.curRoundIncAddCardNumSum, record.curRoundUseMaxAddCardNum, value)
  record.curRoundIncAddCardNumSum += part
  record.addCardNum += part
}

/** The part of an increase that the limit leaves to a card being worked out, whose effects share the limit. */
export function getCanIncAddCardNum(record: CardPlayerVO, value: number) {
  const granted = record.curRoundIncAddCardNumSum_copy ?? 0
  const part = fitting(granted, record.curRoundUseMaxAddCardNum_copy ?? 0, value)
  record.curRoundIncAddCardNumSum_copy = granted + part
  return part
}

type Where = Record<string, Cell>

const matches = (where: Where) => (element: object) =>
  Object.entries(where).every(([name, value]) => sameId((element as Where)[name], value))

/** Removes the first element whose members have these values. */
export function arraySpliceWhere(list: object[], where: Where) {
  const index = list.findIndex(matches(where))
  if (index >= 0) list.splice(index, 1)
}

/** Removes every element whose members have these values. */
export function arraySpliceWheres(list: object[], where: Where) {
  const found = matches(where)
  for (let index = list.length - 1; index >= 0; index--) if (found(list[index])) list.splice(index, 1)
  return []
}
