import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

beforeAll(async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  await game.tap('NoticePanel/btn_close')
  await game.sees('MainScene')
  await game.until(async () => (await game.listen(0.5)) > 0.05, 'the music')
})

afterAll(() => game.close())

test('many sounds at once never ask more of the speaker than it can do', async () => {
  await game.page.evaluate(() => {
    const { Sound } = window
    for (const name of ['boom', 'hittower', 'battlestart', 'win', 'skill1', 'skill2', 'jzty']) Sound.playSound(name)
  })
  const most = await game.listen(2)
  expect(most).toBeGreaterThan(0.3)
  expect(most).toBeLessThan(1)
})

test('music that the system has stopped goes on with the next tap', async () => {
  await game.page.evaluate(async () => {
    const { context } = window.speaker as AnalyserNode
    if (context instanceof AudioContext) await context.suspend()
  })
  const state = () => game.page.evaluate(() => window.speaker?.context.state)
  expect(await state()).toBe('suspended')
  await game.tapBeside()
  await game.until(async () => (await state()) === 'running', 'the sound to come back')
  expect(await game.listen(2)).toBeGreaterThan(0.05)
})

test('a track begins anew at its end, and a missing one is asked for only once', async () => {
  // a short one
  await game.page.evaluate(() => window.Sound.play('teamup'))
  await game.listen(2)
  expect(await game.listen(2)).toBeGreaterThan(0.05)
  await game.page.evaluate(() => window.Sound.play('none'))
  await game.until(async () => (await game.listen(0.5)) < 0.001, 'the last track to end')
  expect(game.requests.filter(request => request.url().includes('none.mp3'))).toHaveLength(1)
})

test('the game starts without its sounds, whether they are damaged or the device has no mixer for them', async () => {
  const { page } = game
  const spoil = [
    () => {
      BaseAudioContext.prototype.decodeAudioData = (_: ArrayBuffer) => Promise.reject(new Error('damaged'))
    },
    () => {
      window.AudioContext = class {
        constructor() {
          throw new Error('no mixer')
        }
      } as unknown as typeof AudioContext
    },
  ]
  for (const change of spoil) {
    await page.addInitScript(change)
    await page.reload()
    await game.sees('MainScene')
  }
  expect(game.errors).toEqual([])
})
