import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { game } from '../../framework/game'

/**
 * Asks for the player's room in a mode; without one, matching begins. The player waits for the answer, since
 * asking twice would lead back to the lobby.
 */
export function askForMatch(model: number) {
  Data.room.model = model
  Data.temporary.doMatchIng = true
  Control.matchPlayer()
  Control.wait()
}

/** The crazy modes begin with the choice of a lineup, which opens when the decks have come. */
export function askForLineup(model: number) {
  Control.wait()
  Data.room.model = model
  Data.temporary.isShowHero = true
  game.server.send(2065)
}
