/*
 * Exercises object pools, sound, storage and page through the engine's index. Each test gets a new
 * `hand`, with which it moves time on and reads back the sounds and page calls that were recorded.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page, pool, sound, storage } from '.'
import { type Hand, startHeadless } from './headless'

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
})

test('an object waits in one pool, once, and the one that has waited longest comes first', () => {
  const [a, b] = [{ name: 'a' }, { name: 'b' }]
  const fresh = () => ({ name: 'new' })
  // `a` already waits under 'unit', so a second give is refused, under 'ghost' as well.
  expect([pool.give('unit', a), pool.give('unit', a), pool.give('ghost', a), pool.give('unit', b)]).toEqual([
    true,
    false,
    false,
    true,
  ])
  expect([pool.take('ghost', fresh).name, pool.take('unit', fresh)]).toEqual(['new', a])
  pool.give('unit', a)
  // `b` has waited since the first gives and `a` came back later, hence [b, a]. Draining also
  // forgets that they wait, so 'ghost' may now accept `a`.
  expect([pool.drain('unit'), pool.take('unit', fresh).name, pool.give('ghost', a)]).toEqual([[b, a], 'new', true])
})

test('one track plays at a time, and an effect that is asked for twice in one moment sounds once', () => {
  sound.music('a')
  sound.music('b')
  sound.effect('hit')
  sound.effect('hit')
  // 40 ms is past the 30 ms within which a repeat is dropped, so the third call sounds and two
  // hits are heard in all.
  hand.step(40)
  sound.effect('hit')
  const heard = () => hand.sounds.map(({ url, state }) => `${url} ${state}`)
  expect(heard()).toEqual(['a stopped', 'b playing', 'hit playing', 'hit playing'])
  sound.stopEffect('hit')
  sound.stopMusic()
  expect(heard()).toEqual(['a stopped', 'b stopped', 'hit stopped', 'hit stopped'])
})

test('an effect that comes again and again is softer than the first, each time differently', () => {
  // The effects begin at 0, 40, 80, 120 and 520 ms. Pauses under 300 ms give a random strength
  // from 0.3 to 0.6; the pause of 400 restores 1.
  for (const pause of [40, 40, 40, 400]) {
    sound.effect('hit')
    hand.step(pause)
  }
  sound.effect('hit')
  const [first, second, third, , last] = hand.sounds.map(({ strength }) => strength)
  expect([first, second < 0.61, third < 0.61, second === third, last]).toEqual([1, true, true, false, 1])
})

test('stored values are texts, also where the store is full or closed', () => {
  storage.set('volume', 0)
  expect([storage.get('volume'), storage.get('none')]).toEqual(['0', null])
  vi.stubGlobal('document', {})
  const refuse = () => {
    throw new Error('full')
  }
  vi.stubGlobal('localStorage', { getItem: () => 'old', setItem: refuse })
  // The write throws, yet the new value must be read back rather than the 'old' of the store.
  storage.set('volume', 5)
  expect(storage.get('volume')).toBe('5')
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse })
  expect([storage.get('volume'), storage.get('none')]).toEqual(['5', null])
  vi.unstubAllGlobals()
})

test('the page of a test can be set and records the calls to it', () => {
  page.language = 'en'
  page.open('https://example.org/')
  expect([page.language, hand.pageCalls]).toEqual(['en', [['open', 'https://example.org/']]])
})
