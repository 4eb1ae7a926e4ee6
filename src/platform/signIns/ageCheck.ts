import { Control } from '../../control/Control'
import { AppConfig, config, ReleasePlatform } from '../../framework/config'
import { askModule, Platform, shell, systemType } from '../shell'
import { refuse } from './signIns'
import { sendAge, tapData, tapSdkInit } from './tapTap'

const ADULT = 18

/** Finds the player's age for the server: mini-games have adults only, iOS asks for the name, Android asks TapTap. */
export function antiAddiction(userIdentifier?: string) {
  if (config.platform !== ReleasePlatform.APP) sendAge(ADULT)
  else if (systemType() === Platform.IOS) Control.showAppIdentity()
  else if (AppConfig.skipAntiAddictionAbility) sendAge(ADULT)
  else {
    const failed = refuse({})
    tapData.anting = true
    tapSdkInit(() => {
      askModule('taptap', 'startup', { userIdentifier: userIdentifier ?? shell().deviceId }, (result, error) => {
        if (error) failed(result, error)
        else Control.removeWait()
      })
    }, failed)
  }
}
