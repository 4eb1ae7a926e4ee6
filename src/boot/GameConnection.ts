import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'
import { config, ReleasePlatform } from '../framework/config'
import { game } from '../framework/game'
import { getWebParams } from '../framework/utils/page'
import { Net, SocketEventStateUtils } from '../net'
import { AppInterface } from '../platform/AppInterface'
import { MiniInterface, umaSendEvent } from '../platform/MiniInterface'
import { openRooms } from './rooms'
import { renew, VersionCompare } from './VersionCompare'

const connection = new Net()

/** Connects to the game server that the version check has chosen, logs in, and does so again after a loss. */
export const GameConnection = {
  initSocket() {
    game.server = connection
    renew(connection)
  },

  /** Every new game connection begins here, with the version check. It needs the readers of all rooms. */
  async testVersion() {
    Control.loadingTips(Words.TIPUTILS_GET_VERSION_INFO)
    try {
      await openRooms()
    } catch {
      // not every browser asks again for a script that it could not get, so the client has to start anew
      SocketEventStateUtils.askPlayer(Words.TIPUTILS_SOCKET_LOSE, AppInterface.reStart)
      return
    }
    GameConnection.initSocket()
    VersionCompare.init()
  },

  connectSocket() {
    const { socketAddress, dynamic_port } = config
    if (!socketAddress) {
      SocketEventStateUtils.socketFailHandler()
      return
    }
    // a player refused at the version check has no game server: the next login asks again
    if (Data.temporary.queryVersion) return
    SocketEventStateUtils.startConnecting()
    const developer = config.online ? '' : getWebParams('d')
    connection.connect(developer ? config.getTestAddress(developer) : `${socketAddress}:${dynamic_port}/socket`)
  },

  /** Logs in with the known identity, or asks for one first. Without a line one is made, which leads here again. */
  getUserInfoToLogin() {
    const { login, temporary } = Data
    if (!connection.ing) {
      Control.wait()
      if (!temporary.socketConnectionIng) GameConnection.testVersion()
      login.reach('connecting')
      return
    }
    umaSendEvent('begin5')
    if (login.logined) GameConnection.authCompleteIntoGame()
    else if (config.platform === ReleasePlatform.APP) Control.backToLogin()
    else {
      login.reach('identity')
      MiniInterface.getUserID()
    }
  },

  /** Sends the login, as soon as there is a connection. */
  authCompleteIntoGame() {
    const { login, temporary, user } = Data
    if (login.loginIng) {
      Control.removeWait()
      return
    }
    Control.hideMatchPanel()
    temporary.reset()
    if (user.uid) temporary.reConnect = true
    const loading = Control.getLoading()
    if (loading && !loading.parent) Control.wait()

    if (!connection.ing || !login.logined) {
      GameConnection.getUserInfoToLogin()
      return
    }
    if (temporary.logining) return
    Control.loadingTips(Words.TIPUTILS_LOGINING)
    if (config.platform !== ReleasePlatform.APP && !login.isAuth) Data.login.createPlayer()
    login.reach('signingIn')
    login.pending = undefined
    connection.send(1020, login.type, login.openid, login.nickName, login.headUrl, login.sex, login.mobile)
  },
}
