import { fade } from '../../art/svg'
import type { Model, Motion, Pose } from '../model'

/** One picture on its way through an effect. */
export interface Piece {
  /** The drawing that shows from each time on; `undefined` hides the piece. */
  shown: [ms: number, drawing: string | undefined][]
  way: [ms: number, pose: Pose][]
}
export interface Effect {
  ms: number
  /** Pieces from the lowest to the topmost. */
  pieces: Piece[]
}

const STEPS = 4
/** Shows the drawing, and lets it fade out in the last part of its time. */
export function paling(drawing: string, from: number, to: number, since = 0.5): Piece['shown'] {
  const start = from + (to - from) * since
  const steps = Array.from({ length: STEPS - 1 }, (_, i): [number, string] => [
    start + ((to - start) * i) / (STEPS - 1),
    fade(1 - (i + 1) / STEPS, drawing),
  ])
  return [[from, drawing], ...steps, [to, undefined]]
}

/** A pose of equal scale on both axes. */
export const pose = (x: number, y: number, scale = 1, rotation = 0): Pose => ({
  x,
  y,
  rotation,
  scaleX: scale,
  scaleY: scale,
})

/** Keys of a movement that starts fast and comes to rest. */
export function ease(from: number, to: number, at: (share: number) => Pose, steps = 4): Piece['way'] {
  return Array.from({ length: steps + 1 }, (_, i) => {
    const t = i / steps
    return [from + (to - from) * t, at(1 - (1 - t) ** 2)]
  })
}
/** Keys of an even movement. */
export const run = (from: number, to: number, at: (share: number) => Pose, steps = 8): Piece['way'] =>
  Array.from({ length: steps + 1 }, (_, i) => [from + ((to - from) * i) / steps, at(i / steps)])

/** Keys of a movement that repeats without end. At the beginning, the share `start` of it is already over. */
export function endless(ms: number, start: number, at: (share: number) => Pose): Piece['way'] {
  const turn = Math.round(ms * (1 - start))
  return [
    ...(turn > 0 ? run(0, turn, t => at(start + (1 - start) * t), 4) : []),
    ...(turn < ms ? run(turn + 1, ms, t => at(start * t), 4) : []),
  ]
}

/** Makes one skeleton for many effects, which take turns in using the same few bones and slots. */
export function assemble(effects: Record<string, Effect>): Model {
  const count = Math.max(...Object.values(effects).map(effect => effect.pieces.length))
  const slots = Array.from({ length: count }, (_, i) => ({
    name: `${i}`,
    bone: `${i}`,
    pictures: [] as string[],
    show: -1,
  }))
  const motions = Object.entries(effects).map(([name, { ms, pieces }]): Motion => {
    const display = (i: number, drawing?: string) => {
      if (!drawing) return -1
      const { pictures } = slots[i]
      if (!pictures.includes(drawing)) pictures.push(drawing)
      return pictures.indexOf(drawing)
    }
    const keys = slots.map((_, i): [string, [number, number][]] => {
      const shown = pieces[i]?.shown ?? []
      const hidden: [number, number][] = shown[0]?.[0] === 0 ? [] : [[0, -1]]
      return [`${i}`, [...hidden, ...shown.map(([at, drawing]): [number, number] => [at, display(i, drawing)])]]
    })
    return {
      name,
      ms,
      bones: Object.fromEntries(pieces.map((piece, i) => [`${i}`, piece.way])),
      slots: Object.fromEntries(keys),
    }
  })
  return { bones: slots.map(({ name }) => ({ name })), slots, motions }
}
