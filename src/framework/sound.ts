import { type Playing, sound as player } from '../engine'
import { config, ReleasePlatform, version } from './config'
import { getLocal, saveLocal } from './utils/storage'

/** An audio object of a mini-game host. */
interface HostAudio {
  play(): void
  stop(): void
  pause(): void
}

/** What a mini-game host offers for sound; the platform room sets it. */
interface HostSound {
  create(path: string, loop: boolean): HostAudio
}

const MUSIC_KEY = 'vesk_rider_music'
const SOUND_KEY = 'vesk_rider_sound'
/** A track begins with a moment of silence, which is skipped. */
const MUSIC_START_SECONDS = 0.1

const file = (name: string) => `${config.soundUrl}${name}.mp3${version.cacheRes}`
const isOn = (key: string) => (getLocal(key) ?? 'open') === 'open'
const store = (key: string, volume: number) => saveLocal(key, volume === 1 ? 'open' : 'close')

/** Background music, one track again and again, and short effects. Nothing that fails here reaches the caller. */
export const sound = {
  /** 1 on, 0 off; the settings panels flip them and then save. */
  musicVolume: 1,
  soundVolume: 1,
  isPlaying: false,
  /** The game is in the background. */
  isMuted: false,
  playingName: '',
  host: undefined as HostSound | undefined,
  musicChannel: undefined as Playing | undefined,
  /** Host audio objects by name, made once. */
  musicCacheList: new Map<string, HostAudio>(),
  soundCacheList: new Map<string, HostAudio>(),

  /** Starts or switches the music, in the background not before `unmute`; without a name the track starts again. */
  play(name?: string) {
    if (this.isPlaying && name === this.playingName) return
    attempt(() => this.musicCacheList.get(this.playingName)?.stop())
    player.stopMusic()
    if (this.musicVolume === 0) return
    this.musicChannel = undefined
    if (name) this.playingName = name
    this.isPlaying = !this.isMuted
    if (this.isMuted) return
    if (!this.playByHost(this.musicCacheList, this.playingName, true)) {
      this.musicChannel = player.music(file(this.playingName), MUSIC_START_SECONDS, isComplete =>
        this._onMusicComplete(isComplete),
      )
    }
  },

  /** Begins the track anew at its end. One that could not be played is tried again with the next scene. */
  _onMusicComplete(isComplete: boolean) {
    this.isPlaying = false
    if (isComplete) this.play(this.playingName)
  },

  playSound(name: string) {
    if (this.soundVolume === 0 || this.isMuted) return
    const restarts = config.platform === ReleasePlatform.QQ
    if (restarts && this.playByHost(this.soundCacheList, name, false)) return
    player.effect(file(name))
  },

  /** Stops one effect, or all of them. */
  stopSound(name?: string) {
    if (config.platform === ReleasePlatform.QQ) {
      const names = name ? [name] : [...this.soundCacheList.keys()]
      for (const key of names) attempt(() => this.soundCacheList.get(key)?.stop())
    } else if (name) player.stopEffect(file(name))
    else player.stopEffects()
  },

  button() {
    this.playSound('button')
  },

  /** To be called when the game goes to the background. */
  mute() {
    this.isMuted = true
    this.musicChannel?.pause()
    attempt(() => this.musicCacheList.get(this.playingName)?.pause())
  },

  unmute() {
    this.isMuted = false
    if (this.musicVolume === 0) return
    if (this.playingName && !this.isPlaying) return this.play(this.playingName)
    this.musicChannel?.resume()
    attempt(() => this.musicCacheList.get(this.playingName)?.play())
  },

  syncLocal() {
    this.musicVolume = isOn(MUSIC_KEY) ? 1 : 0
    this.soundVolume = isOn(SOUND_KEY) ? 1 : 0
  },

  saveMusic() {
    store(MUSIC_KEY, this.musicVolume)
    this.play()
  },

  saveSound() {
    store(SOUND_KEY, this.soundVolume)
  },

  playByHost(cache: Map<string, HostAudio>, name: string, loop: boolean): boolean {
    return attempt(() => {
      if (!this.host) return false
      const audio = cache.get(name) ?? this.host.create(file(name), loop)
      cache.set(name, audio)
      audio.stop()
      audio.play()
      return true
    })
  },
}

function attempt<T>(step: () => T): T | false {
  try {
    return step()
  } catch {
    return false
  }
}
