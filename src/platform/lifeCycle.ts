import { page } from '../engine'
import { config, log, ReleasePlatform } from '../framework/config'
import { callHost } from './miniHost'
import { shell } from './shell'

/** Begins, ends and restarts the client. */
export const lifeCycle = {
  /** The game is held upright, either way up. */
  keepUpright() {
    try {
      shell().setScreenOrientation({ orientation: 'sensor_portrait' })
    } catch (error) {
      log(error)
    }
  },

  /** The client draws from now on. */
  appLaunched() {
    try {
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
