import { Control } from '../control/Control'
import { config, ReleasePlatform } from '../framework/config'
import { eventUtils } from '../framework/events'
import { Net, SocketEventStateUtils, Vesk_read, Vesk_send } from '../net'
import { AppInterface } from '../platform/AppInterface'
import type { VersionEntry } from '../platform/versions'

const { SOCKET_FAIL_TO_CLEAR_SOMETHING, SOCKET_TO_CONNECT, TEST_GAME_VERSION } = SocketEventStateUtils

/** Empties a connection and makes all messages known to it. */
export function renew(net: Net) {
  net.clear()
  net.registeSendList(Vesk_send)
  net.registeReadList(Vesk_read)
}

/**
 * Asks the version service, over a short connection of its own, whether this version may play and where. Until it has
 * named the game server, an opened connection is this one.
 */
export const VersionCompare = {
  vSocket: undefined as Net | undefined,

  init() {
    config.socketAddress = config.socketVersionAddress
    VersionCompare.initSocket()
    eventUtils.on(SOCKET_FAIL_TO_CLEAR_SOMETHING, VersionCompare, VersionCompare.initSocket)
    eventUtils.on(TEST_GAME_VERSION, VersionCompare, VersionCompare.updateVersion)
    VersionCompare.connect()
  },

  initSocket() {
    VersionCompare.vSocket ??= new Net()
    renew(VersionCompare.vSocket)
  },

  connect() {
    if (!config.socketAddress) {
      SocketEventStateUtils.socketFailHandler()
      return
    }
    SocketEventStateUtils.startConnecting()
    VersionCompare.vSocket?.connect(config.socketAddress)
  },

  test() {
    VersionCompare.vSocket?.send(1041, config.VERSION)
  },

  /** Takes the service's answer. An app whose package the service does not know has to be updated. */
  updateVersion(list?: VersionEntry | VersionEntry[]) {
    VersionCompare.vSocket?.clear()
    const entry = AppInterface.__getHttpVerson(list)
    if (!entry) Control.removeWait()
    if (!entry && config.platform === ReleasePlatform.APP) Control.showAppVersitonUpdate()
    else AppInterface.__versonHandle(entry, VersionCompare.overHandler)
  },

  /** Hands over to the game connection. */
  overHandler() {
    eventUtils.event(SOCKET_TO_CONNECT)
  },
}
