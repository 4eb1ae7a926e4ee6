import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'

/** Who shows videos keeps here what the request in hand pays. */
export interface VideoRequest {
  videoComplete?: () => void
}

/** After so many ms of silence nobody waits for a video any more. */
export const VIDEO_PATIENCE = 15_000

/** Counts a video with the server, and reads the counters again. */
export function videoSuccess() {
  game.server.send(2600)
  game.server.send(6102)
}

/** Pays for the request in hand, once: a second report of the same video finds none. */
export function payVideo(request: VideoRequest, isCounted = true) {
  const reward = request.videoComplete
  request.videoComplete = undefined
  if (!reward) return
  whenLoggedIn(() => {
    if (isCounted) videoSuccess()
    reward()
  })
}

/** The line may have been lost while the player was watching. Then it waits until he is logged in again. */
function whenLoggedIn(pay: () => void) {
  const { login, user } = Data
  if (login.loginIng) {
    pay()
    return
  }
  const { uid } = user
  const loggedIn = () => {
    eventUtils.off(EventName.READ_AGAIN, pay, loggedIn)
    if (user.uid === uid) pay()
  }
  eventUtils.on(EventName.READ_AGAIN, pay, loggedIn)
}

/** There was no video. The settings say whether the player is rewarded all the same. */
export function videoFailed(request: VideoRequest, isCounted = true) {
  if (!request.videoComplete) return
  if (config.videoFailGetReward) payVideo(request, isCounted)
  else {
    request.videoComplete = undefined
    Control.sTips(Words.TIPUTILS_SPLQSB)
  }
}
