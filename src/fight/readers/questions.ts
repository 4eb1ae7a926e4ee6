import { Control } from '../../control/Control'
import { sceneLayer } from '../../framework/sceneLayer'

/** Closes everything in which the match asks the player to choose. */
export function closeQuestions() {
  sceneLayer.remove('FightCardChoose')
  Control.removeFightChoiceCardPanel()
  Control.removeFightTakeCardPanel()
  Control.removeSupplyExchangeMenu()
  Control.removeSupplySelectRuneMenu()
}
