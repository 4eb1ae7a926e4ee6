import '../control'
import { AppInterface } from '../platform/AppInterface'
import { publish, watchErrors } from './globals'
import { Main } from './Main'
import { createStore } from './store'

AppInterface.keepUpright()
createStore()
publish()

window.addEventListener('load', () => {
  // a shell calls this itself when it is ready
  if (!('appShell' in window)) AppInterface.apiReady()
  new Main()
})

watchErrors()
// no release build has it
if (import.meta.env.MODE === 'development') import('./testHook')
