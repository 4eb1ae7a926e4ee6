/*
 * Offers the one way on when a run is over by defeats: the video button leads to `revive`, the
 * close button to `claimReward`. Both dismiss the panel first. `#testEnd` in BountyScene opens it
 * only while `videoTime` is above 0 and the top reward is not reached.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import { scene } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { dismiss } from '../../script/popups/dismiss'
import { claimReward } from './claimReward'
import { revive } from './earned'

/** After the third defeat a video takes one back, once in a run. A player who declines it ends the run. */
export class BountyAlivePanel extends scene('bounty/BountyAlivePanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.btn_video.attach(VideoScript).video(() => this.#revive())
    this.btn_close.attach(BtnScript).do(() => {
      dismiss(this)
      claimReward()
    })
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_HYH
    this.txt.text = `${Words.TIPUTILS_TEXT_SJFHSM_1}\n${Words.TIPUTILS_TEXT_SJFHSM_2}`
    // Opening the panel already uses up the offer, whether or not the video is watched. While this
    // stays 0, `#testEnd` goes straight to `claimReward` at the next final defeat.
    Data.bountyRoom.videoTime = 0
    ButtonUtils.common(this.btn_video, Words.TIPUTILS_BTN_LJMC, getVideoSkin())
    this.lampAni.play(0, true)
  }

  override onDisable() {
    this.lampAni.stop()
  }

  #revive() {
    dismiss(this)
    revive()
  }
}
