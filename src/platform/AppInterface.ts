import type { TextInput } from '../engine'
import { safeArea } from '../framework/BaseScene'
import { attribution } from './AppAdjust'
import { AppModules } from './AppModules'
import { lifeCycle } from './lifeCycle'
import { links } from './links'
import { noticeMessage } from './notice'
import { report } from './reports'
import { askModule, Platform, shell, systemType } from './shell'
import { isAgreed } from './signIns/agreement'
import { versions } from './versions'
import { AppVideo } from './videos/AppVideo'

/** The one way by which the client reaches the app shell around it. Screens call it without knowing the build. */
export const AppInterface = {
  /** Whether the shell can be used. */
  isReady: false,

  /** The shell is ready; called by the shell. */
  apiReady() {
    AppInterface.isReady = true
    safeArea.height = shell().safeArea.top
    AppModules.init(true)
  },
  /** Leaving and restarting the client. */
  ...lifeCycle,

  /** Whether the user agreement and the privacy policy are accepted. */
  get localAgreement(): boolean {
    return isAgreed()
  },
  /** Asks a player who has not decided yet whether advertisers may track him, and calls back in any case. */
  iAdRequest(callback: () => void) {
    const done = () => callback()
    if (systemType() !== Platform.IOS) askModule('taptapAd', 'requestPermission', {}, done)
    else {
      askModule('iAd', 'adTrackingEnable', {}, result => {
        if (result?.state === 0) askModule('iAd', 'adRequest', {}, done)
        else callback()
      })
    }
  },

  /** Start-up: the maintenance notice, and what this version may do. */
  noticeMessage,
  ...versions,

  /** The store, web pages. */
  ...links,
  toLianDongMiniProgram() {},

  /** Puts the clipboard into a text field. */
  setPaste(textField: TextInput) {
    askModule('clipBoard', 'get', {}, result => {
      textField.text = result?.value ?? ''
    })
  },
  appShareImage(_data: unknown, _type: 'wx' | 'friend' | 'qq' | 'qqSpace') {},

  /** Error reports to the operator. */
  ...report,

  /** Statistics and attribution. */
  umEvent: AppModules.umEvent,
  ...attribution,

  /** Advertisements. */
  appVideo: AppVideo.video,
  appShowBannerAd: AppVideo.banner,
  appRemoveBannerAd: AppVideo.closeBanner,

  /** Sign-ins, bindings and the age of the player. */
  tapLogin: AppModules.tapLogin,
  appleLogin: AppModules.appleLogin,
  facebookLogin: AppModules.facebookLogin,
  googleLogin: AppModules.googleLogin,
  bindTap: AppModules.bindTap,
  bindApple: AppModules.bindApple,
  bindFacebook: AppModules.bindFacebook,
  bindGoogle: AppModules.bindGoogle,
  antiAddiction: AppModules.antiAddiction,
  getUserAge: AppModules.getUserAge,
}
