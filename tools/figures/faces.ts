import { at, both, C, ellipse, INK, line, path, star } from '../art/svg'
import { bit } from './effects/bits'
import { assemble, type Piece, pose, run } from './effects/piece'
import { ears, hairBehind, hairFront, skull, tusk, visor } from './head'
import { headgear, headgearBehind } from './headgear'
import type { Model } from './model'
import { type Traits, traits } from './traits'

/** What an emote says; its last word names it. */
type Mood = 'heart' | 'star' | 'drop'
const SIGNS = { heart: ['heart', 'blood'], star: ['star', 'light'], drop: ['drop', 'water'] } as const

/** Eyes and mouth of a mood. A mask leaves only the eyes to be seen. */
function mimic({ race, profession }: Traits, mood: Mood): string {
  const ink = race === 54 ? '#7CF0FF' : INK
  const eyes = {
    heart: both(line('M11 9 C15 -2 25 -2 29 9', ink, 6)),
    star: race === 54 ? both(path(star(11, 0.45, 5, 19, 4), ink, '')) : both(path(star(14, 0.45, 5, 20, 5), C.gold)),
    drop: line('M-30 -3 L-14 4 L-30 11', ink, 6) + line('M30 -3 L14 4 L30 11', ink, 6),
  }
  const mouths = {
    heart: path('M-12 22 C-6 24 6 24 12 22 C12 36 -12 36 -12 22 Z', '#A8324A'),
    star: path('M-15 21 C-6 23 6 23 15 21 C14 40 -14 40 -15 21 Z', '#A8324A') + ellipse(0, 33, 7, 4, '#FF8FA0'),
    drop: line('M-14 30 C-10 24 -6 24 -3 29 C0 34 4 34 7 29 C9 25 12 25 15 28', INK, 5),
  }
  if (profession === 13) return eyes[mood]
  const blush = race === 54 ? '' : both(ellipse(32, 20, 8, 5, '#F2706A', 'opacity=".35"'))
  return (race === 54 ? visor() : '') + blush + eyes[mood] + mouths[mood] + (race === 53 ? both(tusk()) : '')
}

/** Drawn at half its size: no screen shows an emote larger than that. */
const SCALE = 2
const head = (t: Traits, mood: Mood) =>
  at(0, 18, hairBehind(t) + headgearBehind(t) + skull(t) + mimic(t, mood) + hairFront(t) + headgear(t) + ears(t), 1.05)

/** `name` is the hero and the mood, as 120801_heart. Its first frame stands for it as a picture. */
export function faceModel(name: string): Model {
  const [hero, mood] = name.split('_') as [string, Mood]
  const ms = 1200
  const sway: Record<Mood, (t: number) => { x?: number; y?: number; rotation?: number }> = {
    heart: t => ({ rotation: Math.sin(t * Math.PI * 4) * 7 }),
    star: t => ({ y: -Math.abs(Math.sin(t * Math.PI * 3)) * 26 }),
    drop: t => ({ x: Math.sin(t * Math.PI * 12) * 5 }),
  }
  const [kind, tone] = SIGNS[mood]
  const drawing = bit(kind, tone)
  const sign = (x: number, y: number, size: number, phase: number): Piece => ({
    shown: [[0, drawing]],
    way: run(0, ms, t => {
      const beat = Math.sin((t + phase) * Math.PI * 4)
      return pose(x, y - beat * 8, size * (1 + beat * 0.14), mood === 'drop' ? 0 : x > 0 ? 12 : -12)
    }),
  })
  return assemble({
    [mood]: {
      ms,
      pieces: [
        {
          shown: [[0, head(traits(Number(hero)), mood)]],
          way: run(0, ms, t => ({ scaleX: SCALE, scaleY: SCALE, ...sway[mood](t) }), 24),
        },
        sign(140, -110, 3, 0),
        sign(-150, 70, 2, 0.25),
      ],
    },
  })
}
