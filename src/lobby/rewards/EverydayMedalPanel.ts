/*
 * Shows how many videos the player has watched today against the number that his rank requires,
 * and offers either another video or a notice that the reward was sent. Opening the panel and
 * finishing a video both send the same request, and UPDATE_MAD redraws from the shared
 * advertisement data.
 */
import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starLevelId } from '../../data/proxy/ranks'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { VideoScript } from '../../script/buttons/VideoScript'
import { CommonProgress } from '../../script/CommonProgress'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const MEDALS = 1000

/** Medals for the videos that a player watches in a day. How many it takes depends on his rank. */
export class EverydayMedalPanel extends scene('rewards/EverydayMedalPanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({ [EventName.UPDATE_MAD]: () => this.#draw() })
    this.p.attach(GoodsPicture).show(CurrencyTypes.MEDAL)
    this.txt.text = `×${MEDALS}`
    this.btn_video.attach(VideoScript).video(() => game.server.send(6701))
    this.btn_done.attach(BtnScript).do(() => Control.sTips(Words.TIPUTILS_REWARD_ALREADY_SEND_YOUR_EMAIL))
  }

  override onEnable() {
    // The known numbers are drawn at once, so the panel isn't blank while the request is on its
    // way.
    this.#draw()
    game.server.send(6701)
  }

  #draw() {
    const { adv } = Data
    const needed = adv.getVideoDataByLevelID(starLevelId(adv.getMaxStars()))?.needRewardNum ?? 0
    // Capped for display: 7 videos watched with 5 needed shows 5/5 and a full bar.
    const watched = Math.min(adv.today_looked_video_time, needed)
    this.txt_progress.text = `${watched}/${needed}`
    // A rank without a row needs 0, and the check keeps 0/0 from reaching the bar as NaN.
    this.bar.component(CommonProgress)?.setProgress(needed ? watched / needed : 0)
    this.btn_done.visible = watched >= needed
    this.btn_video.visible = !this.btn_done.visible
  }
}
