/*
 * Describes the short sounds as data: each entry of the table is a list of tones plus settings for
 * loudness and echo, and nothing is computed as audio here. Small helpers turn strings of note
 * names into timed tones, with times in seconds from the start of the sound. The murmured lines
 * are worked out by a loop that runs when the module loads, so the table is complete before
 * `index.ts` builds its own list from it. There the key becomes the name of the sound file, and
 * the tones go to `mix`, which renders them.
 */
import type { Tone } from './synth'

/** Plays notes one after the other. */
const run = (voice: Tone[0], notes: string, step: number, seconds: number, loud = 1, at = 0): Tone[] =>
  notes.split(' ').map((note, i) => [voice, at + i * step, seconds, note, loud])
/**
 * The notes start 12 ms apart, so they are heard as one stroke and not as a tune: `A5 D6 F#6` at
 * 0.28 starts at 0.28, 0.292 and 0.304. Each rings for the full `seconds` from its own start, so
 * the last one also ends last.
 */
const chord = (voice: Tone[0], notes: string, at: number, seconds: number, loud = 0.6): Tone[] =>
  run(voice, notes, 0.012, seconds, loud, at)
/** The rustle of a card or a sheet of paper. */
const paper = (at: number, loud = 0.7): Tone => ['air', at, 0.09, [2600, 5200], loud]
/**
 * Only the times vary, which lets the caller shape the rhythm. The turntable passes 0.05i +
 * 0.0045i², so its gaps grow from about 0.05 to 0.2 seconds and the wheel seems to slow down. Its
 * last tick, at 2.15, comes before the bell at 2.35.
 */
const ticks = (times: number[]): Tone[] => times.map(at => ['wood', at, 0.06, 1500, 0.8])

/**
 * `index.ts` takes `tones` out and hands all other fields to `mix` as its options, so their names
 * must match the options there. A field that is left out gets the default of `mix`.
 */
interface Effect {
  /**
   * Needs at least one tone, since the length of the sound is taken from the tone that ends last.
   * Their order does not matter, and they may overlap.
   */
  tones: Tone[]
  /** Loudness in dB. */
  loud?: number
  /**
   * Share of the hall's echo that is added to the dry sound, which itself stays whole; 0.25 if not
   * set.
   */
  room?: number
  /**
   * Seconds added after the last tone has ended, in which the echo can fade; 0.4 if not set. It
   * makes the file longer, so sounds that should be over at once keep it small.
   */
  tail?: number
}

/** The short sounds of the game. They keep to the notes of the music, so that nothing clashes with it. */
export const EFFECTS: Record<string, Effect> = {
  button: {
    tones: [
      ['wood', 0, 0.05, 900, 0.7],
      ['pluck', 0, 0.14, 'D5', 0.5],
    ],
    room: 0.05,
    tail: 0.1,
    loud: -26,
  },
  battlestart: {
    tones: [
      ['drum', 0, 0.6, 110],
      ['drum', 0.22, 0.6, 110],
      ['drum', 0.44, 0.9, 90],
      ...run('horn', 'A3 D4 A4', 0.22, 0.5, 0.5),
      ['horn', 0.66, 0.9, 'D5', 0.5],
    ],
    room: 0.5,
    tail: 0.7,
    loud: -18,
  },
  boom: {
    tones: [
      ['drum', 0, 0.9, 95, 1.2],
      ['air', 0, 1, [900, 90], 1.6],
      ['air', 0.12, 0.7, [2200, 500], 0.5],
    ],
    room: 0.5,
    tail: 0.7,
    loud: -19,
  },
  towerfir: {
    tones: [
      ['air', 0, 0.4, [700, 3000], 1],
      ['bell', 0, 0.4, ['D6', 'D5'], 0.5],
      ['drum', 0, 0.3, 140, 0.7],
    ],
    loud: -24,
  },
  hittower: {
    tones: [
      ['drum', 0, 0.45, 130, 1],
      ['air', 0, 0.35, [1800, 260], 1.2],
    ],
  },
  pgty: { tones: [['air', 0, 0.16, [900, 2600], 1]], room: 0.1, tail: 0.1, loud: -27 },
  jzty: {
    tones: [
      ['drum', 0, 0.16, 210, 1],
      ['air', 0, 0.1, [2400, 700], 0.8],
    ],
    room: 0.1,
    tail: 0.1,
    loud: -27,
  },
  skill1: { tones: [...run('bell', 'D5 F#5 A5 D6', 0.05, 0.5, 0.6), ['air', 0, 0.5, [1200, 5000], 0.5]] },
  skill2: {
    tones: [
      ...run('bell', 'F#5 D5 B4', 0.06, 0.5, 0.6),
      ['flute', 0, 0.6, ['B4', 'F#5'], 0.6],
      ['pluck', 0, 0.5, 'B3', 0.6],
    ],
  },
  levelup: {
    tones: [...run('pluck', 'D4 A4 D5 F#5', 0.07, 0.5, 0.7), ...chord('bell', 'A5 D6 F#6', 0.28, 0.9, 0.5)],
    room: 0.4,
    tail: 0.6,
    loud: -20,
  },
  takecard: { tones: [paper(0), ['pluck', 0.02, 0.12, 'A5', 0.25]], room: 0.05, tail: 0.1, loud: -26 },
  usecard: { tones: [['air', 0, 0.22, [900, 3600], 0.9], ...run('pluck', 'A4 E5', 0.08, 0.35, 0.6, 0.05)] },
  drop: {
    tones: [paper(0), ...run('pluck', 'F#4 B3', 0.08, 0.3, 0.7, 0.03), ['drum', 0.1, 0.2, 120, 0.5]],
  },
  getblue: { tones: run('pluck', 'A5 D6', 0.04, 0.18, 0.6), room: 0.1, tail: 0.15, loud: -28 },
  getgreen: { tones: run('bell', 'D5 A5 D6', 0.06, 0.5, 0.6), loud: -25 },
  getyellow: { tones: run('bell', 'F#5 B5', 0.05, 0.4, 0.6), loud: -25 },
  getpower: { tones: [['flute', 0, 0.6, ['A3', 'A4'], 0.7], ...run('bell', 'A4 D5 E5 A5', 0.1, 0.4, 0.4)] },
  cardpoolup: {
    tones: [0, 0.08, 0.16, 0.24, 0.32].flatMap((at, i): Tone[] => [
      paper(at),
      ['pluck', at, 0.2, ['D5', 'E5', 'F#5', 'A5', 'B5'][i], 0.35],
    ]),
  },
  time: {
    tones: [
      ['wood', 0, 0.08, 1250, 1],
      ['wood', 0.03, 0.06, 830, 0.5],
    ],
    room: 0.1,
    tail: 0.1,
    loud: -25,
  },
  turntable: {
    tones: [...ticks(Array.from({ length: 18 }, (_, i) => 0.05 * i + 0.0045 * i * i)), ['bell', 2.35, 0.6, 'D6', 0.6]],
  },
  turnCard: { tones: [paper(0), paper(0.08, 0.5), ['bell', 0.1, 0.4, 'F#5', 0.4]], loud: -24 },
  // heard several times in a row
  collect: { tones: run('bell', 'B5 E6', 0.07, 0.35, 0.6), loud: -25 },
  get: { tones: [...run('pluck', 'D5 A5', 0.08, 0.4, 0.6), ...chord('bell', 'D6 F#6', 0.16, 0.7, 0.4)] },
  getnewhero: {
    tones: [
      ...run('horn', 'D4 A4 D5', 0.16, 0.3, 0.5),
      ...chord('horn', 'D4 F#4 A4 D5', 0.5, 1.3, 0.3),
      ...run('bell', 'A5 D6 F#6 A6', 0.09, 0.7, 0.35, 0.6),
      ['drum', 0.5, 0.7, 100, 0.7],
    ],
    room: 0.5,
    tail: 0.9,
    loud: -18,
  },
  opencardbag: {
    tones: [
      ['wood', 0, 0.1, 300, 0.9],
      ['air', 0.05, 0.6, [500, 4200], 0.8],
      ...run('bell', 'D5 F#5 A5 B5 D6 F#6', 0.07, 0.7, 0.4, 0.2),
    ],
    room: 0.5,
    tail: 0.7,
  },
  rank: {
    tones: [...run('bell', 'D5 E5 F#5 A5', 0.14, 0.6, 0.6), ['pluck', 0.42, 0.8, 'D4', 0.6]],
    room: 0.4,
    tail: 0.6,
  },
  win: {
    tones: [
      ...run('horn', 'A4 A4 D5', 0.17, 0.24, 0.5),
      ...chord('horn', 'D4 F#4 A4 F#5', 0.52, 0.6, 0.3),
      ...chord('horn', 'G4 B4 D5 G5', 1.1, 0.45, 0.3),
      ...chord('horn', 'A4 D5 F#5 A5', 1.55, 1.5, 0.3),
      ...run('bell', 'D6 F#6 A6', 0.1, 0.9, 0.3, 1.6),
      ['drum', 0.52, 0.6, 100, 0.7],
      ['drum', 1.55, 0.9, 90, 0.8],
    ],
    room: 0.5,
    tail: 1,
    loud: -18,
  },
  lose: {
    tones: [
      ...run('flute', 'F#5 E5 D5', 0.42, 0.55, 0.6),
      ['flute', 1.26, 1.3, 'B4', 0.6],
      ...chord('pad', 'B3 F#4 D5', 0, 2.5, 0.2),
      ['pluck', 1.26, 1.2, 'B3', 0.6],
    ],
    room: 0.5,
    tail: 0.9,
    loud: -18,
  },
  cheer: {
    tones: [
      ...Array.from(
        { length: 16 },
        (_, i): Tone => ['air', i * 0.07 + (i % 3) * 0.013, 0.07, 1500 + (i % 5) * 260, 0.6],
      ),
      ...run('horn', 'A4 D5', 0.2, 0.5, 0.3, 0.1),
    ],
    room: 0.6,
    tail: 0.6,
    loud: -22,
  },
  regret: { tones: [['flute', 0, 0.5, ['A4', 'D4'], 0.6], paper(0), paper(0.2, 0.5)] },
  relationup: {
    tones: [...chord('bell', 'D5 A5', 0, 0.5), ...chord('bell', 'F#5 D6', 0.16, 0.8), ['pluck', 0, 0.7, 'D4', 0.5]],
    room: 0.4,
  },
  teamup: {
    tones: [['drum', 0, 0.4, 120, 0.8], ['drum', 0.18, 0.6, 100, 0.8], ...chord('horn', 'D4 A4 D5', 0.18, 0.7, 0.35)],
    room: 0.4,
    loud: -20,
  },
}

/** Lines that the guide of the tutorial murmurs, with their length in syllables. */
const LINES: Record<string, number> = {
  n11: 14,
  n21: 12,
  n31: 9,
  n41: 11,
  n51: 9,
  n61: 10,
  n81: 11,
  n91: 12,
  n101: 10,
  n111: 13,
  n131: 11,
}
/**
 * Its length must not be a multiple of 3: `murmur` moves on by 3 places each time, and with 8
 * notes it reaches every place before one comes again.
 */
const MELODY = ['D4', 'F#4', 'E4', 'A4', 'F#4', 'D4', 'E4', 'B3']

/**
 * Makes speech without words: one short vowel for each syllable. Nothing is random, so the same
 * arguments give the same tones in every build, while another `seed` starts elsewhere in the
 * melody and shifts the rhythm.
 */
function murmur(syllables: number, seed: number): Effect {
  const tones: Tone[] = []
  let at = 0
  for (let i = 0; i < syllables; i++) {
    const last = i === syllables - 1
    // With seed 0 the places are 0, 3, 6, 1, 4 and so on, which gives D4, A4, E4, F#4, F#4.
    const pitch = MELODY[(i * 3 + seed) % MELODY.length]
    // Syllables last 0.11, 0.13 or 0.15 seconds in turn, so that they don't tick evenly; the last
    // one is drawn out.
    const seconds = last ? 0.24 : 0.11 + ((i * 5 + seed) % 3) * 0.02
    // The last syllable glides down from E4 to D4, which closes the line like the end of a
    // sentence.
    tones.push(['talk', at, seconds, last ? ['E4', 'D4'] : pitch, 0.8])
    // After every fifth syllable there is a longer pause, as for breath. With seed 0 the fifth
    // lasts 0.15 seconds, so the sixth starts 0.27 after it.
    at += seconds + (i % 5 === 4 ? 0.12 : 0.015)
  }
  return { tones, room: 0.12, tail: 0.2 }
}
// The place of a line in `LINES` is its seed, so a line put in between changes the sound of all
// that follow. Both scripts get the same murmur.
for (const [i, [step, syllables]] of Object.entries(LINES).entries())
  for (const script of ['cn', 'tw']) EFFECTS[`${script}/${step}`] = murmur(syllables, i)
