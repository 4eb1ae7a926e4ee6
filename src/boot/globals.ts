import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { WordsFy } from '../data/LanguageUtils'
import { safeArea } from '../framework/BaseScene'
import { config, log } from '../framework/config'
import { coreUtils } from '../framework/coreUtils'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { loadUtils } from '../framework/loadUtils'
import { miniGame } from '../framework/miniGame'
import { sceneLayer } from '../framework/sceneLayer'
import { sound } from '../framework/sound'
import { GuideController } from '../guide/GuideController'
import { HeartBeat, SocketEventStateUtils } from '../net'
import { AppInterface } from '../platform/AppInterface'
import { isMiniGame, MiniInterface, umaSendEvent } from '../platform/MiniInterface'
import { Text_Scroll } from '../script/texts/Text_Scroll'
import { Main } from './Main'
import { VersionCompare } from './VersionCompare'

/** The names by which the app shell and the scripts of mini-game hosts reach the client. */
export function publish() {
  Object.assign(globalThis, {
    Main,
    VersionCompare,
    SocketEventStateUtils,
    SceneControl: Control,
    winConfig: config,
    Data,
    winData: Data,
    __wordsfy: WordsFy,
    winMiniInter: MiniInterface,
    appMiniInter: AppInterface,
    sound,
    Sound: sound,
    frameCore: game,
    sceneLayer,
    loadUtils,
    eventUtils,
    coreUtils,
    HeartBeat,
    GuideController,
    Text_Scroll,

    /** The app shell calls it when it is ready. */
    apiready: () => AppInterface.apiReady(),
    umaSendEvent,
    adjustEvent(token: string) {
      log(token)
      AppInterface.adjustEvent(token)
    },
  })
  Object.defineProperty(globalThis, 'safeAreaHeight', {
    configurable: true,
    get: () => safeArea.height,
    set: (height: number) => {
      safeArea.height = height
    },
  })
  if (isMiniGame()) miniGame.host = MiniInterface
}

/** Uncaught errors are reported to the operator; a report that fails makes no second error. */
export function watchErrors() {
  const tell = (error: unknown) => {
    try {
      AppInterface.error({ error })
    } catch {
      // an error of the report itself cannot be reported
    }
  }
  window.addEventListener('error', event => tell(event.error))
  window.addEventListener('unhandledrejection', event => tell(event.reason))
}
