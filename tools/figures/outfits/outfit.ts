import { at, both, each, line, path, shade } from '../../art/svg'
import type { Traits } from '../traits'

type Draw = (t: Traits) => string

/** What a skin has in place of its hero's usual things. Each is drawn where the usual one would be. */
export interface Outfit {
  /** On the head, whose middle is 0, 0. */
  hat?: Draw
  /** Behind the head: hair or crest, and whatever stands out above or beside it. */
  behind?: Draw
  /** On the upper body, its shoulders at 0. A portrait shows it down to 46. */
  coat?: Draw
  /** Upright around its grip at 0, 0, some 130 high. */
  weapon?: Draw
  /** Scale of a weapon that would be too wide as it is drawn. */
  weaponSize?: number
  /** Place and lean of the weapon in a portrait, if it would reach the edge where the usual one is held. */
  grip?: [x: number, y: number, lean: number]
  /** Around its middle, some 70 x 90. */
  shield?: Draw
  /** Colour of the sleeves, unless they are made of the hero's cloth. */
  sleeve?: string
}

/** Colours that the outfits share. Few colours keep the pictures small. */
export const DYE = {
  white: '#FFFFFF',
  glow: '#FFF1B8',
  cream: '#FFF3DF',
  sun: '#FFD93B',
  red: '#E8463C',
  wine: '#C62F43',
  wood: '#9A6238',
  ice: '#BDE9FF',
  rime: '#B9D2EE',
  steel: '#7FA8DC',
  sky: '#4FB8FF',
  green: '#63CF7C',
  straw: '#F6CE62',
  dusk: '#4A2430',
}

const spot = (angle: number, radius: number) => {
  const a = ((angle - 90) * Math.PI) / 180
  return `${(Math.cos(a) * radius).toFixed(1)} ${(Math.sin(a) * radius).toFixed(1)}`
}

/** A scallop that opens upwards from its hinge at 0, 0. */
export function scallop(radius: number, colour: string, lobes: number, spread: number) {
  const step = spread / lobes
  const ribs = (r: number) => each(lobes - 1, i => ` M0 0 L${spot((i + 1) * step - spread / 2, r)}`)
  const shell = (r: number) => {
    const bulge = (r * step * Math.PI) / 360
    const edge = each(lobes, i => ` A${bulge} ${bulge} 0 0 1 ${spot((i + 1) * step - spread / 2, r)}`)
    return `M0 4 L${spot(-spread / 2, r)}${edge} Z`
  }
  return (
    path(shell(radius), colour) +
    (radius > 60 ? path(shell(radius * 0.7), shade(colour, 0.35), '') : '') +
    line(ribs(radius), shade(colour, -0.3), radius / 20) +
    path(shell(radius), 'none')
  )
}

/** A round canopy of cloth or paper between ribs, seen along its stick. */
export function canopy(radius: number, colour: string, ribs: number) {
  const ring = (r: number) =>
    `M${spot(0, r)}${each(ribs, i => ` A${r} ${r} 0 0 0 ${spot(((i + 1) * 360) / ribs, r)}`)} Z`
  return (
    path(ring(radius), colour) +
    (radius > 60 ? path(ring(radius * 0.8), shade(colour, 0.6), '') + path(ring(radius * 0.66), colour, '') : '') +
    each(ribs, i => line(`M0 0 L${spot((i * 360) / ribs, radius - 3)}`, shade(colour, -0.42), 3))
  )
}

/** An ear of grain that stands on 0, 0, some 60 high. */
export const ear = (colour: string) =>
  both(each(3, i => at(0, i * -13, path('M0 -8 C16 -12 15 -26 9 -32 C2 -26 0 -20 0 -8 Z', colour)))) +
  path('M0 -40 C8 -48 7 -58 0 -68 C-7 -58 -8 -48 0 -40 Z', colour)
