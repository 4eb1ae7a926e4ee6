import { eventUtils } from '../framework/events'
import { CurrencyTypes } from './CurrencyTypes'
import type { Id } from './ids'
import { calcuCurrency } from './proxy/currency'
import { getResEvent, getResValue } from './proxy/currencyFaces'

/** The currencies whose gains the lobby's counters animate. */
export type CountedCurrency = typeof CurrencyTypes.GOLD | typeof CurrencyTypes.DUST | typeof CurrencyTypes.MEDAL

export const isCounted = (id: number): id is CountedCurrency => id >= CurrencyTypes.GOLD && id <= CurrencyTypes.MEDAL

/** Lets the currency's counter run up, where it has one, then credits the amount. */
export function gainCurrency(id: Id, amount: number) {
  const event = getResEvent(id)
  const held = getResValue(id)
  if (event) eventUtils.event(event, [held, held + amount])
  calcuCurrency(id, amount)
}
