import { Data } from '../../data/Data'
import { loadUtils } from '../../framework/loadUtils'
import { sceneLayer } from '../../framework/sceneLayer'
import { Control } from '../Control'
import { ifStillThere } from '../display'
import { type Callback, closes, load, loads, loadWaiting, shows, waits, whileWaiting } from '../opening'
import { resManager } from '../resManager'

/** Sign-in, identity, agreement and what else belongs to the player's account. */
export const account = {
  /** Whoever has signed in before it is loaded doesn't get it: only a login closes it. */
  showAppLogin() {
    loadWaiting(
      ['appLoginRes'],
      Data.login.whileHere(() => sceneLayer.add('AppLogin')),
    )
  },
  removeAppLogin: closes('AppLogin'),
  showAppPhoneLogin: waits('AppPhoneLogin', 'appLoginRes'),
  removeAppPhoneLogin: closes('AppPhoneLogin'),

  /** Asks for the real name, in place of the sign-in by phone. */
  showAppIdentity() {
    load(['appLoginRes'], () => {
      sceneLayer.remove('AppPhoneLogin')
      sceneLayer.add('AppIdentity')
    })
  },
  removeAppIdentity: closes('AppIdentity'),
  /** Tells a minor that he may not play at this hour. */
  showAppIndulgePrompt() {
    sceneLayer.remove('AppLogin')
    sceneLayer.add('AppIndulgePrompt')
  },

  showBindAccount: waits('BindAccountPanel', 'userInfoRes'),
  showAppBindPhone: loads('AppBindPhone', 'appLoginRes'),
  removeAppBindPhone: closes('AppBindPhone'),
  removeAppBind: closes('BindAccountPanel', 'AppBindPhone'),

  showAppChangeName: loads('AppChangeName', 'appLoginRes'),
  removeAppChangeName: closes('AppChangeName'),
  showAppRenameRepeatConfirm: loads<[done: Callback]>('AppRenameRepeatConfirm', 'appLoginRes'),
  showAppExchangeCode: waits('AppExchangeCode', 'appLoginRes', 'giftCodeRes'),
  removeAppExchangeCode: closes('AppExchangeCode'),
  /** Finds the player wherever he is, also at the login screen. */
  showAppVersitonUpdate(...args: [version?: unknown, goOn?: Callback]) {
    loadWaiting(['appLoginRes'], () => sceneLayer.add('AppVersionUpdate', args))
  },
  removeAppVersitonUpdate: closes('AppVersionUpdate'),
  showAppShare: waits<[share: unknown]>('AppShare', 'appShareRes'),

  /** Tells over the login screen that the account is to be deleted. A player who closes it is signed out. */
  showAppLogout() {
    if (sceneLayer.shown('AppLogout')) return
    Control.showLogin()
    sceneLayer.add('AppLogout')
  },
  removeAppLogout: closes('AppLogout'),
  showAppLogoutSubmit: shows('AppLogoutSubmit'),

  showAppAgreementPanel(agreed: Callback) {
    load(['tipsRes'], () => sceneLayer.add('AppAgreementPanel', [agreed]))
  },
  /** Loads without progress events: the loading screen beneath counts its own files. */
  showAgreementExplainPanel(document: 'agreement' | 'privacy') {
    const name = document === 'agreement' ? 'img_yhxy' : 'img_yszc'
    const pages = resManager.agreementRes.filter(({ url }) => url.includes(name))
    whileWaiting(
      loaded => loadUtils.load(pages, loaded, null, true, true),
      ifStillThere(() => sceneLayer.add('AgreementExplainPanel', [document])),
    )
    // before the first scene, too: the prompt for consent hides the loading screen
    sceneLayer.add('FrameWait')
  },
}
