import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'

const BY_VIDEO = 1

/** The answer shows what the run has brought nevertheless. */
export function giveUp() {
  Control.wait()
  game.server.send(20017)
}

/** After the video. Until the server has answered, the revival is owed to the player. */
export function revive() {
  Data.adventureUtils.isReviving = true
  Control.wait()
  game.server.send(20020, BY_VIDEO)
}

/** The server has exchanged an offer: all buttons show what the next refresh costs, and the tickets follow. */
export function countRefresh() {
  Data.adventureUtils.refresh_time++
  eventUtils.event(EventName.UPDATE_US_INFO)
  game.server.send(10001)
}

/** What the run waits for before anything else: runes for the start, a revival, or its settlement. */
export function openPending() {
  const { alive, getRewarded, haveResultReward, isReviving, needSelectRune } = Data.adventureUtils
  if (needSelectRune) Control.showAdventureSelectRunePanel()
  else Control.removeAdventureSelectRunePanel()
  if (!alive && isReviving) revive()
  else if (!alive) Control.showAdventureRevive()
  if (haveResultReward && !getRewarded) {
    Control.wait()
    game.server.send(20011)
  }
}
