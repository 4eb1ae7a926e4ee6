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
  expect([pool.give('unit', a), pool.give('unit', a), pool.give('ghost', a), pool.give('unit', b)]).toEqual([
    true,
    false,
    false,
    true,
  ])
  expect([pool.take('ghost', fresh).name, pool.take('unit', fresh)]).toEqual(['new', a])
  pool.give('unit', a)
  expect([pool.drain('unit'), pool.take('unit', fresh).name, pool.give('ghost', a)]).toEqual([[b, a], 'new', true])
})

test('music plays one track at a time and says how each ended', () => {
  const ends: string[] = []
  const play = (url: string) => sound.music(url, 0, complete => ends.push(`${url} ${complete}`))
  play('a')
  play('b')
  hand.sounds[1].end(true)
  play('c').stop()
  sound.stopMusic()
  expect(ends).toEqual(['a false', 'b true', 'c false'])
  sound.effect('hit')
  sound.effect('hit')
  sound.stopEffect('hit')
  expect(hand.sounds.map(({ url, state }) => `${url} ${state}`)).toEqual([
    'a stopped',
    'b playing',
    'c stopped',
    'hit stopped',
    'hit stopped',
  ])
})

test('stored values are texts, also where the store is full or closed', () => {
  storage.set('volume', 0)
  expect([storage.get('volume'), storage.get('none')]).toEqual(['0', null])
  vi.stubGlobal('document', {})
  const refuse = () => {
    throw new Error('full')
  }
  vi.stubGlobal('localStorage', { getItem: () => 'old', setItem: refuse })
  storage.set('volume', 5)
  expect(storage.get('volume')).toBe('5')
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse })
  expect([storage.get('volume'), storage.get('none')]).toEqual(['5', null])
  vi.unstubAllGlobals()
})

test('a described page records what is asked of it', () => {
  page.language = 'en'
  page.open('https://example.org/')
  expect([page.language, hand.pageCalls]).toEqual(['en', [['open', 'https://example.org/']]])
})
