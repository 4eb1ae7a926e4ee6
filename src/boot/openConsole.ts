import { page } from '../engine'
import { config } from '../framework/config'

/** Opens a console above the game while logging is on, since a phone has no other place to show the log. */
export async function openConsole() {
  if (!config.log || !(page.isAndroid || page.isIOS)) return
  try {
    const { default: console } = await import('eruda')
    console.init()
  } catch {
    // the game starts without it, too
  }
}
