import { Control } from '../control/Control'
import { page } from '../engine'
import { config, ReleasePlatform } from '../framework/config'
import { deployment } from '../framework/deployment'
import { lifeCycle } from './lifeCycle'
import { Platform, shell } from './shell'

const VIEW = 'android.intent.action.VIEW'
const TAPTAP = 'com.taptap'

/** The documents that the player agrees to. */
export type LegalText = 'agreement' | 'privacy'

/** Ways out of the game. */
export const links = {
  /** Opens the store where the player updates the app. */
  callUpdate() {
    const app = shell()
    const { googlePackage, appStoreOsUrl, appStoreUrl, tapTapId, tapTapUrl } = deployment
    orRestart(() => {
      if (app.systemType === Platform.IOS) app.openApp({ iosUrl: config.os ? appStoreOsUrl : appStoreUrl })
      else if (config.os) app.openApp({ androidPkg: VIEW, uri: `market://details?id=${googlePackage}` })
      else {
        const storeApp = { androidPkg: TAPTAP, uri: `taptap://taptap.com/app?app_id=${tapTapId}&source=outer|update` }
        const storePage = { androidPkg: VIEW, mimeType: 'text/html', uri: tapTapUrl }
        app.appInstalled({ appBundle: TAPTAP }, answer =>
          orRestart(() => app.openApp(answer?.installed ? storeApp : storePage)),
        )
      }
    })
  },

  /** Opens a web page. Without a shell the game shows the document itself, and other pages in a browser window. */
  toWeb(url: string, text?: LegalText | '', errorType?: string) {
    try {
      if (config.platform !== ReleasePlatform.APP) throw new Error('no app shell')
      if (page.isIOS) shell().openApp({ iosUrl: url, appParam: { appParam: '' } })
      else shell().openApp({ androidPkg: VIEW, uri: url })
    } catch {
      if (text && !errorType) Control.showAgreementExplainPanel(text)
      else if (!errorType || errorType === 'web') page.open(url)
    }
  },
}

function orRestart(open: () => void) {
  try {
    open()
  } catch {
    lifeCycle.reStart()
  }
}
