import type { Tone } from './bits'
import { BLOWS } from './blows'
import type { Effect } from './piece'
import type { Family, Look, Shape } from './shape'
import { SHOTS } from './shots'
import { STATES } from './states'

const FAMILIES = { ...BLOWS, ...STATES, ...SHOTS }
type FamilyName = keyof typeof FAMILIES

/** Effects by their animation: family, colour, and how the look differs from the usual one of the family. */
export type Descriptions = Record<string, [family: FamilyName, tone: Tone, look?: Omit<Look, 'tone'>]>

/** Size and time of common hits, as shares of the usual ones. They come by the dozen, and skills have to stand out. */
const QUIET = { size: 0.6, ms: 0.8 }

/** Draws an effect from its description. */
export function effect(family: FamilyName, look: Look, isQuiet = false): Effect {
  const { usual, draw }: Family = FAMILIES[family]
  const shape: Shape = { ...usual, ...look }
  if (isQuiet) {
    shape.size *= QUIET.size
    shape.ms *= QUIET.ms
  }
  return { ms: shape.ms, pieces: draw(shape) }
}
