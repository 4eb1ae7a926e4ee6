import { at } from '../art/svg'
import { bit } from './effects/bits'
import { assemble, type Piece, pose, run } from './effects/piece'
import { ears, hairFront, skull } from './head'
import { behindHead, headgear } from './headgear'
import type { Model } from './model'
import { type Mood, mimic } from './moods'
import { type Traits, traits } from './traits'

const SIGNS = { heart: ['heart', 'blood'], star: ['star', 'light'], drop: ['drop', 'water'] } as const

/** The head is drawn at half its size, since no screen shows an emote larger than that. */
const SCALE = 2
export const head = (t: Traits, mood: Mood) =>
  at(0, 18, behindHead(t) + skull(t) + mimic(t, mood) + hairFront(t) + headgear(t) + ears(t), 1.05)

/** Skeleton of an emote by its hero and mood, as 120801_heart. The first frame also serves as a picture. */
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
