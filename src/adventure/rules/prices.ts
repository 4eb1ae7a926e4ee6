import { int } from '../../data/ids'

/** Prices of the refreshes in a run, in universal tickets. */
interface RefreshRates {
  /** Number of free refreshes. */
  free: number
  /** Price of the first paid refresh, and what each further one adds to it. */
  base: number
  step: number
}

/** Price of the next refresh. All offers of a run share one count of refreshes. */
export const refreshPrice = (done: number, { free, base, step }: RefreshRates) =>
  done < free ? 0 : base + step * (done - free)

/**
 * What a merchant asks for the next purchase. His list has a price for each one; the last price holds for all further
 * ones. Without any price it is free.
 */
export const priceAt = (prices: readonly string[], bought: number): number => int(prices[bought] || prices.at(-1) || 0)
