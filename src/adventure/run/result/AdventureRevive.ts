/*
 * Offers two ways on from a dead lineup: a finished video sends the revival request, the close
 * button ends the run. Either way the panel is removed first and the request follows.
 */
import { Words } from '../../../data/LanguageUtils'
import { getVideoSkin } from '../../../data/proxy/currencyFaces'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { sceneLayer } from '../../../framework/sceneLayer'
import { askUntilAnswered } from '../../../net'
import { umaSendEvent } from '../../../platform/MiniInterface'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { ButtonUtils } from '../../../script/buttons/ButtonUtils'
import { VideoScript } from '../../../script/buttons/VideoScript'
import { giveUp, REVIVAL } from '../requests'

/** Opens when the lineup is dead. A video revives it; closing the panel gives the run up. */
export class AdventureRevive extends scene('run/AdventureRevive', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.title.label = Words.TIPUTILS_TITLE_HYH
    this.txt.text = Words.TIPUTILS_TEXT_MXXMSM
    this.btn_u_video.attach(VideoScript).video(() => {
      sceneLayer.remove(this)
      // While this request is unanswered, openPending doesn't show the panel again, although the
      // lineup still counts as dead.
      askUntilAnswered(REVIVAL, { after: EventName.SIGNED_IN })
      umaSendEvent('reward12')
    })
    this.btn_close.attach(BtnScript).do(() => {
      sceneLayer.remove(this)
      giveUp()
    })
  }

  /**
   * Draws the video button at each opening, so it follows what getVideoSkin returns at that time.
   */
  override onEnable() {
    ButtonUtils.common(this.btn_u_video, Words.TIPUTILS_BTN_LJFH, getVideoSkin())
  }
}
