/*
 * Obtains the player's profile through a button of the host and then lets the waiting feature go
 * on. The first opening fetches the button, later ones show it again, and closing hides it. A
 * granted answer updates the local data, goes to the server and is announced to the rest of the
 * game before the callback runs.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { log } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { MiniInterface, umaSendEvent } from '../../platform/MiniInterface'
import { type HostButton, Permission, type ProfileResult } from '../../platform/miniHost'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Some features of mini-games need the player's profile. The host asks for it, with its own button over the panel. */
export class AuthPanel extends scene('account/AuthPanel', { layer: 'panel_dark' }) {
  button?: HostButton
  callBack?: () => void

  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override onEnable() {
    this.txt_explain.text = Words.TIPUTILS_TEXT_HDSQHFKSY
    umaSendEvent('authorize1')
    // Reusing the button keeps the tap handler from being registered a second time.
    if (this.button) this.button.show()
    else this.#initAuthButton()
  }

  override onDisable() {
    this.callBack = undefined
    this.button?.hide()
  }

  override addParam(callBack?: () => void) {
    this.callBack = callBack
  }

  #initAuthButton() {
    try {
      // If this access throws, the field stays unset and the next opening tries again.
      this.button = MiniInterface.authButton
      this.button?.onTap(result => this.#answered(result))
    } catch (error) {
      log(error)
    }
  }

  #answered({ errMsg, userInfo }: ProfileResult) {
    const { login, user } = Data
    if (errMsg === Permission.DENIED) login.isAuth = false
    // A refusal, or a grant without a profile, ends here: nothing is sent, and the panel and its
    // callback stay for another tap.
    if (errMsg !== Permission.GRANTED || !userInfo) return
    const profile = { nickName: userInfo.nickName, headUrl: userInfo.avatarUrl, sex: userInfo.gender }
    Object.assign(login, profile, { isAuth: true })
    Object.assign(user, profile)
    game.server.send(2330, profile.nickName, profile.headUrl, profile.sex)
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
    // This has to come before the removal, since onDisable drops the callback.
    this.callBack?.()
    sceneLayer.remove(this)
    umaSendEvent('authorize2')
  }
}
