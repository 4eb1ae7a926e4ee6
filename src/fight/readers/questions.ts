import { Control } from '../../control/Control'
import { sceneLayer } from '../../framework/sceneLayer'

/** Closes everything that the match asks of the player. */
export function closeQuestions() {
  sceneLayer.remove('FightCardChoose')
  Control.removeFightChoiceCardPanel()
  Control.removeFightTakeCardPanel()
  Control.removeSupplyExchangeMenu()
  Control.removeSupplySelectRuneMenu()
}
