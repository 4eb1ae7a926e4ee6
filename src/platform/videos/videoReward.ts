import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'

/** The current request for a video, with the function that gives its reward. */
export interface VideoRequest {
  videoComplete?: () => void
}

/** Milliseconds without an answer after which a request for a video fails. */
export const VIDEO_PATIENCE = 15_000

/** Counts a video with the server, and reads the counters again. */
export function videoSuccess() {
  game.server.send(2600)
  game.server.send(6102)
  game.server.send(6701)
}

/** Gives the reward of the current request, once: a second report of the same video finds no request. */
export function payVideo(request: VideoRequest, isCounted = true) {
  const reward = request.videoComplete
  request.videoComplete = undefined
  if (!reward) return
  const { adv, delayUtils, login, user } = Data
  if (login.loginIng && !isCounted) {
    reward()
    return
  }
  const { logins } = delayUtils
  const { uid } = user
  const { curVideoTime } = adv
  const heard = () => {
    eventUtils.off(EventName.UPDATE_ADV_INFO, reward, heard)
    if (user.uid !== uid) return
    if (delayUtils.logins === logins) Control.removeWait()
    // the server may have counted the video although its answer was lost
    else if (isCounted && adv.curVideoTime <= curVideoTime) videoSuccess()
    reward()
  }
  // The line may have been lost while the player was watching, even if nobody has noticed yet. The counters of the
  // videos come as an answer on a line that holds, and after every login.
  eventUtils.on(EventName.UPDATE_ADV_INFO, reward, heard)
  if (!login.loginIng) return
  Control.wait()
  videoSuccess()
}

/** Ends a request without a video. The settings decide whether the player is still rewarded. */
export function videoFailed(request: VideoRequest, isCounted = true) {
  if (!request.videoComplete) return
  if (config.videoFailGetReward) payVideo(request, isCounted)
  else {
    request.videoComplete = undefined
    Control.sTips(Words.TIPUTILS_SPLQSB)
  }
}
