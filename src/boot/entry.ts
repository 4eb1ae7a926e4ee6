import '../control'
import { page } from '../engine'
import { config } from '../framework/config'
import { AppInterface } from '../platform/AppInterface'
import { startInHost } from '../platform/host'
import { isMiniGame } from '../platform/MiniInterface'
import { publish, watchErrors } from './globals'
import { Main } from './Main'
import { openConsole } from './openConsole'
import { createStore } from './store'

/** Release builds have no console. Elsewhere the game waits for it, so that it shows the log of the whole start. */
const enter = async () => {
  if (import.meta.env.MODE === 'development' || import.meta.env.VITE_KIND === 'test') await openConsole()
  new Main()
}

AppInterface.keepUpright()
createStore()
publish()
watchErrors()

if (!isMiniGame()) {
  window.addEventListener('load', () => {
    // an app shell calls this itself when it is ready
    if (!('appShell' in window)) AppInterface.apiReady()
    enter()
  })
} else if (!startInHost(enter)) {
  // the developers' builds run in a browser, too
  if (config.online) page.alert('请在微信或QQ小游戏中打开')
  else enter()
}

// release builds leave the hook out
if (import.meta.env.MODE === 'development') import('./testHook')
