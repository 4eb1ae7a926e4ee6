import { accessSync, constants } from 'node:fs'
import { createRequire } from 'node:module'
import { delimiter, join } from 'node:path'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** Browsers whose usual places the library for browser tests knows on each system; the last is its own. */
const INSTALLED = ['chrome', 'msedge', 'chromium']

const isProgram = path => {
  try {
    accessSync(path ?? '', constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The first of these programs that is on the PATH. */
export function findProgram(...names) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders.flatMap(folder => names.map(name => join(folder, name))).find(isProgram)
}

function findInstalled() {
  // loaded only now: it is large, and the setup imports this file before it has installed the library
  const { registry } = createRequire(import.meta.url)('playwright-core/lib/coreBundle').registry
  return INSTALLED.map(name => registry.findExecutable(name).executablePath()).find(isProgram)
}

/** The browser that the environment variable CHROMIUM names, one on the PATH, or one at its usual place. */
export const findChromium = () => [process.env.CHROMIUM, findProgram(...NAMES)].find(isProgram) ?? findInstalled()
