import { mix, type Tone, type Voice } from './synth'

/** A track in eighth notes: a name begins a note, "-" holds it, "." is silence, and "|" parts the bars. */
interface Track {
  voice: Voice
  notes: string
  loud: number
  /** How long a note rings beyond its written length, in seconds. */
  ring?: number
  /** Whether it accompanies: then no two of its notes are alike, as under hands that keep the beat. */
  beats?: boolean
}
interface Score {
  /** Quarter notes a minute. */
  tempo: number
  tracks: Track[]
}

const stepsOf = (notes: string) => notes.split(/[\s|]+/).filter(Boolean)

/** Seconds by which a note may come late, and by which the notes of a chord follow each other. */
const LATE = 0.014
const STRUM = 0.012

/** The first note of a bar is the strongest, and those beside the beat are the softest. */
const accent = (step: number) => (step % 8 === 0 ? 1 : step % 2 ? 0.66 : 0.84)

/** The same share between 0 and 1 for a step in every build. */
const chance = (step: number) => ((step * 7919 + 104_729) % 1013) / 1013

function play({ tempo, tracks }: Score): Tone[] {
  const eighth = 30 / tempo
  return tracks.flatMap(({ voice, notes, loud, ring = 0, beats }) => {
    const steps = stepsOf(notes)
    return steps.flatMap((note, i): Tone[] => {
      if (note === '-' || note === '.') return []
      let length = 1
      while (steps[i + length] === '-') length++
      const at = i * eighth + (beats ? LATE * chance(i) : 0)
      const strength = beats ? accent(i) * (0.94 + 0.12 * chance(i + 500)) : 1
      return note
        .split('+')
        .map((pitch, nth) => [voice, at + nth * STRUM, length * eighth + ring, pitch, loud * strength])
    })
  })
}

/** Plays one pattern over several chords. Each step of the pattern names a note of the chord, counted from 1. */
const broken = (pattern: string, chords: string) =>
  chords
    .split('|')
    .map(chord => {
      const notes = chord.trim().split(' ')
      return pattern.replace(/\d/g, n => notes[Number(n) - 1])
    })
    .join(' | ')
const held = (chords: string) =>
  chords
    .split('|')
    .map(chord => `${chord.trim().replace(/ /g, '+')} - - - - - - -`)
    .join(' | ')
const times = (count: number, bars: string) => Array(count).fill(bars).join(' | ')
const rest = (bars: number) => times(bars, '. . . . . . . .')

/** Night over the islands: a slow tune over broken chords, with the sea below. Then a horn answers from afar. */
const HARBOUR = {
  tune: 'D3 A3 D4 F#4 | B2 F#3 B3 D4 | G2 D3 B3 D4 | A2 E3 A3 C#4 | F#2 D3 A3 D4 | G2 D3 G3 B3 | E2 B2 G3 B3 | A2 E3 A3 D4 | B2 F#3 B3 D4 | F#2 C#3 A3 C#4 | G2 D3 B3 D4 | A2 E3 A3 C#4',
  answer:
    'G2 D3 B3 D4 | F#2 D3 A3 D4 | E2 B2 G3 B3 | F#2 C#3 A#3 C#4 | B2 F#3 B3 D4 | E2 B2 G#3 D4 | A2 E3 G3 C#4 | A2 E3 A3 D4',
  home: 'D3 A3 D4 F#4 | G2 D3 G3 B3 | A2 E3 A3 C#4',
  end: 'D3 A3 D4 F#4',
}
const harbour: Score = {
  tempo: 74,
  tracks: [
    {
      voice: 'pluck',
      loud: 0.34,
      ring: 1,
      beats: true,
      notes: [
        broken('1 2 3 4 3 2 3 2', HARBOUR.tune),
        broken('1 - 3 4 - 3 2 -', HARBOUR.answer),
        broken('1 2 3 4 3 2 3 2', HARBOUR.home),
        `${HARBOUR.end} - - - -`,
      ].join(' | '),
    },
    { voice: 'pad', loud: 0.045, ring: 0.7, notes: held(Object.values(HARBOUR).join(' | ')) },
    {
      voice: 'flute',
      loud: 0.22,
      ring: 0.05,
      notes: `. . A4 - B4 - A4 - | F#4 - - - D4 - - - | G4 - A4 - B4 - D5 - | E5 - - - C#5 - - - |
        D5 - - E5 F#5 - E5 - | D5 - - - B4 - - - | B4 - A4 - G4 - E4 - | A4 - - - - - . . |
        D5 - - - E5 - F#5 - | E5 - - - C#5 - - - | B4 - D5 - E5 - D5 - | A4 - - - - - - - |
        ${rest(4)} |
        . . F#5 - E5 - D5 - | E5 - - - B4 - - - | C#5 - E5 - G5 - E5 - | D5 - - - - - . . |
        . . A4 - B4 - A4 - | B4 - A4 - G4 - - - | E4 - - - A4 - C#5 - | D5 - - - - . . .`,
    },
    {
      voice: 'horn',
      loud: 0.2,
      notes: `${rest(12)} |
        D5 - - - B4 - - - | A4 - - - - - F#4 - | G4 - - - B4 - G4 - | C#5 - - - A#4 - - - |
        B4 - - - - - - - | G#4 - - - - - - - | A4 - - - - - - - | F#4 - - - - - . .`,
    },
    {
      voice: 'bell',
      loud: 0.07,
      ring: 1.5,
      notes: `${times(3, '. . . . . . D6 - | . . . . . . . . | . . . . B5 - - - | . . E6 - . . . .')} | ${rest(8)} |
        . . . . . . D6 - | . . . . B5 - - - | . . E6 - . . . . | . . . . A5 - - -`,
    },
  ],
}

/**
 * The fight: steady drums and strings that walk on, never hurried. In the middle the drums hold their breath while the
 * tune climbs.
 */
const MARCH = {
  walk: times(
    2,
    'B2 F#3 B3 D4 | G2 D3 B3 D4 | A2 E3 A3 C#4 | B2 F#3 B3 D4 | E2 B2 G3 B3 | G2 D3 G3 B3 | D3 A3 D4 F#4 | F#2 C#3 A3 C#4',
  ),
  climb:
    'G2 D3 B3 D4 | A2 E3 A3 C#4 | F#2 C#3 A3 C#4 | B2 F#3 B3 D4 | G2 D3 G3 B3 | E2 B2 G3 B3 | F#2 C#3 F#3 B3 | F#2 C#3 F#3 A#3',
  home: 'B2 F#3 B3 D4 | G2 D3 B3 D4 | A2 E3 A3 C#4 | B2 F#3 B3 D4',
  end: 'B2 F#3 B3 D4',
}
const STEPS = 'A2 - . A2 . . F#2 - | A2 - . A2 . F#2 F#2 -'
const TICKS = '. . B6 . . . B6 F#6'
const march: Score = {
  tempo: 100,
  tracks: [
    {
      voice: 'drum',
      loud: 0.5,
      ring: 0.2,
      beats: true,
      notes: `${times(8, STEPS)} | ${times(2, 'A2 - - - . . . . | . . . . . . F#2 F#2')} | ${times(4, STEPS)} |
        A2 - - - . . . .`,
    },
    { voice: 'wood', loud: 0.05, beats: true, notes: `${times(16, TICKS)} | ${rest(4)} | ${times(8, TICKS)}` },
    {
      voice: 'pluck',
      loud: 0.3,
      ring: 0.5,
      beats: true,
      notes: [
        broken('1 3 2 3 4 3 2 3', MARCH.walk),
        broken('1 2 3 4 3 4 3 2', MARCH.climb),
        broken('1 3 2 3 4 3 2 3', MARCH.home),
        `${MARCH.end} - - - -`,
      ].join(' | '),
    },
    {
      voice: 'bass',
      loud: 0.3,
      beats: true,
      notes: `${broken('1 - - . 1 - 2 -', [MARCH.walk, MARCH.climb, MARCH.home].join(' | '))} | B2 - - - - - - -`,
    },
    { voice: 'pad', loud: 0.035, ring: 0.5, notes: held(Object.values(MARCH).join(' | ')) },
    {
      voice: 'horn',
      loud: 0.15,
      notes: `B3 - - - F#4 - - - | D4 - - - B3 - - - | C#4 - - - E4 - - - | D4 - - - - - . . |
        E4 - - - G4 - - - | B4 - - - G4 - - - | A4 - - - F#4 - - - | C#4 - - - - - . . |
        ${rest(4)} |
        E4 - - - G4 - - - | D4 - - - G4 - - - | F#4 - - - A4 - - - | F#4 - - - - - . . |
        D4 - - - G4 - - - | E4 - - - A4 - - - | A4 - - - C#5 - - - | B4 - - - - - . . |
        D5 - - - B4 - G4 - | G4 - - - B4 - - - | C#5 - B4 - F#4 - - - | A#4 - - - - - . . |
        B3 - - - F#4 - - - | D4 - - - B3 - - - | C#4 - - - E4 - - - | D4 - - - - - . . |
        B3+F#4 - - - - . . .`,
    },
    {
      voice: 'flute',
      loud: 0.17,
      notes: `${rest(8)} |
        F#5 - - E5 D5 - B4 - | D5 - - - B4 - - - | E5 - - D5 C#5 - A4 - | B4 - - - - - . . |
        G4 - A4 - B4 - D5 - | B4 - - - - - . . | D5 - E5 - F#5 - A5 - | F#5 - - - - - . . |
        ${rest(4)} |
        . . G5 - F#5 - D5 - | E5 - D5 - B4 - - - | F#5 - - - E5 - C#5 - | C#5 - - - - - . . |
        F#5 - - E5 D5 - B4 - | D5 - - - B4 - - - | E5 - - D5 C#5 - A4 - | B4 - - - - - . . |
        D5 - - - - . . .`,
    },
  ],
}

/** Seconds of silence at the start of the file, which the client skips. */
const LEAD = 0.1
/** Loudness of the music in dB, lower than that of the effects. */
const LOUDNESS = -23

/** Waves that come and go until the end of the piece, each into the one before. */
function surf(seconds: number): Tone[] {
  const turn = 3
  const length = (seconds + 3 * turn) / 4
  return [0, 1, 2, 3].map(wave => ['surf', wave * (length - turn), length, [300, 520], 0.12])
}

function record(score: Score, more: (seconds: number) => Tone[] = () => []): Float32Array {
  const seconds = (stepsOf(score.tracks[0].notes).length * 30) / score.tempo
  const tones = [...play(score), ...more(seconds)]
  return mix(
    tones.map(([voice, at, ...tone]): Tone => [voice, at + LEAD, ...tone]),
    { loud: LOUDNESS, room: 0.35 },
  )
}

/** Both pieces close on their own chord and ring out, since they are played again and again. */
export const MUSIC: Record<string, () => Float32Array> = {
  main: () => record(harbour, surf),
  fight: () => record(march),
}
