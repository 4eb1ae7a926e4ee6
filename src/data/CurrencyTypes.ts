/** Ids of the player's currencies in prices, rewards, counters and messages. */
export const CurrencyTypes = {
  GOLD: 1,
  DUST: 2,
  MEDAL: 3,
  CUP: 4,
  STAR: 5,
  SILVERSTAR: 6,
  /** The universal ticket. */
  US: 7,
  GLORY: 8,
} as const
