import { page } from '../engine'
import { config, log, ReleasePlatform } from '../framework/config'
import { callHost } from './miniHost'
import { shell } from './shell'

/** Begins, ends and restarts the client. */
export const lifeCycle = {
  /** Keeps the screen upright, whichever end of the phone is up. */
  keepUpright() {
    try {
      shell().setScreenOrientation({ orientation: 'sensor_portrait' })
    } catch (error) {
      log(error)
    }
  },

  /** Removes the launch pictures of the page and of the app shell, since the client draws from now on. */
  appLaunched() {
    try {
      globalThis.document?.getElementById('launch')?.remove()
      shell().closeLaunchView()
    } catch (error) {
      log(error)
    }
  },

  appExit() {
    try {
      shell().closeWidget({ silent: 'true' })
    } catch (error) {
      log(error)
    }
  },

  appReboot() {
    try {
      shell().rebootApp()
    } catch (error) {
      log(error)
    }
  },

  /** Restarts in the manner of the platform. */
  reStart() {
    if (config.platform === ReleasePlatform.APP) {
      lifeCycle.appReboot()
      return
    }
    try {
      callHost('restartMiniProgram')
    } catch {
      page.reload()
    }
  },
}
