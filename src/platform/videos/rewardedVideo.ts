import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { timers } from '../../engine'
import { AppConfig, config } from '../../framework/config'
import { askHost, type HostVideo, isMiniGame } from '../miniHost'
import { AppVideo } from './AppVideo'
import { payVideo, VIDEO_PATIENCE, type VideoRequest, videoFailed, videoSuccess } from './videoReward'

interface HostRequest extends VideoRequest {
  videoIniting: boolean
  videoInitFailed(): void
}

function endWait(request: HostRequest) {
  timers.clear(request, request.videoInitFailed)
  request.videoIniting = false
  Control.removeWait()
}

function makeVideo(request: HostRequest) {
  Control.wait()
  request.videoIniting = true
  timers.once(VIDEO_PATIENCE, request, request.videoInitFailed)
  if (!askHost('initVideo')) request.videoInitFailed()
}

/** A host that refuses is asked once more, without a wait mark. A video that loads too late is not shown. */
async function showVideo(request: HostRequest, ad: HostVideo) {
  endWait(request)
  const reward = request.videoComplete
  const isWanted = () => request.videoComplete === reward
  const giveUp = () => isWanted() && videoFailed(request, false)
  try {
    await ad.show()
  } catch {
    timers.once(VIDEO_PATIENCE, request, giveUp)
    try {
      await ad.load()
      if (isWanted()) await ad.show()
    } catch {
      giveUp()
    }
    timers.clear(request, giveUp)
  }
}

/** Videos for a reward: decides whether the player has to watch one, and shows those of the mini-game hosts. */
export const rewardedVideos = {
  /** The host's video, made by its adapter at the first request. It serves all later ones. */
  videoAd: undefined as HostVideo | undefined,
  /** Whether the first video is being loaded. */
  videoIniting: false,
  /** Gives the reward of the current request. */
  videoComplete: undefined as (() => void) | undefined,

  videoSuccess,

  /** Calls back once, when the reward is due, and never if the request ends without one. */
  video(callBack: () => void) {
    const { adv, user } = Data
    const grant = () => {
      endWait(this)
      videoSuccess()
      callBack()
    }
    if (user.videoVip) grant()
    else if (AppConfig.madAbility && adv.nextVideoIsFree()) Control.showMadPrompt(Data.login.whileHere(grant))
    else if (AppConfig.madAbility && adv.nextVideoIsJump()) grant()
    else if (!isMiniGame()) AppVideo.video(callBack)
    else if (!this.videoIniting) {
      this.videoComplete = callBack
      if (!config.allowVideo) videoFailed(this, false)
      else if (this.videoAd) showVideo(this, this.videoAd)
      else makeVideo(this)
    }
  },

  /** The host's video was watched to its end. */
  videoWatched() {
    payVideo(this)
  },

  /** The first video cannot be loaded, or the host does not answer. */
  videoInitFailed() {
    if (!this.videoIniting) return
    endWait(this)
    videoFailed(this)
  },
}
