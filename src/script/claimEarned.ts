import { Data } from '../data/Data'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { SocketEvent } from '../net'

/**
 * Asks for what a watched video has earned. If the line is lost before the answer, the next login tells what the server
 * has done; whatever is still owed then is asked for again.
 */
export function claimEarned(ask: () => void, isOwed: () => boolean) {
  const { uid } = Data.user
  const answered = () => {
    eventUtils.off(SocketEvent.ANSWERED, ask, answered)
    eventUtils.off(SocketEvent.NONE, ask, lost)
  }
  const lost = () => {
    answered()
    eventUtils.on(EventName.READ_AGAIN, ask, signedIn)
  }
  const signedIn = () => {
    eventUtils.off(EventName.READ_AGAIN, ask, signedIn)
    if (Data.user.uid === uid && isOwed()) claimEarned(ask, isOwed)
  }
  eventUtils.on(SocketEvent.ANSWERED, ask, answered)
  eventUtils.on(SocketEvent.NONE, ask, lost)
  ask()
}
