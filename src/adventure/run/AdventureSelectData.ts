/** The choice of runes at the start of a run. */
export const AdventureSelectData = {
  /** Runes on offer, and the price of exchanging them. */
  list: [] as string[],
  cost: 0,
  /** Number of runes that the player may choose. */
  selectNumber: 0,
  /** Runes chosen so far. */
  selectlist: [] as string[],
}
