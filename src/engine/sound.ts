import { loader } from './files/loader'
import { host, type Playing } from './host'

export type { Playing }

let track: { url: string; playing: Playing; done?: (complete: boolean) => void } | undefined
const effects = new Map<string, Set<Playing>>()

/** Music, one track at a time, and effects, which may overlap. A missing file is silent. */
export const sound = {
  /** Ends the running track and plays this one once; `done(false)`: it was stopped or cannot play. */
  music(url: string, fromSeconds = 0, done?: (complete: boolean) => void): Playing {
    sound.stopMusic()
    const own = { url, done, playing: undefined as unknown as Playing }
    track = own
    const end = (complete: boolean) => {
      if (track !== own) return
      track = undefined
      done?.(complete)
    }
    own.playing = host.play(loader.formatUrl(url), fromSeconds, end)
    return {
      pause: () => own.playing.pause(),
      resume: () => own.playing.resume(),
      stop: () => {
        own.playing.stop()
        end(false)
      },
    }
  },

  stopMusic() {
    const stopped = track
    track = undefined
    stopped?.playing.stop()
    stopped?.done?.(false)
  },

  /** Plays once; the same file may overlap itself. */
  effect(url: string) {
    const running = effects.get(url) ?? new Set()
    effects.set(url, running)
    const playing = host.play(loader.formatUrl(url), 0, () => running.delete(playing))
    running.add(playing)
  },

  stopEffect(url: string) {
    for (const playing of effects.get(url) ?? []) playing.stop()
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
