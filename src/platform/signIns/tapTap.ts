import { Data } from '../../data/Data'
import { config } from '../../framework/config'
import { deployment } from '../../framework/deployment'
import { game } from '../../framework/game'
import { type Answer, askAtOnce, askModule } from '../shell'

/** Answers of the compliance check that end it. */
const Compliance = { PASSED: 500, MINOR_MUST_LEAVE: 1030 }

export const tapData = {
  /** Whether the services have started. */
  inited: false,
  /** Whether a check of the player's age is under way. */
  anting: false,
}

/** Saves the player's age with the server, which then lets the login pass. */
export function sendAge(age: number) {
  const { type, openid, mobile } = Data.login
  game.server.send(1023, type, openid, mobile, age)
}

/** The age range in which the compliance check has put the player; 0 if it is unknown. */
export function getUserAge(): number {
  return config.os ? 0 : Math.max(askAtOnce('taptap', 'currentUserAgeLimit')?.ageRange, 0) || 0
}

function complianceListener(code: number) {
  if (!tapData.anting || !Object.values(Compliance).includes(code)) return
  tapData.anting = false
  // whoever has signed in meanwhile may be somebody else
  if (Data.login.step === 'login') sendAge(code === Compliance.PASSED ? getUserAge() : 1)
}

/** Starts the TapTap services once; `failed` is called if they do not start. */
export function tapSdkInit(callback: () => void, failed?: Answer) {
  if (tapData.inited) {
    callback()
    return
  }
  const { tapClientId: clientId, tapClientToken: clientToken, tapServerUrl: serverUrl } = deployment
  askModule('taptap', 'sdkInit', { clientId, clientToken, serverUrl }, (result, error) => {
    if (!result?.status) {
      failed?.(undefined, error)
      return
    }
    tapData.inited = true
    askModule('taptap', 'gameInit', { gameIdentifier: clientId }, answer => complianceListener(answer?.code))
    callback()
  })
}
