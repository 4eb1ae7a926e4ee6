import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'
import { timers } from '../engine'
import { log } from '../framework/config'
import { eventUtils } from '../framework/events'
import { game, type RequestId, type Requests } from '../framework/game'
import { umaSendEvent } from '../platform/MiniInterface'
import { failures } from './failures'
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

  // Set once by the start-up, which makes the connections; what they do depends on how far the player has come

  /** Runs when the version connection opens. */
  versionConnectCallBack: undefined as (() => void) | undefined,
  /** Runs when the game connection opens for a player who is to be signed in. */
  gameConnectCallBack: undefined as (() => void) | undefined,
  /** Connects again after a loss. */
  closeCallBack: undefined as (() => void) | undefined,

  onEvent() {
    eventUtils.on(SocketEvent.CONNECT, SocketEventStateUtils, connected)
    for (const event of [SocketEvent.CLOSE, SocketEvent.ERROR, SocketEvent.TIME_OUT, SocketEvent.SILENT]) {
      eventUtils.on(event, SocketEventStateUtils, lost)
    }
    eventUtils.on(SocketEvent.FAIL, SocketEventStateUtils, SocketEventStateUtils.socketFailHandler)
    eventUtils.on(SocketEvent.NONE, SocketEventStateUtils, missed)
    eventUtils.on(SocketEvent.ANSWERED, SocketEventStateUtils, answered)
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

  /** Connects from the version query on. */
  tryAgain() {
    Control.wait()
    eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_RECONNECT)
  },

  /** No attempt is left: the player may try again or go to the login screen. */
  socketFailHandler() {
    log('网络连接失败')
    eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_CLEAR_SOMETHING)
    if (loseLogin()) SocketEventStateUtils.askPlayer(Words.TIPUTILS_SOCKET_LOSE, SocketEventStateUtils.tryAgain)
  },
}

/** Asks for a code that is sent to the player's phone. */
const SEND_CODE = 1010
/** Requests with which a player proves at the login screen who he is, or withdraws the deletion of the account. */
const AT_LOGIN = [SEND_CODE, 1011, 1012, 1022, 1023, 1024, 1031]

/** Those that were sent again on this line, since they had found none or had been lost with it, until all are answered. */
let repeated: number[] = []

/** Asks the player about the lost connection; unset once the player has answered. */
let question: (() => void) | undefined

/**
 * A request has found no connection. The login screen gets one for it. Elsewhere the player may have to answer first:
 * then the question shows again.
 */
function missed(id = 0, args: unknown[] = []) {
  const { login, temporary } = Data
  if (login.step === 'login') {
    if (!AT_LOGIN.includes(id)) return
    if (!temporary.socketConnectionIng) eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_RECONNECT)
    login.asked.set(id, args)
  } else if (question) {
    Control.removeWait()
    if (!Control.sceneIsShow('SocketTipsPanel')) question()
  }
}

/**
 * A login holds for its line only. Gives whether the player misses the line: at the login screen only if he has asked for
 * something that has yet to be sent.
 */
function loseLogin(): boolean {
  const { login, temporary } = Data
  if (login.step !== 'login') login.reach('connecting')
  if (!temporary.socketConnectionIng) Control.removeWait()
  return temporary.socketConnectionIng
}

function connected() {
  umaSendEvent('begin4')
  timers.clear(lost, connectAgain)
  loseLogin()
  const { login, temporary } = Data
  repeated = [...login.asked.keys()]
  const { gameConnectCallBack, versionConnectCallBack } = SocketEventStateUtils
  if (temporary.queryVersion) versionConnectCallBack?.()
  else if (login.step !== 'login') gameConnectCallBack?.()
  else {
    const asked = [...login.asked]
    // the new line was waited for, but nobody waits for a code: it comes by phone
    if (asked.every(([id]) => id === SEND_CODE)) Control.removeWait()
    login.asked.clear()
    for (const [id, args] of asked) game.server.send(id as RequestId, ...(args as Requests[RequestId]))
  }
}

function lost() {
  log('网络断开，准备重连')
  const { awaited } = game.server
  game.server.close()
  failures.count(awaited)
  if (Data.login.step === 'login') keep(awaited)
  if (loseLogin()) {
    // a mark of its own: files that come meanwhile don't end it
    Control.removeWait()
    Control.wait()
    timers.once(game.server.ci, lost, connectAgain)
  } else if (awaited.length) Control.sTips(Words.TIPUTILS_SOCKET_LOSE)
}

/** Keeps for the next line how the player has signed in, once. A second message with a code would confuse him. */
function keep(awaited: typeof game.server.awaited) {
  for (const { id, args } of awaited) {
    if (AT_LOGIN.includes(id) && id !== SEND_CODE && !repeated.includes(id)) Data.login.asked.set(id, args)
  }
}

function answered() {
  repeated = []
  failures.answered()
}

function connectAgain() {
  if (Data.temporary.socketConnectionIng) SocketEventStateUtils.closeCallBack?.()
}

declare module '../framework/EventArgs' {
  interface EventArgs {
    /** The request that has found no connection. */
    [SocketEvent.NONE]: [id?: number, args?: unknown[]]
  }
}
