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
 * Answers what happens to the version connection and the game connection. How the messages and the start-up, which
 * connects and logs in, agree on what comes next.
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
  /** The identity is complete: log in. */
  AUTH_LOGIN: 'auth_login',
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
  },

  /** No attempt is left: the player may try again, or leave it for the login screen. */
  socketFailHandler() {
    log('网络连接失败')
    Data.login.loginIng = false
    // nobody is connecting any longer, so the next login has to
    Data.temporary.socketConnectionIng = false
    Control.removeWait()
    eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_CLEAR_SOMETHING)
    Control.socketTips(Words.TIPUTILS_SOCKET_LOSE, () => {
      Control.wait()
      eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_RECONNECT)
    })
  },
}

function connected() {
  umaSendEvent('begin4')
  Data.login.loginIng = false
  if (Data.temporary.queryVersion) SocketEventStateUtils.versionConnectCallBack?.()
  else SocketEventStateUtils.gameConnectCallBack?.()
}

function lost() {
  log('网络断开，准备重连')
  Data.login.loginIng = false
  game.server.close()
  Control.wait()
  timers.once(game.server.ci, lost, connectAgain)
}

const connectAgain = () => SocketEventStateUtils.closeCallBack?.()
