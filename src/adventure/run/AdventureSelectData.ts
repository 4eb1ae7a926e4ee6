/** The choice of runes at the start of a run. */
export const AdventureSelectData = {
  /** Runes on offer, and what other ones cost. */
  list: [] as string[],
  cost: 0,
  /** So many are to be chosen. */
  selectNumber: 0,
  /** Those chosen so far. */
  selectlist: [] as string[],
}
