import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { type ReaderGroup, refusalTip } from '../../net'
import { GRANTED } from '../../net/reply'
import { loadMatch } from './loadMatch'

const LOADED = 100

/** Refusals that name a player. FEW_CARDS has the meaning of code -7, and is shown with its text. */
const NOT_READY = -5
const FEW_CARDS = -6

/** Both sides are complete, and the clients load the fight. */
export const loading: ReaderGroup = {
  read_3130() {
    const code = this.readInt()
    if (code === GRANTED) {
      eventUtils.event(EventName.START_FIGHT_LOADING)
      if (Data.guide.step === 0) loadFirstMatch()
      else {
        Control.removeWait()
        Control.showMatchLoading()
      }
    } else if (code !== NOT_READY && code !== FEW_CARDS) refusalTip(3130, code)
    else if (isPlayer(this.readInt())) refusalTip(3130, code === FEW_CARDS ? code - 1 : code)
  },
  read_3140() {},
}

/** Loads the match with which the tutorial begins; the player doesn't have to ask for it. */
function loadFirstMatch() {
  Control.showLoading(Words.TIPUTILS_TO_FIGHT_GUIDE)
  // whoever signs in meanwhile may be somebody else
  loadMatch({ prepared: Data.login.whileHere(() => game.server.send(3140, LOADED)) })
}
