import { config, log } from '../framework/config'
import { type Answer, askModule, Platform, shell, systemType } from './shell'

/** Asks the attribution service. The answer itself is not logged, since it may hold an identity. */
function ask(operation: string, param: object = {}) {
  shell()
    .require('adjust')
    [operation](param, (result, error) => {
      log(`adjust ${operation}`, result?.status ?? '', error ?? '')
    })
}

/** Attribution: which advertisement brought the player. It fails where the shell has no such service. */
export const AppAdjust = {
  addEvent: () => ask('addEventListener'),
  trackEvent: (eventToken: string) => ask('trackEvent', { eventToken }),
  trackPurchaseEvent: (eventToken: string, currency: string, revenue: number | string) =>
    ask('trackEvent', { eventToken, currency, revenue }),
  /** `GoogleAdId` of the answer is the advertising id. Where there is no such service, the answer is an error. */
  getGoogleAdId: (answer: Answer) => askModule('adjust', 'getGoogleAdId', {}, answer),
}

function attribute(send: () => void) {
  if (!config.os || systemType() !== Platform.ANDROID) return
  try {
    send()
  } catch {
    // the game goes on without attribution
  }
}

/** Events of the game for the attribution service, which only the overseas edition on Android has. */
export const attribution = {
  adjustEvent: (token: string) => attribute(() => AppAdjust.trackEvent(token)),
  adjustPurchaseEvent: (token: string, code: string, value: number | string) =>
    attribute(() => AppAdjust.trackPurchaseEvent(token, code, value)),
}
