/*
 * Shows a picture with four buttons, each of which passes the share data and its own target key to
 * the platform. The data arrives through addParam and is kept in a field that the buttons share.
 */
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import type { ShareInfo } from '../../script/buttons/ShareScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Offers the places where a picture of the game can be shared. */
export class AppShare extends scene('account/AppShare', { layer: 'app_dark' }) {
  #info: ShareInfo = {}

  override onAwake() {
    this.attach(ClickStageRemove).showTips()
    const targets = { wx: this.btn_wx, friend: this.btn_friend, qq: this.btn_qq, qqSpace: this.btn_Qspace }
    for (const target of Object.keys(targets) as (keyof typeof targets)[]) {
      // The field is read at the tap, not when the button is set up, so a later addParam also
      // reaches these handlers.
      targets[target].attach(BtnScript).do(() => AppInterface.appShareImage(this.#info, target))
    }
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TEXT_FXD
    this.txt_wx.text = Words.TIPUTILS_TEXT_WX
    this.txt_friend.text = Words.TIPUTILS_TEXT_WXSPACE
    this.txt_qq.text = Words.TIPUTILS_TEXT_QQ
    this.txt_Qspace.text = Words.TIPUTILS_TEXT_QQSPACE
  }

  override addParam(info: ShareInfo = {}) {
    this.#info = info
    // Without an image name no path is built, and the icon gets the empty value itself.
    this.icon.skin = info.imageUrl && `${LanguageUtils.separator}share/${info.imageUrl}`
  }
}
