import { Data } from '../../data/Data'
import { config } from '../../framework/config'
import { getWebParams } from '../../framework/utils/page'
import { AppAdjust } from '../../platform/AppAdjust'
import { type Answer, Platform, shell } from '../../platform/shell'
import { logInAs } from '../../platform/signIns/signIns'

const logIn = (openid: string) => logInAs({ type: Data.login.VISITOR_PLATFORM, openid })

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
  else {
    const answered: Answer = answer => logIn((answer?.status && answer.GoogleAdId) || deviceId)
    AppAdjust.getGoogleAdId(Data.login.whileHere(answered))
  }
}
