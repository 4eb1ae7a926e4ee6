import { Control } from '../../control/Control'
import { isResultOpen } from '../../control/fight'
import { readFight } from '../../fight/readers/fightSnapshot'
import { restoreFight } from '../../fight/readers/resync'
import { isOtherRoom, type ReaderGroup } from '../../net'
import { startMatching } from '../queue/askForMatch'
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
