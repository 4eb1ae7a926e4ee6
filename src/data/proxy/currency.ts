import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { isDecimals } from '../../framework/utils/texts'
import { CurrencyTypes } from '../CurrencyTypes'
import { Data } from '../Data'
import { type Id, int } from '../ids'

type Operation = (change: Id, dispatch?: boolean) => void

/** Adds a change, negative to spend, and on request tells the counters of the new amount. */
const operation =
  (field: 'gold' | 'dust' | 'medal' | 'cup' | 'us' | 'glory', tell?: (amount: number) => void): Operation =>
  (change, dispatch = false) => {
    const value = int(change)
    if (!value) return
    Data.user[field] += value
    if (dispatch) tell?.(Data.user[field])
  }

/** An amount of -1 means that the currency has not changed. */
const tellResources = (gold: number, dust: number, medal: number) =>
  eventUtils.event(EventName.UPDATE_RES, [gold, dust, medal])

export const calcuGold = operation('gold', gold => tellResources(gold, -1, -1))
export const calcuDust = operation('dust', dust => tellResources(-1, dust, -1))
export const calcuMedal = operation('medal', medal => tellResources(-1, -1, medal))
export const calcuGlory = operation('glory', () => tellResources(-1, -1, -1))
export const calcuCup = operation('cup')
export const calcuUs = operation('us', () => eventUtils.event(EventName.UPDATE_US_INFO))

/** Stars are missing: only the server counts them. */
const OPERATIONS: Record<number, Operation> = {
  [CurrencyTypes.GOLD]: calcuGold,
  [CurrencyTypes.DUST]: calcuDust,
  [CurrencyTypes.MEDAL]: calcuMedal,
  [CurrencyTypes.CUP]: calcuCup,
  [CurrencyTypes.US]: calcuUs,
  [CurrencyTypes.GLORY]: calcuGlory,
}

/** Adds a change to the currency with this id; any other id changes nothing. */
export function calcuCurrency(id: Id, change: Id, dispatch?: boolean): void {
  OPERATIONS[int(id)]?.(change, dispatch)
}

/** Attacks a second, as screens show them, from the seconds between two attacks. */
export function getAtkSpeedValue(interval: number): number | string {
  const speed = 1 / interval
  return isDecimals(speed) ? speed.toFixed(2) : speed
}

/** The first record of one of these types. */
export function __getSameTypeInfo<T extends { type: Id }>(list: readonly T[], types: readonly Id[]): T | undefined {
  return list.find(({ type }) => types.some(other => int(other) === int(type)))
}
