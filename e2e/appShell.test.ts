/*
 * Plays the built client in a page with the phone app's shell around it. The shell is an injected
 * script that notes its calls by name in window.calls and answers at once with success. The test
 * installs it, reloads, dismisses the notice by a tap and reads the notes back.
 */
import { expect, test } from 'vitest'
import { KNOWN_PLAYER, openGame } from './game'

/** Puts the shell of the phone app into the page. It does what it is asked for, and knows nothing of the page. */
function becomeShell() {
  if (!location.host) return
  const calls: string[] = []
  const note = (name: string) => (_?: object, answer?: (result: object) => void) => {
    calls.push(name)
    answer?.({ status: true })
  }
  const appShell = {
    ...{ systemType: 'android', systemVersion: '14', deviceId: 'a-phone', safeArea: { top: 24 } },
    ...{ winWidth: innerWidth, winHeight: innerHeight, frameName: 'game' },
    setScreenOrientation: note('setScreenOrientation'),
    closeLaunchView: note('closeLaunchView'),
    addEventListener() {},
    // Any operation of any module exists here: calling b of module a is noted as a.b.
    require: (id: string) => new Proxy({}, { get: (_, operation: string) => note(`${id}.${operation}`) }),
  }
  Object.assign(window, { appShell, calls })
  window.addEventListener('load', () => (window as unknown as { apiready(): void }).apiready())
}

test('in the shell of the phone app the player sees the game, and can tap it', async () => {
  const game = await openGame({ stored: KNOWN_PLAYER })
  const { page } = game
  try {
    await page.addInitScript(becomeShell)
    // openGame has already loaded the page, and an init script runs only in pages loaded after it
    // was added.
    await page.reload()
    await game.tap('NoticePanel/btn_close')
    await game.misses('NoticePanel')
    const calls = await page.evaluate(() => (window as unknown as { calls: string[] }).calls)
    expect([calls.filter(call => call === 'closeLaunchView'), game.errors]).toEqual([['closeLaunchView'], []])
  } finally {
    await game.close()
  }
})
