import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { fightPremise } from '../../data/proxy/lineup'
import { BOUNTY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { isRanked } from '../../fight/readers/result'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { umaSendEvent } from '../../platform/MiniInterface'
import { leaveRoom } from '../loading/runningMatch'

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

/**
 * Looks for a match once each time that the player has asked for one; a refusal uses up the request, too. The waiting
 * screen stays until the queue has answered, so that nobody can ask twice.
 */
export function startMatching() {
  const { room, temporary } = Data
  if (!temporary.doMatchIng) {
    // whoever has asked twice stays in the queue
    if (sceneLayer.shown('MatchPanel')) Control.removeWait()
    // the match is over; the player may have seen its result and gone on before this answer has come
    else leaveRoom()
    return
  }
  temporary.doMatchIng = false
  const { allow, question = '' } = fightPremise()
  if (allow || room.model === BOUNTY_MODEL || room.model === RANK_MODEL) {
    game.server.send(3001, room.model)
    if (isRanked(room.model)) umaSendEvent('other2')
    return
  }
  Control.removeWait()
  Control.sTips(question)
  Control.showMain()
}

/** The crazy modes begin with the choice of a lineup, which opens when the decks have come. */
export function askForLineup(model: number) {
  Control.wait()
  Data.room.model = model
  Data.temporary.isShowHero = true
  game.server.send(2065)
}
