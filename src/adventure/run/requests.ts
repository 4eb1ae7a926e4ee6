import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { askUntilAnswered, isUnanswered } from '../../net'

/** Requests that end a run. */
const [SETTLE, GIVE_UP] = [20011, 20017] as const

/** The revival of the lineup, after a video. */
export const REVIVAL = [20020, 1] as const

/** The events that are left. No two runs have the same. */
const boardNow = () => {
  const left = Data.adventureUtils.eventArr.filter(event => event && !event.delete)
  return JSON.stringify(left.map(event => [event?.id, event?.type, event?.info]))
}

/**
 * Ends the run. The answer shows what it has brought; if it is lost with the line, it is asked for again. A run that has
 * gone on at another device, or was begun there, stays.
 */
function endRun(request: typeof SETTLE | typeof GIVE_UP) {
  const board = boardNow()
  const isOwed = () => {
    const { adventureUtils, delayUtils, temporary } = Data
    // a fight that runs is one of the other device, and its run may not have been told yet
    if (temporary.readAdventureInfo || adventureUtils.toldSince !== delayUtils.logins) return false
    return !adventureUtils.inRoom || boardNow() === board
  }
  askUntilAnswered([request], { isOwed })
}

/** Whether the player has ended the run and has yet to see what it has brought. */
export const isEnding = () => isUnanswered(SETTLE, GIVE_UP)

export const giveUp = () => endRun(GIVE_UP)

/** To be called when an offer was exchanged: all buttons show the next price, and the tickets are asked for. */
export function countRefresh() {
  Data.adventureUtils.refresh_time++
  eventUtils.event(EventName.UPDATE_US_INFO)
  game.server.send(10001)
}

/** Opens what the run waits for before anything else: runes for the start, a revival, or its settlement. */
export function openPending() {
  if (isEnding()) return
  const { alive, getRewarded, haveResultReward, needSelectRune } = Data.adventureUtils
  if (needSelectRune) Control.showAdventureSelectRunePanel()
  else Control.removeAdventureSelectRunePanel()
  if (!alive && !isUnanswered(REVIVAL[0])) Control.showAdventureRevive()
  if (haveResultReward && !getRewarded) endRun(SETTLE)
}
