import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { config, ReleasePlatform } from '../../framework/config'
import { eventUtils } from '../../framework/events'
import { SocketEventStateUtils } from '../../net'
import { MiniInterface } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'

/** The login screen, for a player without an identity. Its button leads to the ways of signing in. */
export class Login extends scene('account/Login', { bottom: true }) {
  override onAwake() {
    this.btn_app.attach(BtnScript).do(() => this.#loginHandler())
  }

  override onEnable() {
    Data.temporary.reConnect = false
    Data.temporary.scene = 'login'
    // whoever signs in here begins in the lobby
    Data.adventureUtils.queryIn = false
    this.#arrangeButtons()
  }

  /** The host's invisible button takes every tap. */
  override onDisable() {
    MiniInterface.btnUserInfo?.hide()
  }

  /** Shows one button; the two others have no use yet. A mini-game host needs a frame before it shows the button. */
  #arrangeButtons() {
    for (const button of [this.btn_app, this.btn_wx, this.btn_visitor]) button.detach()
    const show = () => {
      this.btn_app.x = this.width / 2
      this.add(this.btn_app)
    }
    if (config.platform === ReleasePlatform.APP) show()
    else timers.afterFrames(1, this, show)
  }

  #loginHandler() {
    if (config.platform !== ReleasePlatform.APP) eventUtils.event(SocketEventStateUtils.SOCKET_CONNECT_LOGIN)
    // before the lobby has been loaded, no wait mark keeps off a player who is being signed in
    else if (Data.login.step === 'login') Control.showAppLogin()
  }
}
