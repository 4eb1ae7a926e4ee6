import { page } from '../engine'
import { config } from '../framework/config'

/** A phone shows nothing of what is logged: while logging is on, it gets a console above the game. */
export async function openConsole() {
  if (!config.log || !(page.isAndroid || page.isIOS)) return
  try {
    const { default: console } = await import('eruda')
    console.init()
  } catch {
    // the game starts without it, too
  }
}
