import { int } from '../../data/ids'

/** What the refreshes of a run cost, in universal tickets. */
interface RefreshRates {
  /** So many cost nothing. */
  free: number
  /** The first one that is paid for, and what each further one adds. */
  base: number
  step: number
}

/** All refreshes of a run share one count and this one ladder. */
export const refreshPrice = (done: number, { free, base, step }: RefreshRates) =>
  done < free ? 0 : base + step * (done - free)

/**
 * What a merchant asks after so many purchases: his prices are a list with one for each, of which the last one stays.
 * Nothing is free.
 */
export const priceAt = (prices: readonly string[], bought: number): number => int(prices[bought] || prices.at(-1) || 0)
