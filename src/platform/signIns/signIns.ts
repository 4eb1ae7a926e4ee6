import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameRequest, game } from '../../framework/game'
import { onLivingLine } from '../onLivingLine'
import { type Answer, askModule, isAbsent, jsonOf, Platform, type ShellError, shell, systemType } from '../shell'
import { tapSdkInit } from './tapTap'

/** What a sign-in is for: the login, or binding the provider's account to the one in use. */
type Purpose = 'login' | 'bind'

const CANCELLED: WordKey = 'TIPUTILS_YHQXSQ'
const TAPTAP_TIPS: Record<number, WordKey> = { 36869: CANCELLED }
const APPLE_TIPS: Record<number, WordKey> = {
  1001: CANCELLED,
  1002: 'TIPUTILS_SQQQXYWX',
  1003: 'TIPUTILS_WNCLSQQQ',
  1004: 'TIPUTILS_SQQQSB',
}
const OLDEST_IOS = 13

/** Shows why a provider's module failed, and ends the wait for it. */
export const refuse =
  (tips: Record<number, WordKey>): Answer =>
  (_, error = {} as ShellError) => {
    Control.removeWait()
    const tip = tips[error.code]
    Control.sTips(tip ? Words[tip] : (error.msg ?? Words.TIPUTILS_SQQQSB))
  }

/** Logs in as a player whom a provider has named, unless somebody is being signed in already. */
export function logInAs(identity: Parameters<typeof Data.login.take>[0]) {
  if (Data.login.take(identity)) eventUtils.event(EventName.AUTH_LOGIN)
}

/** Asks a provider. The answer belongs to the account, or the login screen, from which it was asked for. */
const askProvider = (id: string, operation: string, param: object, answer: Answer) =>
  askModule(id, operation, param, Data.login.whileHere(answer))

/** Asks the server for a binding. The player may come back from the provider's own app to a dead line. */
const askToBind = (ask: () => void) => onLivingLine(Data.login.whileHere(ask))

function bind(platform: number, openid: string, identity?: typeof Data.login.pending) {
  Control.wait()
  askToBind(() => {
    // a login has ended the wait
    Control.wait()
    Data.login.pending = identity
    game.server.send(1021, platform, openid, '', '')
  })
}

/** Has the server check what a store has told of the player. */
function prove(purpose: Purpose, ...[id, ...fields]: GameRequest<1022 | 1024>) {
  const ask = () => {
    signIns.authticationPass = purpose
    game.server.send(id, ...fields)
  }
  if (purpose === 'login') ask()
  else askToBind(ask)
}

/** Sign-ins at TapTap, Apple, Facebook and Google through the modules of the app shell. */
export const signIns = {
  /** What the sign-in that is under way is for; the server's answer is read accordingly. */
  authticationPass: 'login' as Purpose,

  tapLogin() {
    Control.wait()
    askTapTap(({ openid, name }) => {
      logInAs({ type: Data.login.TAP_PLATFORM, openid, nickName: name })
    })
  },
  bindTap() {
    askTapTap(({ openid, name, avatar }) => {
      const type = Data.login.TAP_PLATFORM
      bind(type, openid, { type, openid, nickName: name, headUrl: avatar })
    })
  },

  appleLogin() {
    Control.wait()
    askApple('login')
  },
  bindApple: () => askApple('bind'),

  facebookLogin() {
    askFacebook(userId => {
      signIns.authticationPass = 'login'
      logInAs({ type: Data.login.FACEBOOK_PLATFORM, openid: userId })
    })
  },
  bindFacebook() {
    askModule('facebook', 'logout')
    askFacebook(userId => bind(Data.login.FACEBOOK_PLATFORM, userId))
  },

  googleLogin: () => askGoogle('login'),
  bindGoogle: () => askGoogle('bind'),
}

interface TapTapPlayer {
  openid: string
  name: string
  avatar: string
}

function askTapTap(signedIn: (player: TapTapPlayer) => void) {
  const failed = refuse(TAPTAP_TIPS)
  const ask = () => {
    askProvider('taptap', 'loginWithTapTap', {}, (result, error) => {
      const player = result?.status && jsonOf(result.user.serverData)?.authData?.taptap
      if (player) signedIn(player)
      else failed(result, error)
    })
  }
  tapSdkInit(Data.login.whileHere(ask), failed)
}

function askApple(purpose: Purpose) {
  const failed = refuse(APPLE_TIPS)
  const impossible = (tip: WordKey) => failed(undefined, { code: 0, msg: Words[tip] })
  if (systemType() !== Platform.IOS) impossible('TIPUTILS_JXIOSPTKY')
  else if (Number.parseInt(shell().systemVersion, 10) < OLDEST_IOS) impossible('TIPUTILS_IOSXTBBGDQSJ')
  else {
    askProvider('Apple', 'login', {}, (result, error) => {
      if (!result?.status) {
        failed(result, error)
        return
      }
      const { authorizationCode, identityToken, user } = result.authInfo
      prove(purpose, 1022, authorizationCode, identityToken, user)
    })
  }
}

function askFacebook(signedIn: (userId: string) => void) {
  askProvider('facebook', 'login', { permissions: ['public_profile'] }, (result, error) => {
    if (result?.isCancelled) Control.sTips(Words[CANCELLED])
    else if (result?.status) signedIn(result.userId)
    else if (isAbsent(error)) refuse({})(result, error)
    else Control.sTips(`login failed ${result?.code ?? error?.code}`)
  })
}

function askGoogle(purpose: Purpose) {
  askModule('GoogleSignIn', 'signOut')
  askProvider('GoogleSignIn', 'signIn', {}, (result, error) => {
    if (isAbsent(error)) refuse({})(result, error)
    if (result?.eventType !== 'onSignIn') return
    const { idToken, clientID } = result.userInfo.authentication
    prove(purpose, 1024, idToken, clientID)
  })
}
