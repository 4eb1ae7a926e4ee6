/*
 * Listens to what the game really puts out and watches the state of its audio output. All tests
 * share one game, opened once with its music already playing, so each has to leave the sound in a
 * state the next can start from. Measured loudness tells whether something is heard, while the
 * state of the context tells whether the output runs or rests. The last test spoils the page for
 * good and therefore has to stay last.
 */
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
  // The lower bound shows that the sounds were really played together; from 1 on, the output would
  // be cut off.
  expect(most).toBeGreaterThan(0.3)
  expect(most).toBeLessThan(1)
})

const state = () => game.page.evaluate(() => window.speaker?.context.state)

async function hearsMusicAgain() {
  await game.until(async () => (await state()) === 'running', 'the output to start')
  // until then the speaker still holds what came before
  await game.page.waitForTimeout(1000)
  await game.until(async () => (await game.listen(0.5)) > 0.05, 'the music to come back')
}

/** Puts the page away or brings it back, as a phone does for another app. */
const putAway = (hidden: boolean) =>
  game.page.evaluate(hidden => {
    // The browser's own value can't be assigned, so a property on the document itself hides it. It
    // has to be configurable, or the second call, which brings the page back, would throw. Setting
    // it fires nothing, hence the event by hand.
    Object.defineProperty(document, 'hidden', { configurable: true, value: hidden })
    document.dispatchEvent(new Event('visibilitychange'))
  }, hidden)

test('the output rests while the page is put away, whatever happens in the game, and the music goes on later', async () => {
  // a short track, which would be over meanwhile
  const track = await game.page.evaluateHandle(() => {
    window.Sound.play('teamup')
    return window.Sound.musicChannel
  })
  await game.until(async () => (await game.listen(0.2)) > 0.05, 'the track')
  await putAway(true)
  await game.until(async () => (await state()) === 'suspended', 'the output to rest')
  await game.page.evaluate(() => window.Sound.playSound('win'))
  await game.page.waitForTimeout(4000)
  expect(await state()).toBe('suspended')
  // Still the same channel after four seconds, longer than the track lasts: it has paused with the
  // output and not run out.
  expect(await track.evaluate(track => track === window.Sound.musicChannel)).toBe(true)
  await putAway(false)
  await game.until(() => track.evaluate(track => track !== window.Sound.musicChannel), 'the track to end')
  await game.page.evaluate(() => window.Sound.play('main'))
  await hearsMusicAgain()
})

test('music that the system has stopped goes on with the next tap', async () => {
  await game.page.evaluate(async () => {
    const { context } = window.speaker as AnalyserNode
    // The type of a node's context has no suspend; the check narrows it to the one that does.
    if (context instanceof AudioContext) await context.suspend()
  })
  expect(await state()).toBe('suspended')
  await game.tapBeside()
  await hearsMusicAgain()
})

test('with all sound off the output rests, whatever the player taps, and the next sound is heard', async () => {
  const turn = (volume: number) =>
    game.page.evaluate(volume => {
      Object.assign(window.Sound, { musicVolume: volume, soundVolume: volume })
      window.Sound.saveMusic()
    }, volume)
  await turn(0)
  await game.until(async () => (await state()) === 'suspended', 'the output to rest')
  await game.tapBeside()
  // That nothing happens can't be waited for, so a wrong start gets half a second to show itself.
  await game.page.waitForTimeout(500)
  expect(await state()).toBe('suspended')
  await game.page.evaluate(() => {
    const { resume } = AudioContext.prototype
    // that of a phone takes a moment to begin, longer than this sound lasts
    AudioContext.prototype.resume = async function () {
      await new Promise(next => setTimeout(next, 500))
      // The real method is called on the same context after the delay. The replacement stays in
      // the page until its next reload, so the music below returns through it as well.
      await resume.call(this)
    }
    window.Sound.soundVolume = 1
    window.Sound.playSound('button')
  })
  expect(await game.listen(2)).toBeGreaterThan(0.05)
  await turn(1)
  await hearsMusicAgain()
})

test('a track begins anew at its end, and a missing one is asked for only once', async () => {
  // a short one
  await game.page.evaluate(() => window.Sound.play('teamup'))
  // The first two seconds outlast the track, so what is heard in the next two comes from its
  // repetition.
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
  // Init scripts add up and run at each load: the second round has both the failing decoder and
  // the missing mixer.
  for (const change of spoil) {
    await page.addInitScript(change)
    await page.reload()
    await game.sees('MainScene')
  }
  expect(game.errors).toEqual([])
})
