import { stage } from '../engine'
import { config, ReleasePlatform } from '../framework/config'
import { eventUtils } from '../framework/events'
import { sound } from '../framework/sound'
import { AppAdjust } from './AppAdjust'
import { report } from './reports'
import { type Answer, askModule, Platform, shell, systemType } from './shell'
import { antiAddiction } from './signIns/ageCheck'
import { isAgreed } from './signIns/agreement'
import { signIns } from './signIns/signIns'
import { getUserAge } from './signIns/tapTap'
import { purchases } from './stores/purchases'
import { AppVideo, tapAd } from './videos/AppVideo'

let inited = false
let isListening = false
let isStoreOpen = false
/** Whether the statistics have started; only the domestic edition has them. */
let hasStatistics = false

/** Accounts and services of the app shell's native modules. */
export const AppModules = Object.assign(signIns, {
  /**
   * Starts the services of the shell once, when the player has agreed to the documents. `isReady` tells whether the
   * shell can be used.
   */
  init(isReady: boolean) {
    if (!inited && config.platform === ReleasePlatform.APP && isAgreed()) {
      inited = true
      if (config.os) startOverseas()
      else startStatistics()
    }
    if (!isReady) return
    listen()
    if (isAgreed()) openStore()
  },

  antiAddiction,
  getUserAge,
  ...purchases,

  umEvent(eventId: string) {
    if (hasStatistics && eventId) askModule('umAnalytics', 'onEvent', { eventId })
  },
})

function startStatistics() {
  hasStatistics = true
  const system = systemType()
  const start = () => askModule('umAnalytics', 'init', { debugMode: false }, expect(`${system}友盟模块初始化失败.`))
  if (system === Platform.IOS) start()
  else {
    askModule('readId', 'readOaId', {}, result => {
      if (result?.status) tapAd.oaid = result.data
    })
    askModule('umAnalytics', 'config', {}, expect('友盟配置以及初始化失败.', start))
  }
}

const expect =
  (complaint: string, next?: () => void): Answer =>
  result => {
    if (!result?.status) report.warn(complaint)
    else next?.()
  }

function startOverseas() {
  try {
    if (systemType() === Platform.ANDROID) AppAdjust.addEvent()
  } catch (error) {
    report.error({ error })
  }
  AppVideo.init()
}

function openStore() {
  if (!isStoreOpen) purchases.initMallListener()
  isStoreOpen = true
  // the first time the table of goods may not be there yet
  purchases.initMallItems()
}

/** Listens for the app going to the background and coming back. */
function listen() {
  if (isListening) return
  isListening = true
  const tellStatistics = (operation: string) => {
    if (hasStatistics && systemType() === Platform.ANDROID) askModule('umAnalytics', operation)
  }
  shell().addEventListener('resume', () => {
    eventUtils.event('APP_REBACK_SHOW')
    sound.unmute()
    stage.rendering = true
    tellStatistics('onResume')
  })
  shell().addEventListener('pause', () => {
    eventUtils.event('APP_PAUSE_SHOW')
    sound.mute()
    stage.rendering = false
    tellStatistics('onPause')
  })
}
