import { Control } from '../control/Control'
import { EquipGuideExplainOpenNumber } from '../data/EquipGuideExplainOpenNumber'
import { RANK_CRAZY_MODEL, RANK_MODEL } from '../data/roomModes'
import { game } from '../framework/game'

/** By which the server counts that a mode was explained. */
const MODES = {
  PVP_EXPLAIN: { mode: RANK_MODEL, message: 7903 },
  CRAZY_EXPLAIN: { mode: RANK_CRAZY_MODEL, message: 7904 },
}

/** The first time, what a mode is about. */
export function explainMode(name: keyof typeof MODES) {
  if (EquipGuideExplainOpenNumber[name]) return
  EquipGuideExplainOpenNumber[name] = 1
  Control.showModelExplainPanel(MODES[name].mode)
  game.server.send(MODES[name].message)
}
