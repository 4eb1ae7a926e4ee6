import { Howl, Howler } from 'howler'
import type { Playing } from './host'

const effects = new Map<string, Howl>()
const tracks = new Map<string, Howl>()

/** Longer than any track: a loop ends where its file ends. */
const WHOLE_TRACK_MS = 3_600_000

/**
 * Level in dB above which the sum of all sounds is compressed. Many sounds at once are more than a speaker can give,
 * which is heard as crackling.
 */
const LIMIT = -8

let isLimited = false

/** Adds the limiter with the first sound, since the library makes its mixer only then. */
function limit() {
  const { ctx, masterGain } = Howler
  if (isLimited || !masterGain) return
  isLimited = true
  const limiter = new DynamicsCompressorNode(ctx, { threshold: LIMIT, knee: 0, ratio: 20, attack: 0.001, release: 0.1 })
  // undoes what the browser adds after compressing: 0.6 of what a sound at 0 dB has lost
  const gain = new GainNode(ctx, { gain: 10 ** ((0.6 * (LIMIT - LIMIT / 20)) / 20) })
  masterGain.disconnect()
  masterGain.connect(limiter).connect(gain).connect(ctx.destination)
}

function soundOf(sounds: typeof effects, url: string, options?: Partial<ConstructorParameters<typeof Howl>[0]>): Howl {
  const sound = sounds.get(url) ?? new Howl({ src: url, format: 'mp3', ...options })
  sounds.set(url, sound)
  limit()
  return sound
}

/** `url` is the address under which the file is known, `place` is where the browser finds it. */
export const loadSound = (place: string, url: string) =>
  new Promise<true>((resolve, reject) => {
    const sound = soundOf(effects, url, { src: place })
    if (sound.state() === 'loaded') return resolve(true)
    sound.once('load', () => resolve(true))
    sound.once('loaderror', () => {
      // a sound that has failed emits no more events, so the next attempt needs a new one
      effects.delete(url)
      reject(new Error(url))
    })
  })

/** Plays a file once. `end` is called when it is over, unless it is stopped before. */
export function playSound(url: string, end: () => void): Playing {
  const sound = soundOf(effects, url)
  const id = sound.play()
  const over = () => {
    forget()
    end()
  }
  const fail = () => {
    effects.delete(url)
    over()
  }
  // the sound is kept for the next time and would gather the listeners of every time
  const forget = () => {
    sound.off('end', over, id)
    sound.off('stop', forget, id)
    sound.off('playerror', fail, id)
    sound.off('loaderror', fail)
  }
  sound.on('end', over, id)
  sound.on('stop', forget, id)
  sound.on('playerror', fail, id)
  sound.on('loaderror', fail)
  return controls(sound, id)
}

/** Plays a file again and again without a gap, each time from `fromSeconds` on. */
export function loopSound(url: string, fromSeconds: number): Playing {
  const sound = soundOf(tracks, url, { sprite: { track: [fromSeconds * 1000, WHOLE_TRACK_MS, true] } })
  // a sound that has failed emits no more events, so the next attempt needs a new one
  sound.once('loaderror', () => tracks.delete(url))
  return controls(sound, sound.play('track'))
}

const controls = (sound: Howl, id: number): Playing => ({
  pause: () => sound.pause(id),
  resume: () => sound.play(id),
  stop: () => sound.stop(id),
})
