/** Samples a second. */
export const RATE = 24_000

/** A note by its name, as F#4, or by its frequency. */
type Pitch = string | number
export type Voice = keyof typeof VOICES
/** A sound in a mix. A pair of pitches glides from one to the other. */
export type Tone = [voice: Voice, at: number, seconds: number, pitch: Pitch | [from: Pitch, to: Pitch], loud?: number]

const SEMITONES: Record<string, number> = { C: -9, D: -7, E: -5, F: -4, G: -2, A: 0, B: 2 }
function frequency(pitch: Pitch): number {
  if (typeof pitch === 'number') return pitch
  const [, letter, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(pitch) ?? []
  if (!letter) throw new Error(`${pitch} is no note`)
  return 440 * 2 ** ((SEMITONES[letter] + (sharp ? 1 : 0)) / 12 + Number(octave) - 4)
}

const TURN = Math.PI * 2
/** Overtones of a string: they fade the faster the higher they are. */
const string = (phase: number, t: number, bright: number) => {
  let sum = 0
  for (let k = 1; k <= 8; k++) sum += (Math.sin(phase * k) / k ** 1.3) * Math.exp(-t * k * bright)
  return sum
}
/** The stroke of a stick on a skin. */
const stroke = (phase: number) =>
  0.7 * Math.sin(phase * 4.1) + 0.5 * Math.sin(phase * 5.9) + 0.4 * Math.sin(phase * 7.3) + 0.3 * Math.sin(phase * 9)

/**
 * `wave` gives the amplitude at a phase, `t` seconds after the start. `attack` is the time in seconds until the full
 * volume, `decay` tells how fast the sound fades. `breath` is the strength of the noise with which a tone begins, and
 * `sway` the share of pitch and strength by which a long one swings.
 */
interface Instrument {
  attack: number
  decay: number
  wave: (phase: number, t: number) => number
  breath?: number
  sway?: { pitch: number; strength: number }
}
const VOICES = {
  /** A plucked string. */
  pluck: { attack: 0.004, decay: 1.4, wave: (phase, t) => string(phase, t, 1.6) },
  /** A small bell. */
  bell: {
    attack: 0.002,
    decay: 3,
    wave: (phase, t) =>
      Math.sin(phase + 1.6 * Math.exp(-t * 7) * Math.sin(phase * 3.5)) + 0.25 * Math.sin(phase * 2) * Math.exp(-t * 3),
  },
  /** A wooden flute. */
  flute: {
    attack: 0.07,
    decay: 0.4,
    wave: phase => Math.sin(phase) + 0.22 * Math.sin(phase * 2) + 0.07 * Math.sin(phase * 3),
    breath: 0.7,
    sway: { pitch: 0.008, strength: 0.14 },
  },
  /** A horn from afar. */
  horn: {
    attack: 0.05,
    decay: 0.7,
    wave: (phase, t) => {
      const open = Math.min(1, t * 6)
      return (
        Math.sin(phase) + open * (0.5 * Math.sin(phase * 2) + 0.3 * Math.sin(phase * 3) + 0.14 * Math.sin(phase * 4))
      )
    },
  },
  /** Many soft strings. */
  pad: {
    attack: 0.7,
    decay: 0.1,
    wave: phase =>
      Math.sin(phase) + Math.sin(phase * 1.004 + 1) + 0.3 * Math.sin(phase * 2.003) + 0.1 * Math.sin(phase * 3),
  },
  bass: { attack: 0.02, decay: 0.9, wave: phase => Math.sin(phase) + 0.25 * Math.sin(phase * 2) },
  /** A drum: its pitch falls as the skin comes to rest. Of the lower tones a phone plays nothing, but of the stroke. */
  drum: {
    attack: 0.002,
    decay: 6,
    wave: (phase, t) => Math.sin(phase) + 0.3 * Math.sin(phase * 1.6) + stroke(phase) * Math.exp(-t * 38),
  },
  /** A dry wooden tick. */
  wood: { attack: 0.001, decay: 9, wave: phase => Math.sin(phase) + 0.5 * Math.sin(phase * 2.7) },
  /** A vowel, for murmured words. */
  talk: {
    attack: 0.018,
    decay: 1.2,
    wave: phase =>
      Math.sin(phase) + 0.55 * Math.sin(phase * 2) + 0.4 * Math.sin(phase * 4) + 0.12 * Math.sin(phase * 5),
  },
  /** Wind, paper, dust: noise around a pitch. */
  air: { attack: 0.01, decay: 2.5, wave: () => 0 },
  /** Surf: noise that comes and goes slowly. */
  surf: { attack: 3, decay: 0, wave: () => 0 },
} satisfies Record<string, Instrument>

/** Times a second that a long tone sways. */
const SWAY = 3

function play(voice: Voice, seconds: number, from: number, to: number): Float32Array {
  const { attack, decay, wave, breath = 0, sway }: Instrument = VOICES[voice]
  const samples = new Float32Array(Math.round(seconds * RATE))
  const noisy = voice === 'air' || voice === 'surf'
  const release = voice === 'surf' ? 3 : Math.min(voice === 'pad' ? 0.8 : 0.3, seconds * 0.3)
  let phase = 0
  let seed = 12345
  let low = 0
  let band = 0
  for (let i = 0; i < samples.length; i++) {
    const t = i / RATE
    const share = t / seconds
    const pitch = voice === 'drum' ? from * 0.5 ** Math.min(1, share * 4) : from * (to / from) ** share
    // a player begins to sway only when a tone stands
    const swing = sway ? Math.sin(TURN * SWAY * t) * Math.min(1, Math.max(0, t - 0.25) * 2) : 0
    phase += (TURN * pitch * (1 + swing * (sway?.pitch ?? 0))) / RATE
    let value = wave(phase, t) * (1 + swing * (sway?.strength ?? 0))
    if (noisy || breath) {
      seed = (seed * 16807) % 2147483647
      const width = Math.min(1, (TURN * pitch) / RATE)
      low += width * band
      band += width * (seed / 1073741823.5 - 1 - low - band * 0.7)
      value += band * (noisy ? 1.6 : breath * Math.exp(-t * 14))
    }
    const shape = Math.min(1, t / attack) * Math.exp(-decay * t) * Math.min(1, (seconds - t) / release)
    samples[i] = value * shape
  }
  return samples
}

/** Lengths in seconds of the ways that sound takes through the hall, and of those that blur its echoes. */
const WAYS = [0.0253, 0.0291, 0.0327, 0.0361, 0.0399, 0.0437]
const BLURS = [0.0131, 0.0053, 0.0019]
/** Seconds until the hall is silent again. */
const FADES = 1.5

/** Adds the sound of a hall: echoes that repeat and fade, each a little duller, until none can be told from the next. */
function hall(samples: Float32Array, amount: number): Float32Array {
  let wet = new Float32Array(samples.length)
  for (const delay of WAYS) {
    const line = new Float32Array(Math.round(delay * RATE))
    const kept = 0.001 ** (delay / FADES)
    let dull = 0
    for (let i = 0; i < samples.length; i++) {
      const place = i % line.length
      const echo = line[place]
      dull += 0.6 * (echo - dull)
      line[place] = samples[i] + dull * kept
      wet[i] += echo / WAYS.length
    }
  }
  for (const delay of BLURS) wet = blur(wet, Math.round(delay * RATE))
  return samples.map((value, i) => value + wet[i] * amount)
}

/** Spreads each sound over the time after it and leaves all pitches as strong as they are. */
function blur(samples: Float32Array, delay: number) {
  const line = new Float32Array(delay)
  return samples.map((value, i) => {
    const before = line[i % delay]
    const now = value + before * 0.6
    line[i % delay] = now
    return before - now * 0.6
  })
}

/** Mixes the tones. `room` is the share of the hall's sound, which has `tail` seconds to fade at the end. */
function sum(tones: Tone[], room: number, tail: number): Float32Array {
  const length = Math.max(...tones.map(([, at, seconds]) => at + seconds)) + tail
  const all = new Float32Array(Math.round(length * RATE))
  const played = new Map<string, Float32Array>()
  for (const [voice, at, seconds, pitch, loud = 1] of tones) {
    const [from, to] = (Array.isArray(pitch) ? pitch : [pitch, pitch]).map(frequency)
    const key = `${voice} ${seconds} ${from} ${to}`
    const samples = played.get(key) ?? play(voice, seconds, from, to)
    played.set(key, samples)
    const start = Math.round(at * RATE)
    for (let i = 0; i < samples.length; i++) all[start + i] += samples[i] * loud
  }
  return hall(all, room)
}

/** Weakens everything below a frequency, by 12 dB for each octave. */
function highPass(samples: Float32Array, edge: number): Float32Array {
  const turn = (TURN * edge) / RATE
  const width = Math.sin(turn) / Math.SQRT2
  const edgeGain = (1 + Math.cos(turn)) / 2
  const [now, before, earlier] = [1 + width, -2 * Math.cos(turn), 1 - width]
  const passed = new Float32Array(samples.length)
  for (let i = 0; i < samples.length; i++) {
    const [x1 = 0, x2 = 0] = [samples[i - 1], samples[i - 2]]
    const [y1 = 0, y2 = 0] = [passed[i - 1], passed[i - 2]]
    passed[i] = (edgeGain * (samples[i] - 2 * x1 + x2) - before * y1 - earlier * y2) / now
  }
  return passed
}

/** Frequency below which the speaker of a phone plays next to nothing. */
const SPEAKER_EDGE = 300
/** Number of samples over which the ear judges how loud a sound is. */
const MOMENT = 0.4 * RATE

/** Loudness in dB of the loudest moment on a phone. 0 would be the highest amplitude of the file without a pause. */
export function loudness(samples: Float32Array): number {
  const heard = highPass(samples, SPEAKER_EDGE)
  let energy = 0
  let most = 0
  for (let i = 0; i < heard.length; i++) {
    energy += heard[i] ** 2 - (heard[i - MOMENT] ?? 0) ** 2
    most = Math.max(most, energy)
  }
  return 10 * Math.log10(most / MOMENT)
}

/** Changes the volume so that the samples have this loudness. */
function level(samples: Float32Array, decibels: number): Float32Array {
  const gain = 10 ** ((decibels - loudness(samples)) / 20)
  return samples.map(value => value * gain)
}

const FADE = 0.05 * RATE
/** Loudness of an effect that sets none. */
const COMMON = -21
export function mix(tones: Tone[], { loud = COMMON, room = 0.25, tail = 0.4 } = {}): Float32Array {
  const samples = sum(tones, room, tail)
  return level(samples, loud).map((value, i) => value * Math.min(1, (samples.length - i) / FADE))
}

/** Half the number of samples from which a thinned one is made. */
const REACH = 24
/** Share of the highest tone which is left whole, so that none above it comes back as a lower one. */
const CLEAR = 0.92

/** The same sound at fewer samples a second, for music, which has no high tones. */
export function thin(samples: Float32Array, rate: number): Float32Array {
  const step = RATE / rate
  const edge = CLEAR / step
  return Float32Array.from({ length: Math.round(samples.length / step) }, (_, n) => {
    const middle = n * step
    let sum = 0
    for (let i = Math.ceil(middle) - REACH; i < middle + REACH; i++) {
      const x = Math.PI * (i - middle)
      const wave = x ? Math.sin(x * edge) / x : edge
      sum += (samples[i] ?? 0) * wave * (0.5 + 0.5 * Math.cos(x / REACH))
    }
    return sum
  })
}
