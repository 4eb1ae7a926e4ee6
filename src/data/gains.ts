import type { DisplayNode } from '../engine'
import { eventUtils } from '../framework/events'
import { CurrencyTypes } from './CurrencyTypes'
import { type Id, int } from './ids'
import { calcuCurrency } from './proxy/currency'
import { getResEvent, getResValue } from './proxy/currencyFaces'
import { globalPoint } from './proxy/rects'

/** The currencies whose gains the lobby's counters animate. */
export type CountedCurrency = typeof CurrencyTypes.GOLD | typeof CurrencyTypes.DUST | typeof CurrencyTypes.MEDAL

export const isCounted = (id: number): id is CountedCurrency => id >= CurrencyTypes.GOLD && id <= CurrencyTypes.MEDAL

/**
 * Lets the currency's counter run up, where it has one, then credits the amount, once. Out of a node, its icons fly to
 * the counter from there.
 */
export function gainCurrency(id: Id, amount: Id, from?: DisplayNode) {
  const event = getResEvent(id)
  const held = int(getResValue(id))
  if (event) eventUtils.event(event, from ? [held, held + int(amount), globalPoint(from)] : [held, held + int(amount)])
  calcuCurrency(id, amount)
}
