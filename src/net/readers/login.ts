/*
 * Takes the server's answers about signing in and keeps `Data.login` in step with them. A checked
 * store sign-in either becomes the identity at once and fires `AUTH_LOGIN`, or waits in
 * `login.pending` while a binding is asked for with 1021. The answers 1011 and 1021 move that
 * pending identity into place. An expired sign-in, code -11 at login or binding, wipes the
 * identity and leads back to the login screen.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { AppInterface } from '../../platform/AppInterface'
import { AppModules } from '../../platform/AppModules'
import { MiniInterface, umaSendEvent, wxGameAuth } from '../../platform/MiniInterface'
import type { MsgRead, ReaderGroup } from '../MsgRead'
import { accepted, codeTip } from '../reply'
import { SocketEventStateUtils } from '../SocketEventStateUtils'

const { AUTH_LOGIN, SOCKET_CONNECT_LOGIN } = SocketEventStateUtils

/** The host's sign-in code has become an open id; with the player's leave the host adds name and picture. */
function miniGameSignIn(message: MsgRead, platform: number) {
  Data.login.isGeted = true
  Data.login.type = platform
  Data.login.openid = message.readString()
  MiniInterface.umaBindId(Data.login.openid)
  umaSendEvent('begin6')
  wxGameAuth()
}

/** The store's sign-in was checked: log in with it, or bind the account to it. */
function storeSignIn(message: MsgRead, platform: number) {
  const code = message.readInt()
  codeTip(code, { '-1': 'TIPUTILS_DLRZSB' })
  // The open id is read only after code 1. Every other code ends the wait here, as no further
  // request follows.
  if (code !== 1) {
    Control.removeWait()
    return
  }
  const identity = { type: platform, openid: message.readString() }
  if (AppModules.authticationPass === 'bind') {
    // Kept apart from `Data.login` until `read_1021` has the answer, so a refused binding leaves
    // the current identity as it was.
    Data.login.pending = identity
    game.server.send(1021, platform, identity.openid, '', '')
  } else {
    Object.assign(Data.login, identity)
    eventUtils.event(AUTH_LOGIN)
  }
}

/**
 * With nothing pending, the assignment changes nothing and the identity stays.
 */
function takePending() {
  const { login } = Data
  Object.assign(login, login.pending)
  login.pending = undefined
}

function forgetIdentity() {
  Data.login.init()
  Data.login.clearlocal()
}

function signInExpired() {
  Data.temporary.logining = false
  Data.temporary.isLoading = false
  forgetIdentity()
  Control.showLogin()
}

/**
 * Codes -5, -6 and -7 have no text here because `read_1020` answers them with steps of their own.
 */
const LOGIN_TIPS: Record<number, WordKey> = {
  '-1': 'TIPUTILS_PTLXCW',
  '-2': 'TIPUTILS_CWDOPENID',
  '-3': 'TIPUTILS_CWDSJHM',
  '-4': 'TIPUTILS_QXHQYZM',
  '-11': 'TIPUTILS_CODEYGQ',
}

const BIND_TIPS: Record<number, WordKey> = {
  1: 'TIPUTILS_BDCG',
  '-1': 'TIPUTILS_PTLXCW',
  '-2': 'TIPUTILS_CSCW',
  '-3': 'TIPUTILS_SJHCW',
  '-4': 'TIPUTILS_PTLXCW',
  '-5': 'TIPUTILS_YBDQTYH',
  '-6': 'TIPUTILS_YHWDL',
  '-7': 'TIPUTILS_WFBD',
  '-8': 'TIPUTILS_YZMCW',
  '-9': 'TIPUTILS_YZMYGQ',
  '-10': 'TIPUTILS_YZMBPP',
  '-11': 'TIPUTILS_CODEYGQ',
}

/** Sign-in, login, binding and deletion of the account. */
export const login: ReaderGroup = {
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
    // The pending identity must be in place before the event below starts the connection that logs
    // in with it.
    takePending()
    Data.login.nickName = MiniInterface.randomName
    Control.wait()
    Control.removeAppPhoneLogin()
    eventUtils.event(SOCKET_CONNECT_LOGIN)
  },

  /** Name and identity number were checked. */
  read_1012() {
    Control.removeWait()
    const code = this.readInt()
    codeTip(code, { '-2': 'TIPUTILS_YSM', '-3': 'TIPUTILS_XXBPP' })
    if (code === 1) {
      Control.wait()
      // The wait is shown again because saving the age takes another round; `read_1023` takes it
      // down if that fails.
      eventUtils.event(EventName.SAVE_USER_IDCODE_AGE)
    } else if (code === -1) Control.showAppLogin()
  },

  read_1020() {
    Control.removeWait()
    Data.temporary.logining = false
    const code = this.readInt()
    // In the app a refusal brings the login panel back before the switch adds its own step: -6
    // opens the panel and then the prompt. Code -7 is left out, since its case removes that panel.
    if (config.platform === ReleasePlatform.APP && code < 0 && code !== -7) Control.showAppLogin()
    codeTip(code, LOGIN_TIPS)
    switch (code) {
      case 1:
        Data.login.loginIng = true
        break
      case -5: // no real name yet
        // Only this code is followed by an open id in the message.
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

  /** The account was bound to another sign-in. */
  read_1021() {
    Control.removeWait()
    const code = this.readInt()
    if (code === 1) {
      Data.user.platform = 0
      Control.removeAppBind()
      // Comes before `savelocal`, which takes no argument and so relies on `Data.login` holding
      // the new identity already.
      takePending()
      Data.login.savelocal()
    } else Data.login.pending = undefined
    // Sent after success and failure alike, once `pending` is settled either way.
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
    codeTip(code, BIND_TIPS)
    if (code === -11) signInExpired()
  },

  read_1022() {
    storeSignIn(this, Data.login.APPLE_PLATFORM)
  },
  read_1024() {
    storeSignIn(this, Data.login.GOOGLE_PLATFORM)
  },

  /** The player's age was saved. */
  read_1023() {
    if (this.readInt() === 1) {
      // The wait stays up on this path, because the login goes on; only a failure removes it.
      eventUtils.event(AUTH_LOGIN)
      return
    }
    Control.removeWait()
    Control.sTips(Words.TIPUTILS_YHBCZ)
  },

  /** The account's deletion was asked for. */
  read_1030() {
    Control.removeWait()
    // The same panel that `read_1020` shows for code -7.
    if (this.readInt() === 1) Control.showAppLogout()
  },

  /** And withdrawn. */
  read_1031() {
    if (!accepted(this)) return
    Control.sTips(Words.TIPUTILS_CXCG)
    Control.removeAppLogout()
    // Withdrawing the deletion does not log the player in: the identity is dropped, and a new
    // sign-in has to follow.
    forgetIdentity()
  },
}
