import { Data } from '../../data/Data'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { getWebParams } from '../../framework/utils/page'
import { AppAdjust } from '../../platform/AppAdjust'
import { Platform, shell } from '../../platform/shell'

function logIn(openid: string) {
  Data.login.type = Data.login.VISITOR_PLATFORM
  Data.login.openid = openid
  Data.login.createPlayer()
  eventUtils.event(EventName.AUTH_LOGIN)
}

/**
 * Logs in as the device: by its advertising id overseas on Android, else by the id that the shell gives it. In a test
 * build outside the app, the page address may name somebody else.
 */
export function visitorLogin() {
  const uid = config.online || 'appShell' in globalThis ? '' : getWebParams('uid')
  if (uid) {
    logIn(uid)
    return
  }
  const { deviceId, systemType } = shell()
  if (!config.os || systemType !== Platform.ANDROID) logIn(deviceId)
  else AppAdjust.getGoogleAdId(answer => logIn((answer?.status && answer.GoogleAdId) || deviceId))
}
