import { Control } from '../../control/Control'
import { Data } from '../../data/Data'

/** Asks for the player's room in a mode; without one, matching begins. */
export function askForMatch(model: number) {
  Data.room.model = model
  Data.temporary.doMatchIng = true
  Control.wait()
  Control.matchPlayer()
}
