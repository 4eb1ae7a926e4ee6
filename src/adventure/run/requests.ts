import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { isUnanswered } from '../../net'
import { GIVE_UP, type RunState, SETTLE } from './RunState'

/** The revival of the lineup, after a video. */
export const REVIVAL = [20020, 1] as const

/** Ends the run. The answer shows what it has brought; if it is lost with the line, it is asked for again. */
export function endRun(request: NonNullable<RunState['ending']>) {
  Data.adventureUtils.ending = request
  Control.wait()
  game.server.send(request)
}

export const giveUp = () => endRun(GIVE_UP)

/** To be called when an offer was exchanged: all buttons show the next price, and the tickets are asked for. */
export function countRefresh() {
  Data.adventureUtils.refresh_time++
  eventUtils.event(EventName.UPDATE_US_INFO)
  game.server.send(10001)
}

/** Opens what the run waits for before anything else: runes for the start, a revival, or its settlement. */
export function openPending() {
  const { alive, getRewarded, haveResultReward, needSelectRune } = Data.adventureUtils
  if (needSelectRune) Control.showAdventureSelectRunePanel()
  else Control.removeAdventureSelectRunePanel()
  if (!alive && !isUnanswered(REVIVAL[0])) Control.showAdventureRevive()
  if (haveResultReward && !getRewarded) endRun(SETTLE)
}
