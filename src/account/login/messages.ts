import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { accepted, codeTip, type MsgRead, type ReaderGroup, SocketEventStateUtils } from '../../net'
import { AppInterface } from '../../platform/AppInterface'
import { AppModules } from '../../platform/AppModules'
import { MiniInterface, umaSendEvent, wxGameAuth } from '../../platform/MiniInterface'

/** Takes the open id that belongs to the host's sign-in code, and asks the host for the player's profile. */
function miniGameSignIn(message: MsgRead, platform: number) {
  if (Data.login.step !== 'identity') return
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
  } else if (Data.login.take(identity)) eventUtils.event(EventName.AUTH_LOGIN)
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
    // asked for twice, the same code counts once
    if (Data.login.step !== 'login') return
    if (!accepted(this, { '-1': 'TIPUTILS_YZMCW', '-2': 'TIPUTILS_YZMCS' })) return
    if (!Data.login.take({ ...Data.login.pending })) return
    Control.wait()
    Control.removeAppPhoneLogin()
    eventUtils.event(SocketEventStateUtils.SOCKET_CONNECT_LOGIN)
  },

  read_1020() {
    Control.removeWait()
    const code = this.readInt()
    const isApp = config.platform === ReleasePlatform.APP
    Data.login.reach(code === 1 ? 'signedIn' : 'identity')
    // whatever comes next, the ways of signing in go
    if (code === 1 && Data.temporary.scene === 'login') Control.showLoading()
    // the age of a mini-game's player is known without a question
    if (code !== 1 && (isApp || code !== -5)) Control.backToLogin()
    // a form that one of the ways of signing in has opened stays before them
    if (isApp && code < 0 && ![-6, -7].includes(code) && !sceneLayer.shown('AppLogin')) Control.showAppLogin()
    codeTip(code, LOGIN_TIPS)
    switch (code) {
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
        Control.signOut()
    }
  },

  read_1022() {
    storeSignIn(this, Data.login.APPLE_PLATFORM)
  },
  read_1024() {
    storeSignIn(this, Data.login.GOOGLE_PLATFORM)
  },
}
