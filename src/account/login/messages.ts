import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, codeTip, type MsgRead, type ReaderGroup, SocketEventStateUtils } from '../../net'
import { AppInterface } from '../../platform/AppInterface'
import { AppModules } from '../../platform/AppModules'
import { MiniInterface, umaSendEvent, wxGameAuth } from '../../platform/MiniInterface'
import { signInExpired } from './signInExpired'

/** Takes the open id that belongs to the host's sign-in code, and asks the host for the player's profile. */
function miniGameSignIn(message: MsgRead, platform: number) {
  Data.login.isGeted = true
  Data.login.type = platform
  Data.login.openid = message.readString()
  MiniInterface.umaBindId(Data.login.openid)
  umaSendEvent('begin6')
  wxGameAuth()
}

/** Logs in with a store's sign-in that the server has checked, or binds the account to it. */
function storeSignIn(message: MsgRead, platform: number) {
  const code = message.readInt()
  codeTip(code, { '-1': 'TIPUTILS_DLRZSB' })
  if (code !== 1) {
    Control.removeWait()
    return
  }
  const identity = { type: platform, openid: message.readString() }
  if (AppModules.authticationPass === 'bind') {
    Data.login.pending = identity
    game.server.send(1021, platform, identity.openid, '', '')
  } else {
    Object.assign(Data.login, identity)
    eventUtils.event(EventName.AUTH_LOGIN)
  }
}

const LOGIN_TIPS: Record<number, WordKey> = {
  '-1': 'TIPUTILS_PTLXCW',
  '-2': 'TIPUTILS_CWDOPENID',
  '-3': 'TIPUTILS_CWDSJHM',
  '-4': 'TIPUTILS_QXHQYZM',
  '-11': 'TIPUTILS_CODEYGQ',
}

/** Signing in and logging in. */
export const signIn: ReaderGroup = {
  read_1000() {
    miniGameSignIn(this, Data.login.WX_PLATFORM)
  },
  read_1002() {
    miniGameSignIn(this, Data.login.QQ_PLATFORM)
  },

  /** An SMS code was sent. */
  read_1010() {
    codeTip(this.readInt(), { 1: 'TIPUTILS_FSCG', '-1': 'TIPUTILS_YZMFSSB' })
  },

  /** The SMS code was checked. */
  read_1011() {
    if (!accepted(this, { '-1': 'TIPUTILS_YZMCW', '-2': 'TIPUTILS_YZMCS' })) return
    Data.login.takePending()
    Data.login.nickName = Data.login.randomName
    Control.wait()
    Control.removeAppPhoneLogin()
    eventUtils.event(SocketEventStateUtils.SOCKET_CONNECT_LOGIN)
  },

  read_1020() {
    Control.removeWait()
    Data.temporary.logining = false
    const code = this.readInt()
    if (config.platform === ReleasePlatform.APP && code < 0 && code !== -7) Control.showAppLogin()
    codeTip(code, LOGIN_TIPS)
    switch (code) {
      case 1:
        Data.login.loginIng = true
        break
      case -5: // no real name yet
        Data.login.openid = this.readString()
        AppInterface.antiAddiction()
        break
      case -6: // a minor
        Control.showAppIndulgePrompt()
        break
      case -7: // the account is being deleted
        Control.removeAppLogin()
        Control.showAppLogout()
        break
      case -11:
        signInExpired()
    }
  },

  read_1022() {
    storeSignIn(this, Data.login.APPLE_PLATFORM)
  },
  read_1024() {
    storeSignIn(this, Data.login.GOOGLE_PLATFORM)
  },
}
