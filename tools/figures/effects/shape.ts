import { dice, fade } from '../../art/svg'
import { type Bit, bit, core, floorRing, type Thing, type Tone } from './bits'
import { ease, type Piece, paling, pose, run } from './piece'

/** How an effect looks. */
export interface Look {
  tone: Tone
  /** Small pictures that fly, rise or fall. */
  bit?: Bit
  /** Large thing that strikes, is thrown or shows above the hero. */
  thing?: Thing
  count?: number
  size?: number
  ms?: number
  /** Height of the middle above the point where the effect is placed. */
  up?: number
  /** Which half of a circle around the hero shows, for effects in two layers. */
  half?: 'back' | 'front'
}
export type Shape = Required<Omit<Look, 'thing' | 'half'>> & Pick<Look, 'thing' | 'half'>
/** A kind of effects: their usual look, and the pieces of which they are made. */
export interface Family {
  usual: Omit<Shape, 'tone'>
  draw: (look: Shape) => Piece[]
}

export const around = (i: number, count: number, shift = 0) => ((i + shift) / count) * Math.PI * 2
export const degrees = (radians: number) => (radians * 180) / Math.PI
/** Bits that point in the direction of their flight; the others stay upright. */
export const POINTED: Bit[] = ['streak', 'leaf']

/** A white light that shows for a moment. The hero can be seen through it. */
export const flash = (ms: number, y: number, size: number): Piece => ({
  shown: [
    [0, fade(0.7, core())],
    [ms * 0.5, undefined],
  ],
  way: [
    [0, pose(0, y, 0.7 * size)],
    [ms * 0.08, pose(0, y, size)],
    [ms * 0.25, pose(0, y, size)],
    [ms * 0.5, pose(0, y, 0.05)],
  ],
})
export const swelling = (
  drawing: string,
  from: number,
  to: number,
  y: number,
  small: number,
  large: number,
): Piece => ({
  shown: paling(drawing, from, to, 0.35),
  way: ease(from, to, t => pose(0, y, small + (large - small) * t)),
})
/** Bits that fly apart, slow down and shrink away. */
export function spray({ tone, bit: kind, count, size, up, ms }: Shape, from = 0): Piece[] {
  const random = dice(count * 31 + kind.length)
  return Array.from({ length: count }, (_, i) => {
    const angle = around(i, count, random() * 0.6)
    const reach = (46 + random() * 62) * size
    const large = size * (0.65 + random() * 0.5)
    const lean = POINTED.includes(kind) ? degrees(angle) + 180 : (random() - 0.5) * 60
    const drawing = bit(kind, tone)
    const end = from + (ms - from) * (0.8 + random() * 0.2)
    return {
      shown: [
        [from, drawing],
        [end, undefined],
      ],
      way: ease(from, end, t =>
        pose(Math.cos(angle) * reach * t, Math.sin(angle) * reach * t - up, large * Math.min(1, (1 - t) * 16), lean),
      ),
    }
  })
}
/** Bits that jump up from the floor and fall back. `aside` keeps them that far from the middle. */
export function jump({ tone, bit: kind, count, size, ms }: Shape, from: number, aside = 0): Piece[] {
  const random = dice(count * 17 + kind.length)
  return Array.from({ length: count }, (_, i) => {
    const x = ((i + 0.5) / count - 0.5) * 130 * size
    const height = (50 + random() * 50) * size
    const spin = (random() - 0.5) * 160
    const reach = (t: number) => x * (0.4 + t * 0.8) + Math.sign(x) * aside
    const grown = (t: number) => size * Math.min(1, 0.2 + t * 3)
    const end = from + (ms - from) * (0.75 + random() * 0.25)
    return {
      shown: [
        [from, bit(kind, tone)],
        [end, undefined],
      ],
      way: run(from, end, t => pose(reach(t), -8 - height * 4 * t * (1 - t), grown(t), spin * t), 6),
    }
  })
}
export const floor = (tone: Tone, from: number, to: number, size: number) =>
  swelling(floorRing(tone), from, to, 0, 0.3 * size, 1.5 * size)

/** Bits that go up around the hero, or come down on him. */
export function rising({ tone, bit: kind, count, size, ms }: Shape, falling = false): Piece[] {
  const random = dice(count * 13 + kind.length)
  return Array.from({ length: count }, (_, i) => {
    const x = (((i * 3) % count) / (count - 1 || 1) - 0.5) * 124 * size
    const from = (i / count) * ms * 0.4
    const end = from + ms * 0.6
    const height = (110 + random() * 50) * size
    return {
      shown: paling(bit(kind, tone), from, end, 0.65),
      way: ease(from, end, t => pose(x, -(falling ? 1.1 - t : t) * height, (0.5 + Math.min(t * 2, 0.6)) * size)),
    }
  })
}
