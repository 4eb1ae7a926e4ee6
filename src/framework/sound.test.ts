/*
 * Checks the music and effects of `sound` against the headless engine, which lists each sound it
 * was given with its state. Since `sound` is one shared object, its state is reset before each
 * test, and the platform, host and caches after it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { storage } from '../engine'
import { startHeadless } from '../engine/headless'
import { config, ReleasePlatform } from './config'
import { sound } from './sound'

let hand: ReturnType<typeof startHeadless>
/**
 * Bare names in the order they were started, without folder, ending and cache suffix.
 */
const playing = () =>
  hand.sounds.filter(({ state }) => state === 'playing').map(({ url }) => url.replace(/^sound\/(\w+)\.mp3.*/, '$1'))

beforeEach(() => {
  hand = startHeadless()
  Object.assign(sound, { isPlaying: false, isMuted: false, playingName: '', musicChannel: undefined })
  // Takes both volumes from storage, where a missing entry counts as on.
  sound.syncLocal()
})

afterEach(() => {
  config.platform = ReleasePlatform.APP
  sound.host = undefined
  // `play`, `mute` and `unmute` use cached host objects even when no host is set.
  sound.musicCacheList.clear()
  sound.soundCacheList.clear()
})

test('one track plays and gives way to the next', () => {
  sound.play('main')
  sound.play('main')
  expect(playing()).toEqual(['main'])
  sound.play('fight')
  expect(playing()).toEqual(['fight'])
})

test('a track begins anew at its end; one that cannot be played waits until it is asked for again', () => {
  sound.play('main')
  hand.sounds[0].end()
  expect(hand.sounds).toHaveLength(2)
  // A failed end only clears `isPlaying`, so nothing restarts by itself, yet the same name is
  // accepted again.
  hand.sounds[1].end(false)
  expect(hand.sounds).toHaveLength(2)
  sound.play('main')
  expect(hand.sounds).toHaveLength(3)
})

test('in the background nothing begins; a track that is asked for there is heard afterwards', () => {
  sound.play('main')
  sound.mute()
  // An effect asked for in the background is dropped, not put off, unlike a track, whose name is
  // kept for `unmute`.
  sound.button()
  expect(playing()).toEqual([])
  sound.unmute()
  expect(playing()).toEqual(['main'])
  sound.mute()
  sound.play('fight')
  expect(playing()).toEqual([])
  sound.unmute()
  sound.button()
  expect(playing()).toEqual(['fight', 'button'])
})

test('both volumes are stored, and music starts again when it is switched on', () => {
  sound.play('main')
  sound.musicVolume = 0
  sound.soundVolume = 0
  sound.saveMusic()
  sound.saveSound()
  sound.button()
  expect(playing()).toEqual([])
  expect([storage.get('vesk_rider_music'), storage.get('vesk_rider_sound')]).toEqual(['close', 'close'])
  sound.musicVolume = 1
  // Saving calls `play` without a name, which passes the check for a running track and starts the
  // remembered 'main'.
  sound.saveMusic()
  expect(playing()).toEqual(['main'])
  sound.syncLocal()
  expect([sound.musicVolume, sound.soundVolume]).toEqual([1, 0])
})

test('a mini-game host plays the sounds, and the engine does when the host fails', () => {
  const heard: string[] = []
  let broken = false
  // `broken` is read at each call, so audio objects already cached begin to fail as well.
  const call = (what: string) => () => {
    if (broken) throw new Error('the host is busy')
    heard.push(what)
  }
  config.platform = ReleasePlatform.QQ
  sound.host = {
    create: path => {
      const name = path.replace(/^sound\/(\w+)\.mp3.*/, '$1')
      return { play: call(`play ${name}`), stop: call(`stop ${name}`), pause: call(`pause ${name}`) }
    },
  }
  sound.play('main')
  heard.length = 0
  sound.button()
  sound.button()
  sound.play('fight')
  // Each start is preceded by a stop, so a repeated effect begins anew; 'stop main' comes from the
  // change of track.
  expect(heard).toEqual([
    'stop button',
    'play button',
    'stop button',
    'play button',
    'stop main',
    'stop fight',
    'play fight',
  ])
  expect(playing()).toEqual([])

  broken = true
  sound.play('main')
  sound.button()
  // On QQ this reaches only the host's cached effects, so the button sound that the engine took
  // over goes on.
  sound.stopSound()
  expect(playing()).toEqual(['main', 'button'])
  sound.musicVolume = 0
  // With the volume at 0, `play` stops the engine's music and returns before starting any.
  sound.play()
  expect(playing()).toEqual(['button'])
})
