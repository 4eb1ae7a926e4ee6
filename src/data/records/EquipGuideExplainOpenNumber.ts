import { game } from '../../framework/game'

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

/** Messages by which the server counts the explanations. */
const MESSAGES = { PVP: 7901, PVE: 7902, PVP_EXPLAIN: 7903, CRAZY_EXPLAIN: 7904, ADVENTURE_EXPLAIN: 7905 } as const

/** Whether the player meets something for the first time, so that it has to be explained. */
export function isFirstTime(name: keyof typeof MESSAGES): boolean {
  if (EquipGuideExplainOpenNumber[name]) return false
  EquipGuideExplainOpenNumber[name] = 1
  game.server.send(MESSAGES[name])
  return true
}
