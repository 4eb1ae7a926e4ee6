import type { DisplayNode } from '../engine'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { CurrencyTypes } from './CurrencyTypes'
import { Data } from './Data'
import { type Id, int } from './ids'
import type { BagEntry, DrawnThing } from './player'
import { calcuCurrency } from './proxy/currency'
import { getResEvent, getResValue } from './proxy/currencyFaces'
import { globalPoint } from './proxy/rects'

/** The currencies whose gains the lobby's counters animate. */
export type CountedCurrency = typeof CurrencyTypes.GOLD | typeof CurrencyTypes.DUST | typeof CurrencyTypes.MEDAL

export const isCounted = (id: number): id is CountedCurrency => id >= CurrencyTypes.GOLD && id <= CurrencyTypes.MEDAL

/**
 * Credits an amount and lets the currency's counter run up. Given a node, the currency's icons fly from there to the
 * counter. `isTrue`: the server has told the amount itself. Without a counter on the screen, whatever else shows the
 * amount reads it again.
 */
export function gainCurrency(id: Id, amount: Id, from?: DisplayNode, isTrue = false) {
  const event = getResEvent(id)
  const held = int(getResValue(id))
  calcuCurrency(id, amount)
  const counting: unknown[] = [held, held + int(amount)]
  if (from || isTrue) counting.push(from && globalPoint(from), isTrue)
  if (event && eventUtils.event(event, counting)) return
  eventUtils.event(int(id) === CurrencyTypes.US ? EventName.UPDATE_US_INFO : EventName.UPDATE_RES)
}

/** What the player gets for a drawn thing: the thing itself, or the currency that it was turned into. */
export const worthOf = ({ c_id = 0, c_num = 0, id, num }: DrawnThing): BagEntry =>
  c_id > 0 && c_num > 0 ? { id: c_id, num: c_num } : { id, num }

/** Whether the player had the thing already and gets a currency instead. */
export const isConverted = (thing: DrawnThing) => worthOf(thing).id !== thing.id

/**
 * The amounts that the server tells include everything from an opened pack or box, but the client credits each thing
 * only when the player takes it. Must be called whenever the server has told its amounts.
 */
export function holdBackUntaken() {
  const { openBoxData } = Data.temporary
  const { card, res } = Data.winBox.openResult
  for (const thing of [...openBoxData, ...card, ...res]) {
    const { id, num } = worthOf(thing)
    if (!thing.isTaken) calcuCurrency(id, -num)
  }
}
