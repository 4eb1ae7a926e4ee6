import { beforeEach, expect, test } from 'vitest'
import { storage } from '../engine'
import { startHeadless } from '../engine/headless'
import { sound } from './sound'

let hand: ReturnType<typeof startHeadless>
const playing = () =>
  hand.sounds.filter(({ state }) => state === 'playing').map(({ url }) => url.replace(/^sound\/(\w+)\.mp3.*/, '$1'))

beforeEach(() => {
  hand = startHeadless()
  Object.assign(sound, { isPlaying: false, playingName: '', musicChannel: undefined })
  sound.syncLocal()
})

test('one track plays in a loop and gives way to the next', () => {
  sound.play('main')
  sound.play('main')
  expect(playing()).toEqual(['main'])
  hand.sounds[0].end(true)
  expect(playing()).toEqual(['main', 'main'])
  sound.play('fight')
  expect(playing().at(-1)).toBe('fight')
  expect(hand.sounds[1].state).toBe('stopped')
})

test('both settings are kept, and music that was off starts again with them', () => {
  sound.play('main')
  sound.musicVolume = 0
  sound.soundVolume = 0
  sound.saveMusic()
  sound.saveSound()
  sound.button()
  expect(playing()).toEqual([])
  expect([storage.get('vesk_rider_music'), storage.get('vesk_rider_sound')]).toEqual(['close', 'close'])
  sound.musicVolume = 1
  sound.saveMusic()
  expect(playing()).toEqual(['main'])
  sound.syncLocal()
  expect([sound.musicVolume, sound.soundVolume]).toEqual([1, 0])
})
