import { Howl, Howler } from 'howler'
import type { Playing } from './host'

const sounds = new Map<string, Howl>()

/**
 * Level in dB above which the sum of all sounds is compressed. Many sounds at once are more than a speaker can give,
 * which is heard as crackling.
 */
const LIMIT = -8

/** ms in which a sound fades when it is stopped. Without that it would end with a click. */
const FADE = 30

/** ms of silence after which the output rests. It takes power while it runs, and a moment to begin again. */
const REST = 10_000

/** What is being played, or waits until the device allows it. */
const audible = new Map<number, Howl>()
/** What waits until the output runs: what was being played when the page was put away, or began while it rested. */
const held = new Set<number>()

let isMixed = false
let silence: ReturnType<typeof setTimeout> | undefined

/** Completes the mixer with the first sound, since the library makes it only then. */
function mix() {
  const { ctx, masterGain } = Howler
  if (isMixed || !masterGain) return
  isMixed = true
  followSounds(ctx)
  if ('DynamicsCompressorNode' in globalThis) limit(ctx, masterGain)
}

/** Starts the output if there is something to hear. */
function wake() {
  if (!audible.size || document.hidden) return
  clearTimeout(silence)
  Howler.ctx.resume().then(goOn, () => {})
}

/** Plays on what was held. The library must not be asked before the output runs: it may wait for that in vain. */
function goOn() {
  if (document.hidden) return
  for (const id of held) audible.get(id)?.play(id)
  held.clear()
}

/** Stops the output if there is nothing to hear. */
function rest() {
  clearTimeout(silence)
  const stop = () => Howler.ctx.suspend().catch(() => {})
  if (document.hidden) stop()
  else if (!audible.size) silence = setTimeout(stop, REST)
}

function begins(id: number, sound: Howl) {
  audible.set(id, sound)
  if (!isMixed) return
  if (Howler.ctx.state !== 'running' && !document.hidden) hold(id, sound)
  wake()
}

function ends(id: number) {
  audible.delete(id)
  if (isMixed) rest()
}

/** Holds a sound until the output runs. The library would take it for over after its time. */
function hold(id: number, sound: Howl) {
  if (!sound.playing(id)) return
  sound.pause(id)
  held.add(id)
}

function putAway() {
  for (const [id, sound] of audible) hold(id, sound)
  rest()
}

/** The library would rest only after the end of a sound, not when one is stopped or the page is put away. */
function followSounds(context: AudioContext) {
  Howler.autoSuspend = false
  document.addEventListener('visibilitychange', () => (document.hidden ? putAway() : wake()))
  // the system stops all sound for a call or when headphones are unplugged, and may leave it so
  document.addEventListener('pointerup', wake)
  // the first tap starts the output, whether or not there is anything to hear
  context.onstatechange = () => context.state === 'running' && rest()
}

function limit(context: AudioContext, output: GainNode) {
  const settings = { threshold: LIMIT, knee: 0, ratio: 20, attack: 0.001, release: 0.1 }
  const limiter = new DynamicsCompressorNode(context, settings)
  // undoes what the browser adds after compressing: 0.6 of what a sound at 0 dB has lost
  const gain = new GainNode(context, { gain: 10 ** ((0.6 * (LIMIT - LIMIT / 20)) / 20) })
  output.disconnect()
  output.connect(limiter).connect(gain).connect(context.destination)
}

function soundOf(url: string, place = url): Howl {
  // a sound that has failed emits no more events, so the next attempt needs a new one
  const discard = () => void sounds.delete(url)
  const options = { format: 'mp3', preload: false, onloaderror: discard, onplayerror: discard }
  const sound = sounds.get(url) ?? new Howl({ src: place, ...options })
  sounds.set(url, sound)
  mix()
  return sound
}

/** To be called once somebody listens to the sound, since it fails at once on a device without any. */
const fetchOnce = (sound: Howl) => sound.state() === 'unloaded' && sound.load()

/** No sound holds up the game for longer. */
const PATIENCE = 5000

/** `url` is the address under which the file is known, `place` is where the browser finds it. */
export const loadSound = (place: string, url: string) =>
  new Promise<true>((resolve, reject) => {
    const sound = soundOf(url, place)
    if (sound.state() === 'loaded') return resolve(true)
    if (!Howler.masterGain) {
      // without a mixer the library plays a file from its address, if at all, and can load nothing before a tap
      sounds.delete(url)
      return resolve(true)
    }
    sound.once('load', () => resolve(true))
    // the library calls the latest listener first, but the next attempt needs `discard` to have run
    sound.once('loaderror', () => setTimeout(reject, 0, new Error(url)))
    setTimeout(resolve, PATIENCE, true)
    fetchOnce(sound)
  })

/** Plays a file once. `end` is called when it is over or cannot be played, unless it is stopped before. */
export function playSound(url: string, end: (isComplete: boolean) => void, fromSeconds = 0, strength = 1): Playing {
  const sound = soundOf(url)
  const id = sound.play()
  sound.volume(strength, id)
  if (fromSeconds) sound.seek(fromSeconds, id)
  const over = () => {
    forget()
    end(true)
  }
  const fail = () => {
    forget()
    end(false)
  }
  // the sound is kept for the next time and would gather the listeners of every time
  const forget = () => {
    ends(id)
    sound.off('end', over, id)
    sound.off('playerror', fail, id)
    sound.off('loaderror', fail)
  }
  sound.on('end', over, id)
  sound.on('playerror', fail, id)
  sound.on('loaderror', fail)
  fetchOnce(sound)
  begins(id, sound)
  return {
    pause() {
      sound.pause(id)
      ends(id)
    },
    resume() {
      sound.play(id)
      begins(id, sound)
    },
    stop() {
      forget()
      const stop = () => sound.stop(id)
      if (sound.playing(id)) sound.once('fade', stop, id).fade(strength, 0, FADE, id)
      else stop()
    },
  }
}
