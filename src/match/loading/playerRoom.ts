import { Control } from '../../control/Control'
import { isResultOpen } from '../../control/fight'
import { Data } from '../../data/Data'
import { fightPremise } from '../../data/proxy/lineup'
import { BOUNTY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { readFight } from '../../fight/readers/fightSnapshot'
import { isRanked } from '../../fight/readers/result'
import { restoreFight } from '../../fight/readers/resync'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { isOtherRoom, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'
import { leaveRoom } from './runningMatch'
import { enterWaitingRoom, readWaitingRoom } from './waitingRoom'

const NO_ROOM = -1
const FIGHTING = 1
const WAITING = 2

/** The player's room: none, so that matching may begin; one with a running match; or one that waits for it. */
export const playerRoom: ReaderGroup = {
  read_4050() {
    if (isOtherRoom(this)) return
    const state = this.readInt()
    // the match has ended while the client was finding its way back
    if (isResultOpen()) Control.removeWait()
    else if (state === NO_ROOM) startMatching()
    else if (state === FIGHTING) restoreFight(readFight(this))
    else if (state === WAITING) enterWaitingRoom(readWaitingRoom(this))
  },
}

/**
 * Looks for a match once each time that the player has asked for one; a refusal uses up the request, too. The waiting
 * screen stays until the queue has answered, so that nobody can ask twice.
 */
function startMatching() {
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
