import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { AppConfig, config } from '../framework/config'
import { game } from '../framework/game'

/** Counts a video with the server, and reads the counters again. */
export function videoSuccess() {
  game.server.send(2600)
  game.server.send(6102)
}

/** Offers a video for a reward; the callback hears, once, when the reward is due. The ad-free privilege spares the video. */
export function video(callBack: () => void) {
  const { adv, user } = Data
  const grant = () => {
    Control.removeWait()
    videoSuccess()
    callBack()
  }
  if (user.videoVip) grant()
  else if (AppConfig.madAbility && adv.nextVideoIsFree()) Control.showMadPrompt(grant)
  else if (AppConfig.madAbility && adv.nextVideoIsJump()) grant()
  // no ad module here: the settings say whether the player is rewarded all the same
  else if (config.appVideoExamine || config.videoFailGetReward || !config.online) grant()
}
