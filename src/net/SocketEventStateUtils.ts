import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'
import { timers } from '../engine'
import { log } from '../framework/config'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { umaSendEvent } from '../platform/MiniInterface'
import { SocketEvent } from './SocketEvent'

/**
 * Reacts to what happens to the version connection and the game connection. The events named here tell the start-up,
 * which connects and logs in, what comes next.
 */
export const SocketEventStateUtils = {
  /** The server has sent the client off: make both connections anew. */
  SOCKET_FAIL_TO_CLEAR_SOMETHING: 'SOCKET_FAIL_TO_CLEAR_SOMETHING',
  /** Start again from the version query. */
  SOCKET_FAIL_TO_RECONNECT: 'SOCKET_FAIL_TO_RECONNECT',
  /** Connect to the game server. */
  SOCKET_TO_CONNECT: 'SOCKET_TO_CONNECT',
  /** Find an identity and log in. */
  SOCKET_CONNECT_LOGIN: 'SOCKET_CONNECT_LOGIN',
  /** The version service has answered; the argument is its list of versions, if there is one. */
  TEST_GAME_VERSION: 'TEST_GAME_VERSION',

  /** Runs when the version connection opens. */
  versionConnectCallBack: undefined as (() => void) | undefined,
  /** Runs when the game connection opens. */
  gameConnectCallBack: undefined as (() => void) | undefined,
  /** Connects again after a loss. */
  closeCallBack: undefined as (() => void) | undefined,

  onEvent() {
    eventUtils.on(SocketEvent.CONNECT, SocketEventStateUtils, connected)
    for (const event of [SocketEvent.CLOSE, SocketEvent.ERROR, SocketEvent.TIME_OUT, SocketEvent.SILENT]) {
      eventUtils.on(event, SocketEventStateUtils, lost)
    }
    eventUtils.on(SocketEvent.FAIL, SocketEventStateUtils, SocketEventStateUtils.socketFailHandler)
    eventUtils.on(SocketEvent.NONE, SocketEventStateUtils, askAgain)
  },

  /**
   * To be called right before a connection is made. It cancels the next attempt and any question about the connection.
   */
  startConnecting() {
    timers.clear(lost, connectAgain)
    question = undefined
    Control.removeSockeTips()
  },

  /** Asks the player about a lost connection. No new one is made until the player has answered. */
  askPlayer(text: string, retry: () => void, leave?: () => void, ...captions: string[]) {
    const answer = (act?: () => void) => () => {
      question = undefined
      act?.()
    }
    timers.clear(lost, connectAgain)
    Control.removeWait()
    question = () => Control.socketTips(text, answer(retry), answer(leave), ...captions)
    question()
  },

  /** No attempt is left: the player may try again or go to the login screen. */
  socketFailHandler() {
    log('网络连接失败')
    forgetLogin()
    // no connection is being made any more, so the next login has to make one
    Data.temporary.socketConnectionIng = false
    eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_CLEAR_SOMETHING)
    SocketEventStateUtils.askPlayer(Words.TIPUTILS_SOCKET_LOSE, () => {
      Control.wait()
      eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_RECONNECT)
    })
  },
}

/** Asks the player about the lost connection; unset once the player has answered. */
let question: (() => void) | undefined

/** A request has found no connection. If that waits for the player's answer, the question shows again. */
function askAgain() {
  if (!question) return
  Control.removeWait()
  if (!Control.sceneIsShow('SocketTipsPanel')) question()
}

/** A login holds for its connection only. */
function forgetLogin() {
  Data.login.loginIng = false
  Data.temporary.logining = false
}

function connected() {
  umaSendEvent('begin4')
  forgetLogin()
  timers.clear(lost, connectAgain)
  const { gameConnectCallBack, versionConnectCallBack } = SocketEventStateUtils
  const next = Data.temporary.queryVersion ? versionConnectCallBack : gameConnectCallBack
  // a player who has left the account to another device is at the login screen, and nothing follows
  if (next) next()
  else Control.removeWait()
}

function lost() {
  log('网络断开，准备重连')
  forgetLogin()
  game.server.close()
  Control.wait()
  timers.once(game.server.ci, lost, connectAgain)
}

const connectAgain = () => SocketEventStateUtils.closeCallBack?.()
