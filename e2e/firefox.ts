import { spawn } from 'node:child_process'
import { type Browser, firefox } from 'playwright-core'
import { findProgram } from '../tools/chromium.mjs'

const program = findProgram('firefox-esr', 'firefox')
const screen = findProgram('Xvfb')

/** Firefox draws only where there is a screen, or a virtual one. */
export const hasFirefox = !!program && !!screen

/** Starts the installed Firefox, in place of the changed one that the test library would download. */
export async function launchFirefox(): Promise<Browser> {
  const server = spawn(screen as string, ['-displayfd', '3', '-screen', '0', '800x1000x24'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  const display = await new Promise<string>((resolve, reject) => {
    server.stdio[3]?.once('data', number => resolve(`:${`${number}`.trim()}`))
    server.once('exit', () => reject(new Error('there is no screen for Firefox')))
  })
  const browser = await firefox.launch({
    channel: 'moz-firefox',
    executablePath: program,
    headless: false,
    env: { ...process.env, DISPLAY: display },
    firefoxUserPrefs: { 'webgl.force-enabled': true },
  })
  browser.once('disconnected', () => server.kill())
  skipColorScheme(browser)
  return browser
}

interface Session {
  send(command: string, parameters: unknown): Promise<unknown>
}

/** The library sets a colour scheme for each page, which the released Firefox refuses. The game has one look only. */
function skipColorScheme(browser: Browser) {
  const { _connection } = browser as unknown as {
    _connection: { toImpl(browser: Browser): { _browserSession: Session } }
  }
  const sessions: Session = Object.getPrototypeOf(_connection.toImpl(browser)._browserSession)
  const { send } = sessions
  sessions.send = function (command, parameters) {
    if (command === 'emulation.setMediaFeaturesOverride') return Promise.resolve({})
    return send.call(this, command, parameters)
  }
}
