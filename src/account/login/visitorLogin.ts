import { Data } from '../../data/Data'
import { config, log } from '../../framework/config'
import { eventUtils } from '../../framework/events'
import { getWebParams } from '../../framework/utils/page'
import { SocketEventStateUtils } from '../../net'
import { AppAdjust } from '../../platform/AppAdjust'
import { MiniInterface } from '../../platform/MiniInterface'
import { Platform, shell } from '../../platform/shell'

function logIn(openid: string) {
  Data.login.type = Data.login.VISITOR_PLATFORM
  Data.login.openid = openid
  MiniInterface.createPlayer()
  eventUtils.event(SocketEventStateUtils.AUTH_LOGIN)
}

/** Logs in as the device: by its advertising id overseas on Android, else by the id that the shell gives it. */
export function visitorLogin() {
  try {
    const { deviceId, systemType } = shell()
    if (!config.os || systemType !== Platform.ANDROID) logIn(deviceId)
    else AppAdjust.getGoogleAdId(answer => logIn((answer?.status && answer.GoogleAdId) || deviceId))
  } catch {
    const uid = getWebParams('uid')
    if (!config.online && uid) logIn(uid)
    else log('请在地址中加入参数 uid')
  }
}
