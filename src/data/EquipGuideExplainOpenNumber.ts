/** How often each explanation has opened by itself: it does so only once. The server keeps the counts. */
export const EquipGuideExplainOpenNumber = {
  /** Equipment, in a match and in the adventure. */
  PVP: 0,
  PVE: 0,
  /** The modes: ranked matches with hero pick, crazy ranked matches, the adventure. */
  PVP_EXPLAIN: 0,
  CRAZY_EXPLAIN: 0,
  ADVENTURE_EXPLAIN: 0,
}
