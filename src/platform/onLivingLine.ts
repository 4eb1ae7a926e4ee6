import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'

/**
 * Does something as soon as the line is known to hold. It may have died while the player was in another app, even if
 * nobody has noticed yet: the counters of the videos come as an answer on a line that holds, and after every login.
 */
export function onLivingLine(action: () => void) {
  const heard = () => {
    eventUtils.off(EventName.UPDATE_ADV_INFO, heard, heard)
    action()
  }
  eventUtils.on(EventName.UPDATE_ADV_INFO, heard, heard)
  game.server.send(6102)
}
