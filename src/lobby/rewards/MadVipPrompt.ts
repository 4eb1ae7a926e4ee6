/*
 * Tells the player how long the freedom from advertisements lasts, in a plain panel with a button
 * to close it.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'

/** How long the player is still spared from advertisements. */
export class MadVipPrompt extends scene('rewards/MadVipPrompt', { layer: 'panel_dark' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.frame.title.label = Words.TIPUTILS_TITLE_MGG
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.btn_sure.attach(CloseScript).initClose(this)
  }

  override onEnable() {
    // Read once at opening; the text doesn't count down while the panel stays open.
    this.txt_des.text = Data.user.vipTime()
  }
}
