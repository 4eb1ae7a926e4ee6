import { loader } from './files/loader'
import { host, type Playing } from './host'
import { clock } from './time/clock'

export type { Playing }

/** An effect is not started again within this time, since two at once would only be louder. */
const SAME_MOMENT_MS = 30

/**
 * An effect that begins again within this time is softer, by chance, since no two blows are alike. Otherwise those of a
 * fight would drown music and skills.
 */
const AGAIN_MS = 300
const softer = () => 0.3 + 0.3 * Math.random()

let track: Playing | undefined

interface Effect {
  begun: number
  running: Set<Playing>
}
const effects = new Map<string, Effect>()

/** Music, one track at a time, and effects, which may overlap. A missing file is silent. */
export const sound = {
  /** Ends the running track and plays this one once. `end` is called when it is over or cannot be played. */
  music(url: string, fromSeconds = 0, end: (isComplete: boolean) => void = () => {}): Playing {
    sound.stopMusic()
    track = host.play(loader.placeOf(url), end, fromSeconds)
    return track
  },

  stopMusic() {
    track?.stop()
    track = undefined
  },

  /** Plays once; the same file may overlap itself. */
  effect(url: string) {
    const effect = effects.get(url) ?? { begun: Number.NEGATIVE_INFINITY, running: new Set() }
    const pause = clock.now - effect.begun
    if (pause < SAME_MOMENT_MS) return
    effects.set(url, effect)
    effect.begun = clock.now
    const { running } = effect
    const playing = host.play(loader.placeOf(url), () => running.delete(playing), 0, pause < AGAIN_MS ? softer() : 1)
    running.add(playing)
  },

  stopEffect(url: string) {
    for (const playing of effects.get(url)?.running ?? []) playing.stop()
    effects.delete(url)
  },

  stopEffects() {
    for (const url of [...effects.keys()]) sound.stopEffect(url)
  },
}

export function resetSound() {
  track = undefined
  effects.clear()
}
