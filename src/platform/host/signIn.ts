import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { MiniInterface } from '../MiniInterface'
import { callHost, type MiniHost, Permission } from '../miniHost'
import type { HostKind, Profile } from './api'

/** Logs in under the name that the player has in the host; the picture stays the game's own. */
function logIn({ gender, nickName }: Profile) {
  Control.removeWait()
  Object.assign(Data.login, { isAuth: true, headUrl: 0, sex: gender, nickName })
  eventUtils.event(EventName.AUTH_LOGIN)
}

/** Covers the screen with an invisible button, so that the player's next tap lets the host ask for the profile. */
function showAuthButton({ api }: HostKind) {
  if (!MiniInterface.btnUserInfo) {
    const { screenHeight: height, screenWidth: width } = api.getSystemInfoSync()
    const button = api.createUserInfoButton({
      type: 'image',
      text: '',
      image: '',
      style: { left: 0, top: 0, width, height },
    })
    button.onTap(({ errMsg, userInfo }) => {
      if (errMsg === Permission.GRANTED && userInfo) {
        logIn(userInfo)
        button.hide()
      } else if (errMsg === Permission.DENIED) {
        Control.removeWait()
        Data.login.isAuth = false
      }
    })
    MiniInterface.btnUserInfo = button
  }
  MiniInterface.btnUserInfo.show()
}

/** The way from the host's sign-in code to the login. */
export const signInOf = (kind: HostKind): Pick<MiniHost, 'wxGameLogin' | 'wxGameAuth'> => ({
  wxGameLogin() {
    Control.loadingTips('正在获取用户信息')
    kind.api.login({
      success: Data.login.whileHere(({ code }) => game.server.send(kind.loginMessage, code)),
      fail: Data.login.whileHere(() => {
        Control.removeWait()
        // whoever doesn't try again finds a button to do so later
        const [retry, leave] = [MiniInterface.getUserID, Control.backToLogin].map(act => Data.login.whileHere(act))
        callHost('wxAlert', '', '登录失败3', retry, leave)
      }),
    })
  },

  wxGameAuth() {
    kind.api.getUserInfo({
      success: ({ userInfo }) => logIn(userInfo),
      fail: Data.login.whileHere(() => {
        Control.removeWait()
        Data.login.createPlayer()
        Control.showLogin()
        showAuthButton(kind)
        Data.login.isAuth = false
      }),
    })
  },
})
