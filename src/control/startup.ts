import { Data } from '../data/Data'
import { type DisplayNode, stage } from '../engine'
import type { BaseScene } from '../framework/BaseScene'
import { loadUtils } from '../framework/loadUtils'
import { sceneLayer } from '../framework/sceneLayer'
import { viewClass } from '../framework/views'
import { Control } from './Control'
import { display, given, leaveLobby, type Shown } from './display'
import { resManager } from './resManager'

interface LoadingScreen extends BaseScene {
  /** Changes the text under the bar. */
  tip(text: string): void
}

const around = (screen: Shown) => ['LoadingBottom', screen, 'VersionIcon', 'AgeIcon']

/** Logo, login and loading screen. */
export const startup = {
  /** Made once; it lies above all layers. */
  logo: undefined as DisplayNode | undefined,

  showLogo() {
    const logo = Control.logo ?? (new (viewClass('Logo'))() as DisplayNode)
    Control.logo = logo
    sceneLayer.removeAll()
    logo.x = Math.floor((stage.width - logo.width) / 2)
    logo.y = Math.floor((stage.height - logo.height) / 2)
    stage.add(logo)
  },
  removeLogo() {
    Control.logo?.detach()
  },

  showLogin() {
    Data.login.reach('login')
    Control.inGame()
    display(around(given('Login')), { all: true })
    leaveLobby()
  },
  /** Forgets who has signed in, and lets the player sign in anew. */
  signOut() {
    Data.login.forget()
    Control.showLogin()
  },
  /** Shows the login screen. If it is on display already, the panels over it stay open. */
  backToLogin() {
    Data.login.reach('login')
    if (sceneLayer.shown('Login')) Control.removeWait()
    else Control.showLogin()
  },

  /** With `all`, dialogs, toasts and the tutorial go as well. */
  showLoading(tips?: string, all?: boolean) {
    display(around(given('Loading', tips)), { all })
  },
  getLoading: () => sceneLayer.get<LoadingScreen>('Loading'),
  loadingTips(tips: string) {
    const loading = Control.getLoading()
    if (loading?.parent) loading.tip(tips)
  },

  /** Loads lobby and adventure behind the loading screen, and opens neither. */
  loadMain(next?: () => void) {
    Control.loadGame()
    Control.showLoading()
    const done = () => {
      Data.login.mainResComplete = true
      Control.inGame()
      next?.()
    }
    loadUtils.load([...resManager.mainRes, ...resManager.adventureMainRes], done, null, true)
  },
  loadGame() {
    Data.temporary.isLoading = true
  },
  inGame() {
    Data.temporary.isLoading = false
  },
}
