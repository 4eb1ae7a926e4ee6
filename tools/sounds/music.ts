import { mix, type Tone, type Voice } from './synth'

/** A track in eighth notes: a name begins a note, "-" holds it, "." is silence, and "|" parts the bars. */
interface Track {
  voice: Voice
  notes: string
  loud: number
  /** How long a note rings beyond its written length, in seconds. */
  ring?: number
}
interface Score {
  /** Quarter notes a minute. */
  tempo: number
  tracks: Track[]
}

const stepsOf = (notes: string) => notes.split(/[\s|]+/).filter(Boolean)

function play({ tempo, tracks }: Score): Tone[] {
  const eighth = 30 / tempo
  return tracks.flatMap(({ voice, notes, loud, ring = 0 }) => {
    const steps = stepsOf(notes)
    return steps.flatMap((note, i): Tone[] => {
      if (note === '-' || note === '.') return []
      let length = 1
      while (steps[i + length] === '-') length++
      return note.split('+').map(pitch => [voice, i * eighth, length * eighth + ring, pitch, loud])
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

/** Night over the islands: a slow tune over broken chords, with the sea below. */
const HARBOUR_CHORDS =
  'D3 A3 D4 F#4 | B2 F#3 B3 D4 | G2 D3 B3 D4 | A2 E3 A3 C#4 | F#2 D3 A3 D4 | G2 D3 G3 B3 | E2 B2 G3 B3 | A2 E3 A3 D4 | B2 F#3 B3 D4 | F#2 C#3 A3 C#4 | G2 D3 B3 D4 | A2 E3 A3 C#4'
const harbour: Score = {
  tempo: 74,
  tracks: [
    {
      voice: 'pluck',
      loud: 0.3,
      ring: 1,
      notes: `${broken('1 2 3 4 3 2 3 2', HARBOUR_CHORDS)} | D3 A3 D4 F#4 - - - -`,
    },
    { voice: 'pad', loud: 0.035, ring: 0.7, notes: held(`${HARBOUR_CHORDS} | D3 A3 D4 F#4`) },
    {
      voice: 'flute',
      loud: 0.3,
      ring: 0.05,
      notes: `. . A4 - B4 - A4 - | F#4 - - - D4 - - - | G4 - A4 - B4 - D5 - | E5 - - - C#5 - - - |
        D5 - - E5 F#5 - E5 - | D5 - - - B4 - - - | B4 - A4 - G4 - E4 - | A4 - - - - - . . |
        D5 - - - E5 - F#5 - | E5 - - - C#5 - - - | B4 - D5 - E5 - D5 - | A4 - - - - - - - |
        D5 - - - - . . .`,
    },
    {
      voice: 'bell',
      loud: 0.07,
      ring: 1.5,
      notes: `${times(3, '. . . . . . D6 - | . . . . . . . . | . . . . B5 - - - | . . E6 - . . . .')} | . . . . A5 - - -`,
    },
  ],
}

/** The fight: steady drums and strings that walk on, never hurried. */
const MARCH_CHORDS = times(
  2,
  'B2 F#3 B3 D4 | G2 D3 B3 D4 | A2 E3 A3 C#4 | B2 F#3 B3 D4 | E2 B2 G3 B3 | G2 D3 G3 B3 | D3 A3 D4 F#4 | F#2 C#3 A3 C#4',
)
const march: Score = {
  tempo: 100,
  tracks: [
    {
      voice: 'drum',
      loud: 0.5,
      ring: 0.2,
      notes: `${times(8, 'B2 - . B2 . . F#2 - | B2 - . B2 . F#2 F#2 -')} | B2 - - - . . . .`.replace(/B2/g, 'A2'),
    },
    { voice: 'wood', loud: 0.05, notes: times(16, '. . B6 . . . B6 F#6') },
    {
      voice: 'pluck',
      loud: 0.3,
      ring: 0.5,
      notes: `${broken('1 3 2 3 4 3 2 3', MARCH_CHORDS)} | B2 F#3 B3 D4 - - - -`,
    },
    { voice: 'bass', loud: 0.3, notes: `${broken('1 - - . 1 - 2 -', MARCH_CHORDS)} | B2 - - - - - - -` },
    { voice: 'pad', loud: 0.035, ring: 0.5, notes: held(`${MARCH_CHORDS} | B2 F#3 B3 D4`) },
    {
      voice: 'horn',
      loud: 0.15,
      notes: `B3 - - - F#4 - - - | D4 - - - B3 - - - | C#4 - - - E4 - - - | D4 - - - - - . . |
        E4 - - - G4 - - - | B4 - - - G4 - - - | A4 - - - F#4 - - - | C#4 - - - - - . . |
        . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . |
        E4 - - - G4 - - - | D4 - - - G4 - - - | F#4 - - - A4 - - - | F#4 - - - - - . . |
        B3+F#4 - - - - . . .`,
    },
    {
      voice: 'flute',
      loud: 0.22,
      notes: `${times(8, '. . . . . . . .')} |
        F#5 - - E5 D5 - B4 - | D5 - - - B4 - - - | E5 - - D5 C#5 - A4 - | B4 - - - - - . . |
        G4 - A4 - B4 - D5 - | B4 - - - - - . . | D5 - E5 - F#5 - A5 - | F#5 - - - - - . . |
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
