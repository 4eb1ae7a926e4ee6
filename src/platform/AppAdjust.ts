import { log } from '../framework/config'
import { type Answer, shell } from './shell'

/** Asks the attribution service. The log tells what was asked and whether it worked; an answer may hold an identity. */
function ask(operation: string, param: object = {}, pass: Answer = () => {}) {
  shell()
    .require('adjust')
    [operation](param, (result, error) => {
      log(`adjust ${operation}`, result?.status ?? '', error ?? '')
      pass(result, error)
    })
}

/** Attribution: which advertisement brought the player. It fails where the shell has no such service. */
export const AppAdjust = {
  addEvent: () => ask('addEventListener'),
  trackEvent: (eventToken: string) => ask('trackEvent', { eventToken }),
  trackPurchaseEvent: (eventToken: string, currency: string, revenue: number | string) =>
    ask('trackEvent', { eventToken, currency, revenue }),
  /** `GoogleAdId` of the answer is the advertising id. */
  getGoogleAdId: (answer: Answer) => ask('getGoogleAdId', {}, answer),
}
