import '../control'
import { page } from '../engine'
import { config } from '../framework/config'
import { AppInterface } from '../platform/AppInterface'
import { startInHost } from '../platform/host'
import { isMiniGame } from '../platform/MiniInterface'
import { publish, watchErrors } from './globals'
import { Main } from './Main'
import { createStore } from './store'

const enter = () => void new Main()

AppInterface.keepUpright()
createStore()
publish()
watchErrors()

if (!isMiniGame()) {
  window.addEventListener('load', () => {
    // a shell calls this itself when it is ready
    if (!('appShell' in window)) AppInterface.apiReady()
    enter()
  })
} else if (!startInHost(enter)) {
  // the developers' builds run in a browser, too
  if (config.online) page.alert('请在微信或QQ小游戏中打开')
  else enter()
}

// no release build has it
if (import.meta.env.MODE === 'development') import('./testHook')
